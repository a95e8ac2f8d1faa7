/*
 * Chooses the stage scene for a battle by summoner, at random or by elixir match, lists the scenes
 * loaded beside it, and describes the stage records for reflection. The lookups walk short lists
 * in order, and the first fitting entry wins.
 */
#include "staticdata/records/battle/StageInfo.h"

#include "engine/math/Random.h"
#include "engine/reflect/Describe.h"
#include "foundation/core/Debug.h"

namespace Common::StaticData {

namespace {

// Gives no level for other kinds of match. An empty optional equals no int, so
// GetElixirMatchStageId then matches no entry and returns the fallback.
std::optional<int> ElixirMatchLevel(Types::ArenaMatchType matchType) {
    switch (matchType) {
    case Types::ArenaMatchType::ElixirMatch1:
        return 1;
    case Types::ArenaMatchType::ElixirMatch2:
        return 2;
    case Types::ArenaMatchType::ElixirMatch3:
        return 3;
    default:
        return std::nullopt;
    }
}

}

// A pair with an empty stage id ends the search too and gives the fallback.
std::string StageInfo::GetSummonerStageId(int summonerId) const {
    for (const auto& pair : SummonerId)
        if (pair->SummonerId == summonerId)
            return pair->StageId.empty() ? FallbackStageId : pair->StageId;
    return FallbackStageId;
}

std::string StageInfo::GetRandomSummonerStageId() const {
    // There must be at least one pair to pick from.
    if (SummonerId.empty())
        return FallbackStageId;
    const std::string& stageId = Engine::Random::Pick(SummonerId)->StageId;
    return stageId.empty() ? FallbackStageId : stageId;
}

std::string StageInfo::GetElixirMatchStageId(Types::ArenaMatchType matchType) const {
    for (const auto& pair : CasinoMatchStages)
        if (pair->Level == ElixirMatchLevel(matchType))
            return pair->StageId;
    return FallbackStageId;
}

std::vector<std::string> StageInfo::GetSubScenes(Types::MainSceneType type) const {
    for (const auto& scenes : SubSceneWithTypes)
        if (scenes->Type == type)
            return scenes->SubScenes;
    // Reached only when no entry has this type; an entry with an empty list returns above without
    // a log line.
    Debug::LogError("CannotFound mainSceneType : " + Engine::EnumName(type));
    return {};
}

}

using namespace Common::StaticData;

// SummonerId names the int in a pair and also the list of pairs in StageInfo, whose entries are
// called SummonerStage.
DESCRIBE_RECORD(SummonerStagePair, (), (SummonerId, StageId))
DESCRIBE_RECORD(CasinoMatchStagePair, (), (Level, StageId))
DESCRIBE_RECORD(SubSceneWithType, (), (Type, SubScenes), Element("SubScenes", "SubScene"))
DESCRIBE_RECORD(StageInfo, (),
                (SummonerId, CasinoMatchStages, SubSceneWithTypes, FallbackStageId, IntroBgmCollection,
                 ClanWarStageId),
                Element("SummonerId", "SummonerStage"), Element("CasinoMatchStages", "CasinoMatchStage"),
                Element("SubSceneWithTypes", "SubSceneWithType"))
