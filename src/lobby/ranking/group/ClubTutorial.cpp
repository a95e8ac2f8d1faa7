/*
 * Decides whether the club lesson is due and completes it on request. IsDue and Complete both
 * recognise the lesson by its JoinClub condition through IsItsMission, and each fetches the
 * lobby's lessons anew.
 */
#include "lobby/ranking/group/ClubTutorial.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "online/player/MyInfo.h"
#include "online/requests/AbstractLobbyHandler.h"
#include "online/requests/families/MissionRequests.h"
#include "staticdata/records/mission/MissionInfo.h"

DESCRIBE_COMPONENT(Ranking::ClubTutorial, (), (), (Complete))

namespace Ranking {

namespace Lessons = Lobby::Lessons;

bool ClubTutorial::IsItsMission(const Lessons::Lesson& lesson) {
    return Lessons::Is(lesson, Common::Types::LobbyCompleteConditionType::JoinClub);
}

bool ClubTutorial::IsDue() {
    return std::ranges::none_of(Lessons::InLobby(), [](const Lessons::Lesson& lesson) {
        return Lessons::IsLocked(lesson) ||
               (IsItsMission(lesson) && Lobby::MyInfo::Instance()->CompletedMissions.contains(lesson->Id));
    });
}

void ClubTutorial::Complete() {
    const auto lessons = Lessons::InLobby();
    const auto mine = std::ranges::find_if(lessons, &IsItsMission);
    if (mine == lessons.end())
        return;
    // The request needs the lesson's id, not its condition type. Destroying the owner comes last
    // because this component belongs to it.
    Lobby::AbstractLobbyHandler::Instance()->Missions().CompleteMission({(*mine)->Id});
    Engine::SceneObject::Destroy(&Owner());
}

}
