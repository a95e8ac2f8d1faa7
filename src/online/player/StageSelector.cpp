/*
 * Turns what is known of a battle into a stage id, mostly by a lookup in the stage table. A normal
 * match is reduced to a single match by choosing one of its two summoners, and an EloMatchType is
 * converted before the other overload takes over. A mission names its own stage.
 */
#include "online/player/StageSelector.h"

#include "foundation/core/Debug.h"
#include "online/player/Missions.h"
#include "online/service/models/MatchModels.h"
#include "staticdata/records/battle/StageInfo.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace Lobby::StageSelector {

using Common::StaticInfo::StaticInfoManager;

namespace {

auto Stages() {
    return StaticInfoManager::Instance().StageInfo();
}

}

std::string GetStageIdInNormalMatch(const MatchInfo& matchInfo) {
    // If the first turn belongs to Player1's account, Player2's summoner decides. Any other
    // account, even one of neither player, leads to Player1's.
    const bool firstBegins = matchInfo.Player1.oidAccount == matchInfo.FirstTurnOidAccount;
    return GetStageIdInSingleMatch((firstBegins ? matchInfo.Player2 : matchInfo.Player1).summonerId);
}

std::string GetStageIdInSingleMatch(int summonerId) {
    return Stages()->GetSummonerStageId(summonerId);
}

std::string GetRandomSummonerStageId() {
    return Stages()->GetRandomSummonerStageId();
}

std::string GetStageIdInMission(int missionId) {
    // A mission that isn't found and one with an empty StageId end alike, in the log and on the
    // fallback stage.
    if (const auto mission = Missions::StageOf(missionId); mission && !mission->StageId.empty())
        return mission->StageId;
    Debug::LogErrorFormat("Mission StageId not found, {}", missionId);
    return Stages()->FallbackStageId;
}

std::string GetStageIdInElixirMatch(Common::Types::ArenaMatchType type) {
    return Stages()->GetElixirMatchStageId(type);
}

std::string GetStageIdInElixirMatch(Foundation::EloMatchType detailMatchType) {
    return GetStageIdInElixirMatch(Foundation::MatchTypeConverter::ToEnum(detailMatchType));
}

std::vector<std::string> GetSubScenes(Common::Types::MainSceneType type) {
    return Stages()->GetSubScenes(type);
}

}
