#pragma once

#include "foundation/shared/Types.h"
#include "staticdata/tables/RecordContract.h"

#include <map>
#include <vector>

namespace Common::StaticData::Clan {

struct ClanWarMonsterLevelInfo {
    int Level = 0;
    int NeedPoint = 0;
};

// The deck points that levelling a card costs in the clan war.
struct ClanWarMonsterLevelInfoList : IPostProcess {
    void PostProcess() override;

    // Both throw StaticInfoNotFoundException for a level that is not listed.
    int GetMonsterNeedPoint(Types::MonsterGrade grade, int level) const;
    int GetSummonerSkillNeedPoint(int level) const;

    std::vector<ClanWarMonsterLevelInfo> Common;
    std::vector<ClanWarMonsterLevelInfo> Rare;
    std::vector<ClanWarMonsterLevelInfo> Epic;
    std::vector<ClanWarMonsterLevelInfo> Legendary;
    std::vector<ClanWarMonsterLevelInfo> SummonerSkill;

private:
    std::map<int, int> _summonerSkillNeedPointByLevel;
    std::map<std::pair<Types::MonsterGrade, int>, int> _monsterNeedPointByLevel;
};

}
