#pragma once

#include "foundation/shared/Types.h"

#include <vector>

namespace Common::StaticData {

// Gold for having faced a stronger deck.
struct DeckLevelGapCareInfo {
    using DifficultType = Types::DifficultType;

    struct GapInfo {
        int LevelGap = 0; // from which the row applies
        int Gold = 0;
        Types::DifficultType DifficultType = Types::DifficultType::Normal;
    };

    std::vector<GapInfo> GapInfos; // smallest gap first
    int LimitGold = 0;
    float MinHpPercent = 0;
    int MinTurnCount = 0;
};

}
