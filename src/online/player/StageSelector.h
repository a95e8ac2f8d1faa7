#pragma once

#include "foundation/util/MatchTypeConverter.h"

#include <string>
#include <vector>

// On which map each kind of battle is played. Where none is named, it is the fallback stage.
//
//     IGameManager::Instance()->SetArenaContextMainScene(StageSelector::GetStageIdInMission(id));
namespace Lobby {

struct MatchInfo;

namespace StageSelector {

// The home of the summoner who moves second.
std::string GetStageIdInNormalMatch(const MatchInfo& matchInfo);
std::string GetStageIdInSingleMatch(int summonerId);
std::string GetRandomSummonerStageId();
std::string GetStageIdInMission(int missionId);
std::string GetStageIdInElixirMatch(Common::Types::ArenaMatchType type);
std::string GetStageIdInElixirMatch(Foundation::EloMatchType detailMatchType);
// The scenes that are loaded beside the map.
std::vector<std::string> GetSubScenes(Common::Types::MainSceneType type);

}
}
