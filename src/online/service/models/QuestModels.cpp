/*
 * Describes the expedition, quest chain and event replies to reflection, and answers questions
 * about a Quest by joining it with the static tables. A quest carries only its `infoId`; that
 * leads to its QuestInfo, whose `Group` leads to the event with the display and working times.
 * Nothing is cached, so each call looks the rows up again. Whether a quest can be received also
 * depends on the player's Progresses, which the caller passes in.
 */
#include "online/service/models/QuestModels.h"

#include "engine/reflect/Describe.h"
#include "foundation/shared/JsonText.h"
#include "staticdata/records/lobby/ProgressKey.h"
#include "staticdata/records/lobby/QuestEventInfo.h"
#include "staticdata/records/lobby/QuestInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

using namespace Lobby;

// RefreshQuestResponse creates both of its contexts empty, while `LinearQuest` starts as null.
DESCRIBE_RECORD(Quest, (),
                (oidAccount, questIndex, infoId, slotIndex, startedTime, compensationTime, jsonData))
DESCRIBE_RECORD(QuestSlot, (), (oidAccount, slotIndex, infoId))
DESCRIBE_RECORD(QuestComposition, (), (Monsters, Skills))
DESCRIBE_RECORD(QuestReward, (), (Pellixes, Gold, Jewel, CubePiece, TimeElixir))
DESCRIBE_RECORD(QuestResult, (),
                (ResultType, Rewards, NumericPlayerInfo, Pellixes, TotalCardOverflowGold, PrivateCDP))
DESCRIBE_RECORD(ExpeditionContext, (), (Expeditions, Slots))
DESCRIBE_RECORD(QuestEventInfoModel, (),
                (id, repeatDay, workingStartTime, workingEndTime, displayStartTime, displayEndTime))
DESCRIBE_RECORD(EventContext, (), (EventQuests, QuestEventInfos))
DESCRIBE_RECORD(RefreshQuestResponse, (DefaultResponseModel),
                (ExpeditionContext, LinearQuest, EventContext, RefreshSecond, RemovedProgress))
DESCRIBE_RECORD(StartExpeditionResponse, (DefaultResponseModel), (ProgressChanges, Context))
DESCRIBE_RECORD(CheckExpeditionResultResponse, (DefaultResponseModel),
                (ProgressChanges, Context, NewExpedition, Result))
DESCRIBE_RECORD(CheckLinearQuestResultResponse, (DefaultResponseModel),
                (ProgressChanges, NewLinearQuest, Result))
DESCRIBE_RECORD(CheckEventQuestResultResponse, (DefaultResponseModel),
                (ProgressChanges, NewEventQuest, Result))

namespace Lobby {

using Common::Constants::ProgressKey::GetEventProgressKey;
using Common::StaticInfo::StaticInfoManager;
using Engine::DateTime;

namespace {

// Callers dereference the result at once, so `infoId` has to be in the table.
auto InfoOf(const Quest& quest) {
    return StaticInfoManager::Instance().QuestInfos()[quest.infoId];
}

// `Group` serves as the event's id here, so this is meant for quests of events only.
auto EventOf(const Quest& quest) {
    return StaticInfoManager::Instance().QuestEventInfo()[InfoOf(quest)->Group];
}

}

// A quest started at 12:00:00 with a FinishTakeSecond of 5400 ends at 13:30:00.
DateTime Quest::EndTime() const {
    return startedTime + Engine::TimeSpan::FromSeconds(InfoOf(*this)->FinishTakeSecond);
}

DateTime Quest::DisplayStartTime() const {
    return EventOf(*this)->DisplayStart();
}

DateTime Quest::DisplayEndTime() const {
    return EventOf(*this)->DisplayEnd();
}

DateTime Quest::WorkingStartTime() const {
    return EventOf(*this)->WorkingStart();
}

DateTime Quest::WorkingEndTime() const {
    return EventOf(*this)->WorkingEnd();
}

// Walks the whole quest table and keeps its order. The quest's own info is among the results,
// since it has the same group.
std::vector<std::shared_ptr<Common::StaticData::Quest::QuestInfo>> Quest::GetEventQuestInfos() const {
    const int group = InfoOf(*this)->Group;
    std::vector<std::shared_ptr<Common::StaticData::Quest::QuestInfo>> infos;
    for (const auto& info : StaticInfoManager::Instance().QuestInfos().GetList())
        if (info->Group == group)
            infos.push_back(info);
    return infos;
}

bool Quest::CanReceive(const Progresses& progresses) const {
    const auto info = InfoOf(*this);
    // Expeditions and chain quests pass without a look at time or progress, so a true result does
    // not mean that an expedition has ended.
    if (info->Type != Common::Types::QuestType::Event)
        return true;
    const auto goal = std::dynamic_pointer_cast<Common::StaticData::Quest::AchieveProgressComposition>(
        info->CompositionInfo);
    // The order matters: the null test guards the use of `goal`, and an event quest with another
    // kind of composition cannot be received. The counter's key includes the group, which keeps
    // events with the same goal apart. With a ProgressValue of 10, a count of 9 fails and 10
    // passes on to the event's own check of the last payment.
    return goal != nullptr &&
           progresses.Get(GetEventProgressKey(goal->ProgressKey, info->Group)) >= goal->ProgressValue &&
           EventOf(*this)->IsCanReceive(compensationTime);
}

QuestComposition QuestComposition::ParseFrom(std::string_view json) {
    return Common::Utility::FromJson<QuestComposition>(json);
}

}
