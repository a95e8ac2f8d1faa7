#pragma once

#include "foundation/shared/Types.h"
#include "staticdata/tables/RecordContract.h"

#include <vector>

namespace Common::StaticData {

struct LevelUpInfo {
    int Level = 0; // from which it goes up
    int Gold = 0;
    int MonsterCount = 0; // copies of the card
    int Exp = 0;          // that the account gains
};

// What levelling a card costs, lowest level first. Any other grade has no levels.
struct LevelUpInfoList {
    // StaticInfoNotFoundException for a level that is not listed.
    const LevelUpInfo& Retrieve(Types::MonsterGrade grade, int level) const;
    int GetMinLevel(Types::MonsterGrade grade) const;
    int GetMaxLevel(Types::MonsterGrade grade) const;
    // The copies that it takes to the top, and to leave `level` behind.
    int GetMaxCount(Types::MonsterGrade grade) const;
    int GetNeedCountByLevel(Types::MonsterGrade grade, int level) const;

    std::vector<LevelUpInfo> Common;
    std::vector<LevelUpInfo> Rare;
    std::vector<LevelUpInfo> Epic;
    std::vector<LevelUpInfo> Legendary;

private:
    const std::vector<LevelUpInfo>& RowsOf(Types::MonsterGrade grade) const;
};

struct SummonerSkillLevelUpInfo : IStaticData<int> {
    const int& Key() const override { return Level; }

    int Level = 0;
    int NeedGold = 0;
    int PutGold = 0;
};

}
