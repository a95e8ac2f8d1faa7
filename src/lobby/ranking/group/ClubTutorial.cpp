#include "lobby/ranking/group/ClubTutorial.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "online/player/MyInfo.h"
#include "online/requests/AbstractLobbyHandler.h"
#include "online/requests/families/MissionRequests.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "staticdata/records/mission/TutorialStepInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

DESCRIBE_COMPONENT(Ranking::ClubTutorial, (), (), (Complete))

namespace Ranking {

using Common::StaticData::Mission::LobbyMissionInfo;

namespace {

std::vector<const LobbyMissionInfo*> LobbyLessons() {
    const auto& tables = Common::StaticInfo::StaticInfoManager::Instance();
    const auto steps = tables.TutorialStepInfo();
    std::vector<const LobbyMissionInfo*> lessons;
    for (const auto& step : steps->TutorialIds)
        if (step.Type == Common::Types::TutorialType::Lobby)
            if (const auto* lesson = dynamic_cast<const LobbyMissionInfo*>(tables.MissionInfos()[step.Id].get()))
                lessons.push_back(lesson);
    return lessons;
}

}

bool ClubTutorial::IsItsMission(const LobbyMissionInfo* mission) {
    return mission != nullptr &&
           mission->CompleteConditionInfo.Type == Common::Types::LobbyCompleteConditionType::JoinClub;
}

bool ClubTutorial::IsDue() {
    const Lobby::MyInfo& me = *Lobby::MyInfo::Instance();
    return std::ranges::none_of(LobbyLessons(), [&](const LobbyMissionInfo* lesson) {
        return lesson->IsLocked(me.NumericPlayerInfo()->Level, me.BestTier(), me.BestElo()) ||
               (IsItsMission(lesson) && me.CompletedMissions.contains(lesson->Id));
    });
}

void ClubTutorial::Complete() {
    const auto lessons = LobbyLessons();
    const auto mine = std::ranges::find_if(lessons, &IsItsMission);
    if (mine == lessons.end())
        return;
    Lobby::AbstractLobbyHandler::Instance()->Missions().CompleteMission({(*mine)->Id});
    Engine::SceneObject::Destroy(&Owner());
}

}
