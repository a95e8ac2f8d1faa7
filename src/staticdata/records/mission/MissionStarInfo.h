#pragma once

#include "staticdata/tables/KeyData.h"

#include <vector>

namespace Common::StaticData::Mission {

// How the result of a stage is graded. Both are keyed by the mission's id.
struct MissionStarInfo : IntegerKeyData {
    struct Info {
        int StepIndex = 0;
        std::vector<int> Counts; // the turns that still earn each star
    };

    std::vector<Info> Infos; // without any, clearing the stage earns every star
};

struct MissionTopRateInfo : IntegerKeyData {
    // Who needs no more than `Count` turns is among the best `Rate` of all players.
    struct Info {
        int Count = 0;
        float Rate = 0;
    };

    std::vector<Info> Infos; // fewest turns first; without any, no rate is shown
};

}
