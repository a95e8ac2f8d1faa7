/*
 * Answers questions about a quest by joining the static tables with the player's progress
 * counters. The path runs from a quest's id through InfoOf to its table entry and through GoalOf
 * to its goal, whose key names the counter and whose value is the target. Nothing is kept between
 * calls, so an answer reflects the tables and counters of that moment.
 */
#include "lobby/quests/QuestGoals.h"

#include "foundation/util/TimeUtility.h"
#include "online/player/GetMysticOrbInfo.h"
#include "online/player/MyInfo.h"
#include "online/service/models/QuestModels.h"
#include "staticdata/records/lobby/ProgressKey.h"
#include "staticdata/records/lobby/QuestEventInfo.h"
#include "staticdata/records/lobby/QuestInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

namespace UI2::Lobby::Quests {

using ::Common::Constants::ProgressKey::GetEventProgressKey;
using ::Common::StaticInfo::StaticInfoManager;
using ::Common::Types::QuestType;
using ::Lobby::MyInfo;

std::shared_ptr<QuestInfo> InfoOf(int questId) {
    const auto& quests = StaticInfoManager::Instance().QuestInfos();
    return quests.Exist(questId) ? quests[questId] : nullptr;
}

// The cast also gives null when the quest's composition is of another type, so test the result
// before using it.
std::shared_ptr<Goal> GoalOf(const QuestInfo& quest) {
    return std::dynamic_pointer_cast<Goal>(quest.CompositionInfo);
}

// Events are found by the quest's Group, not by its id, so quests of one group share an event.
std::shared_ptr<QuestEventInfo> EventOf(int questId) {
    const auto& events = StaticInfoManager::Instance().QuestEventInfo();
    const auto quest = InfoOf(questId);
    return quest != nullptr && events.Exist(quest->Group) ? events[quest->Group] : nullptr;
}

int TargetOf(const Goal& goal) {
    return static_cast<int32_t>(goal.ProgressValue);
}

// The quest must have a goal: GoalOf is dereferenced at once. CanComplete tests for that before it
// calls this.
int ProgressOf(const QuestInfo& quest) {
    const std::string key = GoalOf(quest)->ProgressKey;
    return MyInfo::Instance()->Progresses.Get(
        quest.Type == QuestType::Event ? GetEventProgressKey(key, quest.Group) : key);
}

bool CanComplete(const Quest& quest) {
    const auto info = InfoOf(quest.infoId);
    // The order of the tests matters, as each relies on the one before. An event quest also needs
    // its event in the tables.
    if (info == nullptr || GoalOf(*info) == nullptr || (info->Type == QuestType::Event && !EventOf(info->Id)))
        return false;
    return ProgressOf(*info) >= TargetOf(*GoalOf(*info)) && quest.CanReceive(MyInfo::Instance()->Progresses);
}

bool IsCollected(const Quest& quest) {
    // A quest whose Group has no event is not collected, whatever its compensationTime says.
    const auto event = EventOf(quest.infoId);
    return event != nullptr && event->IsCanDisplay(quest.compensationTime);
}

std::string TimeLeftText(Engine::TimeSpan left, const char* timeKey, const char* daysKey) {
    constexpr int mostDaysShown = 365;
    // Whole days are compared, so 365 days and some hours still get a text, while 366 days get
    // none.
    if (left.Days() > mostDaysShown)
        return "";
    // With 23 hours left the first text shows a clock; from one full day on, the second shows days
    // and hours.
    return left.Days() < 1 ? Translate(timeKey, Foundation::FastFormatter::Format_hh_mm_ss(left))
                           : Translate(daysKey, left.Days(), left.Hours());
}

std::string RequiredTierText(const QuestInfo& quest) {
    return Translate("UI.Event.Quest.RequireTier.Info2", GetMysticOrbInfo::MysticOrbLevelStr(quest.MinTier));
}

}
