#pragma once

#include "foundation/shared/Types.h"

#include <memory>
#include <optional>
#include <vector>

namespace Common::StaticData::Mission {
struct LobbyMissionInfo;
}

// The lessons that a new player is led through: the first stages of the story, then tasks in the lobby.
namespace Lobby::Lessons {

using Lesson = std::shared_ptr<Common::StaticData::Mission::LobbyMissionInfo>;

// True in the settings: the next entry shows the lobby, whatever stages of the story are left.
inline constexpr auto ReturnToLobbyKey = "IsReturnToLobby";

// None for a mission that is no task in the lobby.
Lesson Find(int missionId);
// False for none.
bool Is(const Lesson& lesson, Common::Types::LobbyCompleteConditionType type);
bool IsLocked(const Lesson& lesson);
// Of its record; 0 for one that is missing or no number.
int Parameter(const Lesson& lesson, size_t index);
// By what the player has: the service may not have heard that it is. False where only its screen can tell.
bool IsTaskDone(const Lesson& lesson);

// Whether it stands in the list that orders them; the others open by themselves.
bool IsListed(int missionId);
// Of that list, in its order.
std::vector<int> StoryStages();
std::vector<Lesson> InLobby();
// The first of all that is not completed, stage or lesson; 0 when none is left.
int Next();
std::optional<int> NextStage();
// Leaves for its arena, and a start after that for the next.
void EnterStage(int id);

// OnSetTutorial, OnActiveTutorial and OnCompleteTutorial.
void TellState(const Lesson& lesson);
void TellActive(const Lesson& lesson);
void TellCompleted(const Lesson& lesson);

}
