#pragma once

#include "foundation/shared/Types.h"

#include <vector>

namespace Common::StaticData {

// The levels of matches in which all play as equals. Full sets a level to these, Semi caps it at them.
struct LevelCalibrateInfo {
    struct CardLevelInfo {
        Types::MonsterGrade Grade = Types::MonsterGrade::Common;
        int Level = 0;
    };

    int GetPlayerLevel(Types::LevelCalibrate type, int level) const;
    int GetCardLevel(Types::LevelCalibrate type, Types::MonsterGrade monsterGrade, int level) const;

    int ArenaPoint = 0;
    int PlayerLevel = 0;
    std::vector<CardLevelInfo> CardLevels;
};

}
