#pragma once

#include "collection/levelup/LevelUpMotion.h"

namespace Social {

// Plays the level-up of a war card. Its bar reads the price, and does not count.
class ClanWarLevelUpMotion final : public UI2::LevelUpMotion {
protected:
    std::string CountText(int /* count */, int need) const override { return std::to_string(need); }
};

}
