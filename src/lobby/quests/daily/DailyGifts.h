#pragma once

#include "engine/base/DateTime.h"

#include <memory>

namespace Lobby {
struct DailyFreeRewardModel;
}

// Where the player stands with the two gifts of each day. Before the service has told, nothing is due.
namespace UI2::Lobby::Quests::DailyGifts {

// The day's row of free rewards; none until then.
std::shared_ptr<::Lobby::DailyFreeRewardModel> Row();
bool IsRowUsedUp();
// After a wait or, when the row is used up, at the player's midnight.
Engine::DateTime NextFreeReward();
bool IsFreeRewardDue();

// The event runs, and has days that the player has not collected.
bool HasAttendanceDaysLeft();
bool IsAttendanceDue();

}
