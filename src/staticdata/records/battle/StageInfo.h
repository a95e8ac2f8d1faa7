#pragma once

#include "foundation/shared/Types.h"
#include "staticdata/tables/IdCollections.h"
#include "staticdata/tables/RecordPart.h"

#include <memory>
#include <string>
#include <vector>

namespace Common::StaticData {

struct SummonerStagePair {
    int SummonerId = 0;
    std::string StageId;
};

struct CasinoMatchStagePair {
    int Level = 0; // of the elixir match, 1 to 3
    std::string StageId;
};

struct SubSceneWithType {
    Types::MainSceneType Type = Types::MainSceneType::Arena;
    std::vector<std::string> SubScenes;
};

// Where battles take place. The id of a stage is the name of its scene.
struct StageInfo {
    // These give the fallback stage when no other is named.
    std::string GetSummonerStageId(int summonerId) const;
    std::string GetRandomSummonerStageId() const;
    std::string GetElixirMatchStageId(Types::ArenaMatchType matchType) const;
    // The scenes that are loaded beside the stage; none, and a line in the log, for a kind without an entry.
    std::vector<std::string> GetSubScenes(Types::MainSceneType type) const;

    std::vector<RecordPart<SummonerStagePair>> SummonerId;
    std::vector<RecordPart<CasinoMatchStagePair>> CasinoMatchStages;
    std::vector<RecordPart<SubSceneWithType>> SubSceneWithTypes;
    std::string FallbackStageId;
    // By stage.
    RecordPart<IdAudioCollection<std::string>> IntroBgmCollection =
        std::make_shared<IdAudioCollection<std::string>>();
    std::string ClanWarStageId;
};

}
