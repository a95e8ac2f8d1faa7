#pragma once

#include "staticdata/tables/KeyData.h"

#include <vector>

namespace Common::StaticData {

struct Card {
    int DiscPellixId = 0;
    int Count = 0;
};

// A cube whose contents are set.
struct FixedCubeInfo : IntegerKeyData {
    std::vector<Card> Cards;
    int Gold = 0;
    int OrbInfoId = 0; // what it is shown as; 0 for nothing
};

// Whose reward a fixed cube is in the clan war. The registry works it out from the reward mails.
struct FixedCubeClanWarRewardInfo {
    int ArenaLevel = 0;
    int ClanWarTier = 0;
};

}
