/*
 * Describes the levels of equalised matches to reflection and works out the level at which a
 * player or card takes part. Both getters choose a standard, the player's or that of the card's
 * grade, and leave the rest to Calibrate.
 */
#include "staticdata/records/lobby/LevelCalibrateInfo.h"

#include "engine/reflect/Describe.h"
#include "staticdata/records/FindRow.h"

#include <algorithm>

using namespace Common::StaticData;

DESCRIBE_RECORD(LevelCalibrateInfo::CardLevelInfo, (), (Grade, Level))
DESCRIBE_RECORD(LevelCalibrateInfo, (), (ArenaPoint, PlayerLevel, CardLevels),
                Element("CardLevels", "CardLevel"))

namespace Common::StaticData {
namespace {

int Calibrate(Types::LevelCalibrate type, int level, int standard) {
    using enum Types::LevelCalibrate;
    // With a standard of 9, Full turns both 12 and 5 into 9, while Semi turns 12 into 9 but keeps
    // 5; any other type keeps the level.
    return type == Full ? standard : type == Semi ? std::min(level, standard) : level;
}

}

int LevelCalibrateInfo::GetPlayerLevel(Types::LevelCalibrate type, int level) const {
    return Calibrate(type, level, PlayerLevel);
}

int LevelCalibrateInfo::GetCardLevel(Types::LevelCalibrate type, Types::MonsterGrade monsterGrade,
                                     int level) const {
    const CardLevelInfo* row = FindRow(CardLevels, &CardLevelInfo::Grade, monsterGrade);
    // A grade without a row keeps the card's own level, even under Full.
    return row != nullptr ? Calibrate(type, level, row->Level) : level;
}

}
