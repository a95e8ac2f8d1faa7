#pragma once

#include <string>

namespace Social {

// The filters of a detailed search.
struct ClanDetailInfo {
    std::string region;
    int totalELO = 0;    // the fewest trophies
    bool vacancy = true; // only clans with a free place
    bool join = true;    // only those that the player's Elo is enough for
};

}
