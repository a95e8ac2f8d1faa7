#pragma once

#include "engine/base/DateTime.h"

#include <memory>
#include <string>

namespace Common::StaticData::Quest {
struct AchieveProgressComposition;
struct QuestEventInfo;
struct QuestInfo;
}

namespace Engine {
class Button;
class Picture;
class Text;
}

namespace Lobby {
struct Quest;
}

// What the tables and the player's counters say of a quest.
namespace UI2::Lobby::Quests {

using ::Common::StaticData::Quest::QuestEventInfo;
using ::Common::StaticData::Quest::QuestInfo;
using ::Lobby::Quest;
using Goal = ::Common::StaticData::Quest::AchieveProgressComposition;

// These three answer none for what the tables lack.
std::shared_ptr<QuestInfo> InfoOf(int questId);
std::shared_ptr<Goal> GoalOf(const QuestInfo& quest);
std::shared_ptr<QuestEventInfo> EventOf(int questId);

int TargetOf(const Goal& goal);
// An event counts on a counter of its own.
int ProgressOf(const QuestInfo& quest);
// Its goal is reached, and it has not paid yet. False for a quest that the tables lack.
bool CanComplete(const Quest& quest);
// An event's quest has paid in the round that runs.
bool IsCollected(const Quest& quest);

// The time left of an event, by the first text on its last day and by the second before. Nothing for an end
// that is more than a year away.
std::string TimeLeftText(Engine::TimeSpan left, const char* timeKey, const char* daysKey);
// "Arena 3 or higher"
std::string RequiredTierText(const QuestInfo& quest);

}
