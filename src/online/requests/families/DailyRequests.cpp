/*
 * Sends the requests for the day's free gifts, the attendance gift and the periodic missions, and
 * turns their answers into state in MyInfo, events for the lobby and reminders. A watcher routine
 * wakes at intervals while the lobby is open, compares the stored times with the start of the
 * player's day, and asks anew for what is out of date. Good answers restart that watcher, and
 * failed refreshes leave a flag that makes it ask again. A refused claim of a daily or attendance
 * gift ends in a refresh, so the screen goes back to what the service knows. Daily and attendance
 * gifts are taken in by the same steps.
 */
#include "online/requests/families/DailyRequests.h"

#include "engine/base/Clock.h"
#include "engine/routine/Routines.h"
#include "foundation/core/Debug.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/QuestEvents.h"
#include "foundation/events/lobby/ShopEvents.h"
#include "foundation/util/TimeUtility.h"
#include "online/platform/NotificationManager.h"
#include "online/requests/Belongings.h"
#include "online/requests/families/CubeRequests.h"
#include "online/requests/families/LeagueRequests.h"
#include "online/requests/families/MissionRequests.h"
#include "online/requests/families/QuestRequests.h"
#include "online/service/web/WebClient.h"
#include "staticdata/records/lobby/DailyFreeRewardSystemInfo.h"
#include "staticdata/records/lobby/TotalAttendanceEventInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace Lobby {

namespace Path = RestfulAPI::Lobby;
using Common::StaticInfo::StaticInfoManager;
using Events::EventAttributeType;

namespace {

// The watcher waits this long before its first look as well, so a new day shows up to ten seconds
// late.
constexpr Engine::Seconds betweenLooksForGifts{10};

// The number of gifts already received is also the zero-based index of the next one. With 7
// rewards, 6 days give index 6 and a gift is left; 7 days give none. A negative count or a missing
// event gives none either, so whoever gets true may index RewardInfos without a further check.
bool HasGiftAfter(int days) {
    const auto event = StaticInfoManager::Instance().GetTotalAttendanceEventInfo();
    return event != nullptr && days >= 0 && days < std::ssize(event->RewardInfos);
}

// `gifts` is read without a check, so the callers have to rule out null first, as both answers do.
void ShowFreeGifts(const char* operation, const std::shared_ptr<DailyFreeRewardModel>& gifts) {
    Debug::LogFormat("[{}] Id : {}, CompleteCount : {}, LastReceive : {}", operation, gifts->BeginId,
                     gifts->CompleteCount, gifts->LastReceive.ToIsoText());
    Events::Send(EventAttributeType::OnUpdateDailyFreeRewardInfo,
                 Events::OnUpdateDailyFreeRewardInfoParam(gifts));
}

void ShowPeriodicMission(const std::shared_ptr<PeriodicMissionModel>& mission) {
    Events::Send(EventAttributeType::OnUpdatePeriodicMission, Events::OnUpdatePeriodicMissionParam(mission));
}

}

const HttpMessageHandlers& DailyRequests::GetHttpMessageHandlers() const {
    // Built at the first call and kept, since a reference to it is returned. A new request needs
    // its path here beside the method that takes its answer.
    static const HttpMessageHandlers handlers = {
        HttpMessage<&DailyRequests::OnRefreshDailyFreeReward>(Path::RefreshDailyFreeReward),
        HttpMessage<&DailyRequests::OnReceiveDailyFreeReward>(Path::ReceiveDailyFreeReward),
        HttpMessage<&DailyRequests::OnRefreshAttendanceEvent>(Path::RefreshAttendanceEvent),
        HttpMessage<&DailyRequests::OnReceiveAttendanceEvent>(Path::ReceiveAttendanceEvent),
        HttpMessage<&DailyRequests::OnRefreshPeriodicMission>(Path::RefreshPeriodicMission),
        HttpMessage<&DailyRequests::OnRewardPeriodicMission>(Path::RewardPeriodicMission),
        HttpMessage<&DailyRequests::OnResetPeriodicMission>(Path::ResetPeriodicMission),
    };
    return handlers;
}

void DailyRequests::Release() {
    StopWatcher();
    // Without this, a loss from this stay in the lobby would make the watcher ask again at the
    // next one.
    _isCalendarMissing = _areGiftsMissing = false;
}

// The new routine begins with its wait, so a restart also puts off the next look by the full
// interval. It is needed after the lobby was left, too, because the old routine ends by itself
// then.
void DailyRequests::RestartWatcher() {
    Restart(_checkRefreshResetDaily, CheckRefreshResetDaily());
}

void DailyRequests::StopWatcher() {
    Engine::Routines::Stop(_checkRefreshResetDaily);
}

Engine::Routine DailyRequests::CheckRefreshResetDaily() {
    while (IsInLobby()) {
        co_yield betweenLooksForGifts;
        // The lobby may have been left during the wait, and the loop's own condition is looked at
        // only after this step.
        if (IsInLobby())
            RefreshWhatANewDayChanges();
    }
}

void DailyRequests::RefreshWhatANewDayChanges() {
    const MyInfo& me = Me();
    // The day is counted in the time zone of the player's country, so its start differs from one
    // country to another.
    const auto isNewDaySince = [&](Engine::DateTime time) {
        return Foundation::LocalResetDaily::IsResetDaily(time, me.CountryTimeZone);
    };
    // Null until the first good answer; then the flag for missing gifts alone can cause a
    // question.
    const auto gifts =
        me.RefreshDailyFreeRewardInfo != nullptr ? me.RefreshDailyFreeRewardInfo->DailyFreeReward : nullptr;
    const int giftsOfADay =
        StaticInfoManager::Instance().GetDailyFreeRewardSystemInfo()->SystemData.MaxCompleteCount;
    // A new day matters here once the day's gifts are used up. With a limit of 3, a count of 3 and
    // a last gift from yesterday ask for new ones; a count of 2 does not, however old the last
    // gift is.
    const bool areGiftsNew =
        gifts != nullptr && gifts->CompleteCount == giftsOfADay && isNewDaySince(gifts->LastReceive);
    // IsDue is called at each look, with false too, so that the question also learns when there is
    // nothing left to ask.
    if (_forNewGifts.IsDue(_areGiftsMissing || areGiftsNew))
        RefreshDailyFreeReward();
    const auto& attendance = me.AttendanceModel;
    // The later of the two times counts. If the last gift was taken on Monday and the calendar
    // fetched on Tuesday, the next question comes on Wednesday. With ResetTime alone, a gift left
    // lying would look new at each look.
    const bool hasNewGift = attendance != nullptr && HasGiftAfter(attendance->ReceiveRewardDays) &&
                            isNewDaySince(std::max(attendance->ResetTime, _calendarSeenAt));
    // Once the event is over, a missing calendar is no longer asked for.
    if (_forTheCalendar.IsDue(IsAttendanceEventOn() && (_isCalendarMissing || hasNewGift)))
        RefreshAttendanceEvent();
    // These two checks belong to other families and use this watcher as their clock, so stopping
    // it stops them as well.
    Handler.Quests().CheckEventDay();
    LeagueRequests::LookForSeasonEnd();
}

void DailyRequests::RefreshDailyFreeReward() {
    Send(Path::RefreshDailyFreeReward, Gate::Interval);
}

Engine::Routine DailyRequests::RefreshDailyFreeReward(float seconds) {
    co_yield Engine::RealSeconds{seconds};
    RefreshDailyFreeReward();
}

void DailyRequests::OnRefreshDailyFreeReward(const std::shared_ptr<RefreshDailyFreeRewardModel>& reply) {
    // A success without gifts counts as missing too. MyInfo then keeps its former gifts, and the
    // flag lets the watcher ask again.
    _areGiftsMissing = !Succeeded(*reply) || reply->DailyFreeReward == nullptr;
    if (_areGiftsMissing)
        return;
    // Stored before the event goes out, so that a listener who looks into MyInfo finds the same
    // gifts as in the event.
    Me().RefreshDailyFreeRewardInfo = reply;
    ShowFreeGifts("OnRefreshDailyFreeReward", reply->DailyFreeReward);
    RestartWatcher();
}

void DailyRequests::ReceiveDailyFreeReward() {
    Send(Path::ReceiveDailyFreeReward, Gate::Lock);
}

void DailyRequests::OnReceiveDailyFreeReward(const ReceiveDailyFreeRewardModel& reply) {
    // The mission of these checks is also to guard the steps below, which read both the gifts and
    // the reward.
    if (!Succeeded(reply) || reply.DailyFreeReward == nullptr || reply.Reward == nullptr)
        return RefreshDailyFreeReward(); // the service's clock decides, and may differ from this one
    Present(Me().RefreshDailyFreeRewardInfo).DailyFreeReward = reply.DailyFreeReward;
    ShowFreeGifts("OnReceiveDailyFreeReward", reply.DailyFreeReward);
    Events::Send(EventAttributeType::OnReceiveDailyFreeReward,
                 Events::OnReceiveDailyFreeRewardInfoParam(reply.Reward));
    TakeGift(*reply.Reward);
}

// Used for the daily and the attendance gift. The cubes come last, when progress and missions
// already reflect the gift.
void DailyRequests::TakeGift(const RewardModel& gift) {
    Me().Progresses.Apply(gift.ProgressChanges);
    Handler.Missions().UpdateRewardModel(gift);
    OpenCubesOf(gift);
}

void DailyRequests::OpenCubesOf(const RewardModel& reward) {
    // One call is enough for several cubes: the next is opened when the popup of the one before it
    // closes.
    if (!reward.Cubes.empty())
        Handler.Cubes().OpenCube();
}

bool DailyRequests::IsAttendanceEventOn() {
    const auto event = StaticInfoManager::Instance().GetTotalAttendanceEventInfo();
    return event != nullptr && event->EventTime.IsEnableEvent(Engine::Clock::UtcNow());
}

void DailyRequests::RefreshAttendanceEvent() {
    Send(Path::RefreshAttendanceEvent, Gate::Interval);
}

void DailyRequests::OnRefreshAttendanceEvent(const std::shared_ptr<AttendanceModel>& reply) {
    // A failed answer leaves the former calendar in place and lets the watcher ask again while the
    // event runs.
    _isCalendarMissing = !Succeeded(*reply);
    if (_isCalendarMissing)
        return Debug::LogErrorFormat("[OnRefreshAttendanceEvent] Error : {}", CodeOf(*reply));
    Me().AttendanceModel = reply;
    // Noted whether or not a gift is waiting; from here on the watcher leaves the calendar alone
    // until another day begins.
    _calendarSeenAt = Engine::Clock::UtcNow();
    Events::Send(EventAttributeType::OnRefreshAttendanceEvent, Events::OnRefreshAttendanceEventParam(reply));
    CheckAttendaceNotification(reply->ReceiveRewardDays);
}

void DailyRequests::ReceiveAttendanceEvent() {
    Send(Path::ReceiveAttendanceEvent, Gate::Lock);
}

void DailyRequests::OnReceiveAttendanceEvent(const std::shared_ptr<AttendanceRewardModel>& reply) {
    if (!Succeeded(*reply) || reply->Reward == nullptr) {
        Debug::LogErrorFormat("[OnReceiveAttendanceEvent] Error : {}", CodeOf(*reply));
        return RefreshAttendanceEvent(); // as above
    }
    // The answer is of another type than the stored calendar, so the two values are written into
    // the model that is already there, and whoever shares it sees them as well.
    AttendanceModel& attendance = Present(Me().AttendanceModel);
    attendance.ReceiveRewardDays = reply->ReceiveRewardDays;
    attendance.ResetTime = reply->ResetTime;
    Events::Send(EventAttributeType::OnRewardAttendanceEvent, Events::OnRewardAttendanceMissionParam(reply));
    TakeGift(*reply->Reward);
    CheckAttendaceNotification(reply->ReceiveRewardDays);
}

void DailyRequests::CheckAttendaceNotification(int receiveDays) {
    // After the last gift, or outside the event's time, there is nothing to watch or remind of.
    if (!HasGiftAfter(receiveDays) || !IsAttendanceEventOn())
        return;
    RestartWatcher();
    ScheduleAttendanceReminder(receiveDays);
}

void DailyRequests::ScheduleAttendanceReminder(int receiveDays) {
    // Checked here again because this method is public and can be reached without the check above.
    // It also makes sure that `event` below is not null.
    if (!HasGiftAfter(receiveDays))
        return;
    const auto event = StaticInfoManager::Instance().GetTotalAttendanceEventInfo();
    // The day is told from 1 and the reward found from 0: after 2 days the reminder is for day 3,
    // with RewardInfos[2].
    Notification::Manager::RefreshAttendanceEvent(receiveDays + 1, event->RewardInfos[receiveDays].RewardId,
                                                  event->ClientInfo.AddNotificationHours);
}

void DailyRequests::RefreshPeriodicMission(int id) {
    // Nothing is asked while the player's Pid is still 0.
    if (Me().Pid != 0)
        Send(Path::RefreshPeriodicMission, Gate::LockEach, {}, id);
}

void DailyRequests::OnRefreshPeriodicMission(const std::shared_ptr<PeriodicMissionModel>& reply) {
    if (!LogResult(*reply))
        return;
    Notification::Manager::RefreshPeriodicMissions({reply});
    ShowPeriodicMission(reply);
}

void DailyRequests::RewardPeriodicMission(int id) {
    Send(Path::RewardPeriodicMission, Gate::Interval, {}, id);
}

void DailyRequests::OnRewardPeriodicMission(const RewardMissionModel& reply) {
    Debug::LogFormat("[OnRewardPeriodicMission Result] ErrorCode : {}", CodeOf(reply));
    // An answer without its mission or reward is treated like a refusal, as both are read below.
    if (!Succeeded(reply) || reply.PeriodicMission == nullptr || reply.Reward == nullptr)
        return Debug::Log("ErrorText : " + reply.ErrorText);
    // The reward is told before the mission's new state, so a listener hears of the claim while
    // the old state is still shown.
    Events::Send(EventAttributeType::OnRewardPeriodicMission,
                 Events::OnRewardPeriodicMissionParam(reply.PeriodicMission->id));
    ShowPeriodicMission(reply.PeriodicMission);
    OpenCubesOf(*reply.Reward);
    Belongings::TakeNumbers(reply.Reward->NumericPlayerInfo);
}

void DailyRequests::ResetPeriodicMission(int id) {
    Send(Path::ResetPeriodicMission, Gate::Lock, {}, id);
}

// A refusal too tells how things stand.
void DailyRequests::OnResetPeriodicMission(const ResetPeriodicMissionModel& reply) {
    // The result is deliberately not used to leave early; a mission that comes with a refusal is
    // still shown.
    LogResult(reply);
    if (reply.PeriodicMission != nullptr) {
        Notification::Manager::RefreshPeriodicMissions({reply.PeriodicMission});
        ShowPeriodicMission(reply.PeriodicMission);
    }
    Belongings::TakeNumbers(reply.NumericPlayerInfo);
}

}
