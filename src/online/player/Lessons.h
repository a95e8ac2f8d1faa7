#pragma once

#include "foundation/shared/Types.h"

#include <memory>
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

// Whether it stands in the list that orders them; the others open by themselves.
bool IsListed(int missionId);
// Of that list, in its order.
std::vector<int> StoryStages();
std::vector<Lesson> InLobby();

// OnSetTutorial, OnActiveTutorial and OnCompleteTutorial.
void TellState(const Lesson& lesson);
void TellActive(const Lesson& lesson);
void TellCompleted(const Lesson& lesson);

}
