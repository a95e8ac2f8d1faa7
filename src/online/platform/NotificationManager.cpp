#include "online/platform/NotificationManager.h"

#include "engine/base/Clock.h"
#include "engine/device/SettingsStore.h"
#include "foundation/util/FormatText.h"
#include "foundation/util/TimeUtility.h"
#include "online/platform/Notifier.h"
#include "online/player/CubeSlotRules.h"
#include "online/player/MyInfo.h"
#include "online/service/models/MissionModels.h"
#include "online/service/models/QuestModels.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/records/lobby/FixedCubeInfo.h"
#include "staticdata/records/lobby/QuestSystemInfo.h"
#include "staticdata/records/lobby/TotalAttendanceEventInfo.h"
#include "staticdata/records/mission/MissionRewardInfo.h"
#include "staticdata/records/mission/PeriodicMissionInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/GradeInfo.h"
#include "ui/UIStaticInfo.h"

#include <algorithm>

namespace Notification::Manager {

using Common::LocaleType;
using Engine::DateTime;
using Engine::TimeSpan;
using Engine::Clock::UtcNow;
using Lobby::MyInfo;

namespace {

constexpr const char* switchKey = "IsUseNotification";
constexpr int expeditionNames = 6;
constexpr int mostMissionsOfNewcomer = 5;
constexpr int lessonBeforeElixir = 1103;

const Common::StaticInfo::StaticInfoManager& Tables() {
    return Common::StaticInfo::StaticInfoManager::Instance();
}

void NotifyAfter(const Notifier::Name& name, TimeSpan delay, const LocaleType& text) {
    Notifier::Notify(name, UtcNow(), delay, text.GetValue());
}

// A minute late, so that the service has surely refilled by then.
void NotifyOfRefill(Types name, DateTime lastReceive, int64_t seconds, const LocaleType& text) {
    const int64_t delay = seconds + 60 - static_cast<int64_t>((UtcNow() - lastReceive).TotalSeconds());
    if (delay >= 1)
        NotifyAfter(name, TimeSpan::FromSeconds(static_cast<double>(delay)), text);
}

void NotifyOfMission(Types name, const Lobby::PeriodicMissionModel& mission, int64_t seconds) {
    NotifyOfRefill(name, mission.lastReceive, seconds,
                   "Notification.PeriodicMission." + Notifier::Name(name).Text);
}

// None when it is a cube that cannot be told of.
std::optional<std::string> NameOf(const Common::StaticData::Mission::MissionRewardInfo& reward) {
    if (reward.Gold >= 1)
        return LocaleType("UI.Shop.Tab.Gold.Name").GetValue() + std::to_string(reward.Gold);
    if (reward.Jewel >= 1)
        return LocaleType("UI.Shop.Tab.Jewel.Name").GetValue() + std::to_string(reward.Jewel);
    if (reward.CubeId < 1)
        return "";
    if (!Tables().ExistFixedCubeInfo(reward.CubeId))
        return std::nullopt;
    const auto cube = Tables().GetFixedCubeInfo(reward.CubeId);
    if (cube->Cards.empty())
        return std::nullopt;
    const int card = cube->Cards.front().DiscPellixId;
    const auto grade = Tables().GetCardGrade(card);
    if (grade == Common::Types::MonsterGrade::Unknown)
        return std::nullopt;
    return UI2::GradeInfo::GetInfo(grade).Name + ' ' + UI2::UIStaticInfo::GetCardName(card).GetValue();
}

void CancelAttendance() {
    Notifier::Cancel(Types::Attendance_1);
    Notifier::Cancel(Types::Attendance_2);
}

void CancelExpeditions() {
    Notifier::Cancel(Types::ExpeditionReady);
    Notifier::Cancel(Types::ExpeditionFinish);
    for (int slot = 0; slot < expeditionNames; ++slot) {
        Notifier::Cancel(static_cast<ExpeditionReady>(slot));
        Notifier::Cancel(static_cast<ExpeditionFinish>(slot));
    }
}

bool HasEmptySlot(const Lobby::ExpeditionContext& context) {
    return std::ranges::any_of(context.Slots, [&](const Lobby::QuestSlot& slot) {
        return std::ranges::find(context.Expeditions, slot.slotIndex, &Lobby::Quest::slotIndex) ==
               context.Expeditions.end();
    });
}

void NotifyOfExpeditions(const Lobby::ExpeditionContext& context) {
    const DateTime now = UtcNow();
    bool hasFinished = false;
    DateTime nextEnd = DateTime::Maximum;
    for (const auto& expedition : context.Expeditions) {
        if (expedition->IsOnOffer() || !Tables().QuestInfos().Exist(expedition->infoId))
            continue;
        if (const DateTime end = expedition->EndTime(); end > now)
            nextEnd = std::min(nextEnd, end);
        else
            hasFinished = true;
    }

    const auto push = Tables().GetQuestSystemInfo()->PushMessage;
    const TimeSpan soon = TimeSpan::FromSeconds(push.InstantMessageDelaySeconds);
    if (push.InstantPushEnable && hasFinished)
        NotifyAfter(Types::ExpeditionFinish, soon, push.FinishMessage);
    else if (push.InstantPushEnable && HasEmptySlot(context))
        NotifyAfter(Types::ExpeditionReady, soon, push.ReadyMessage);

    if (push.FinishPushEnable && nextEnd != DateTime::Maximum) {
        NotifyAfter(ExpeditionFinish::ExpeditionFinishSlot1, nextEnd - now, push.FinishMessage);
    } else if (HasEmptySlot(context)) {
        for (int slot = 0; slot < std::min(push.ReadyMessageReserveCount, expeditionNames); ++slot)
            NotifyAfter(static_cast<ExpeditionReady>(slot),
                        TimeSpan::FromHours((slot + 1) * push.ReadyMessageIntervalHours), push.ReadyMessage);
    }
}

void NotifyOfIdleCubeSlots(const MyInfo& me) {
    const TimeSpan longest = TimeSpan::FromSeconds(99 * 3600 + 99 * 60 + 99);
    std::optional<TimeSpan> shortest;
    bool isOneWaiting = false; // or there is none to start
    for (const auto& slot : me.CubeSlots)
        if (!Lobby::CubeSlotRules::HasCube(*slot))
            continue;
        else if (Lobby::CubeSlotRules::IsStarted(*slot))
            shortest = std::min(shortest.value_or(longest), slot->End - UtcNow());
        else
            isOneWaiting = true;
    if (shortest && isOneWaiting)
        NotifyAfter(Types::WhyNotActiveCubeSlot, std::max(*shortest, TimeSpan::FromMinutes(5)),
                    "Notification.Cube.WhyNotActiveCubeSlot");
}

}

void Init() {
    Notifier::CancelAllDisplayedNotifications();
}

void OnApplicationPause(bool paused) {
    if (!paused)
        Notifier::CancelAllDisplayedNotifications();
    CancelExpeditions();
    Notifier::Cancel(Types::WhyNotActiveCubeSlot);
    if (!paused || !IsUseNotification() || !MyInfo::IsInit())
        return;
    const MyInfo& me = *MyInfo::Instance();
    if (me.ExpeditionContext != nullptr && me.IsAllCompleteTutorial)
        NotifyOfExpeditions(*me.ExpeditionContext);
    NotifyOfIdleCubeSlots(me);
}

bool IsUseNotification() {
    return Engine::SettingsStore::Shared().Get(switchKey, true);
}

void SetUseNotification(bool use) {
    if (!use) {
        CancelAll();
        Notifier::SetUseNightNotification(false);
    }
    Engine::SettingsStore::Shared().Set(switchKey, use);
    RefreshAll();
}

void SetUseNightNotification(bool use) {
    Notifier::SetUseNightNotification(use);
    RefreshAll();
}

void CancelAll() {
    for (int name = 0; name <= static_cast<int>(Types::CanOpenCubeSlot); ++name)
        Notifier::Cancel(static_cast<Types>(name));
}

void RefreshAll() {
    if (!IsUseNotification())
        return;
    Notifier::Cancel(Notifier::All);
    Notifier::Cancel(Types::EnticeUser);
    NotifyAfter(Types::EnticeUser, TimeSpan::FromDays(3), "Notification.Retention.EnticeUser");
    Notifier::Cancel(Types::EnticeUser24);
    NotifyAfter(Types::EnticeUser24, TimeSpan::FromDays(1), "Notification.Retention.EnticeUser24");
    CancelAttendance();

    const MyInfo& me = *MyInfo::Instance();
    RefreshPeriodicMissions(me.PeriodicMissions);
    RefreshTimeElixir(me.TimeElixir);
    RefreshCanOpenCubeSlot();

    // The service has not told yet how far a newcomer is; of others it is told soon.
    const auto event = Tables().GetTotalAttendanceEventInfo();
    if (event == nullptr ||
        (me.AttendanceModel == nullptr && std::ssize(me.CompletedMissions) > mostMissionsOfNewcomer))
        return;
    const int days = me.AttendanceModel != nullptr ? me.AttendanceModel->ReceiveRewardDays : 0;
    if (days >= 0 && days < std::ssize(event->RewardInfos))
        RefreshAttendanceEvent(days + 1, event->RewardInfos[days].RewardId,
                               event->ClientInfo.AddNotificationHours);
}

void RefreshPeriodicMissions(const std::vector<std::shared_ptr<Lobby::PeriodicMissionModel>>& missions) {
    for (const auto& mission : missions) {
        const auto info = Tables().PeriodicMissionInfos()[mission->id];
        if (info == nullptr || info->Type != Common::Types::PeriodMissionType::NewElixirCollect)
            continue;
        Notifier::Cancel(Types::NewElixirCollectRefilled);
        Notifier::Cancel(Types::NewElixirCollectIsFull);
        if (!IsUseNotification() || info->RepeatCount < 1)
            continue;
        const int64_t held = int64_t{mission->completeCount} + mission->remainCount;
        if (held < info->RepeatCount)
            NotifyOfMission(Types::NewElixirCollectRefilled, *mission, info->Interval);
        if (held < info->AccumulateCount) {
            const int64_t missing =
                held < info->RepeatCount ? info->AccumulateCount : info->AccumulateCount - held;
            NotifyOfMission(Types::NewElixirCollectIsFull, *mission,
                            info->Interval * (missing / info->RepeatCount));
        }
    }
}

void RefreshTimeElixir(const std::shared_ptr<Lobby::TimeElixirModel>& elixir) {
    Notifier::Cancel(Types::TimeElixirIsFull);
    if (elixir == nullptr || !IsUseNotification() ||
        MyInfo::Instance()->LastClearedLobbyTutorial < lessonBeforeElixir)
        return;
    const auto logic = Tables().GameLogicInfo();
    const int64_t missing = int64_t{logic->Limits->MaxChargeTimeElixir} - elixir->Count;
    if (missing > 0)
        NotifyOfRefill(Types::TimeElixirIsFull, elixir->lastReceive,
                       logic->Numerics->TimeElixirChargeIntervalSecond * missing, "PushMessage.ElixirFull");
}

void RefreshCanOpenCubeSlot() {
    Notifier::Cancel(Types::CanOpenCubeSlot);
    if (!IsUseNotification())
        return;
    for (const auto& slot : MyInfo::Instance()->CubeSlots)
        if (Lobby::CubeSlotRules::IsCountingDown(*slot))
            NotifyAfter(Types::CanOpenCubeSlot, slot->End - UtcNow(), "Notification.Cube.CanOpenCubeSlot");
}

void RefreshAttendanceEvent(int rewardDay, int rewardID, int addHours) {
    Debug::LogFormat("[RefreshAttendanceEvent] rewardID : {}, rewardDay : {}, addHours : {}", rewardID,
                     rewardDay, addHours);
    CancelAttendance();
    const auto event = Tables().GetTotalAttendanceEventInfo();
    if (!IsUseNotification() || event == nullptr || !Tables().AttendanceRewardInfos().Exist(rewardID))
        return;
    const std::optional<std::string> reward = NameOf(*Tables().AttendanceRewardInfos()[rewardID]);
    if (!reward)
        return;
    const std::string message =
        Foundation::FormatText(LocaleType("PushMessage.Attendance").GetValue(), *reward, rewardDay);
    const DateTime now = UtcNow();
    DateTime due = Foundation::LocalResetDaily::NextResetDaily(now, MyInfo::Instance()->CountryTimeZone) +
                   TimeSpan::FromHours(addHours);
    for (const Types name : {Types::Attendance_1, Types::Attendance_2}) {
        if (event->EventTime.IsEnableEvent(due))
            Notifier::Notify(name, now, due - now, message);
        due = due + TimeSpan::FromDays(1);
    }
}

}
