#pragma once

#include <vector>

namespace Common::StaticData {

// The stars on a summoner's gauge.
struct SummonerHitInfo {
    std::vector<int> RemainHpPercents; // where each sits, the first star first
};

}
