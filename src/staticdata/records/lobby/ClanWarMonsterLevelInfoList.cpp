/*
 * Turns five lists of levels and costs into two lookup maps and answers from those. PostProcess
 * has to run after the lists are filled and before either getter is called; until then the maps
 * are empty and a lookup throws. Later changes to the lists do not show until it runs again.
 */
#include "staticdata/records/lobby/ClanWarMonsterLevelInfoList.h"

#include "engine/reflect/Describe.h"
#include "staticdata/tables/TableErrors.h"

#include <fmt/format.h>

using namespace Common::StaticData::Clan;

DESCRIBE_RECORD(ClanWarMonsterLevelInfo, (), (Level, NeedPoint))
DESCRIBE_RECORD(ClanWarMonsterLevelInfoList, (), (Common, Rare, Epic, Legendary, SummonerSkill))

namespace Common::StaticData::Clan {

using NotFound = StaticInfo::StaticInfoNotFoundException<ClanWarMonsterLevelInfo>;

void ClanWarMonsterLevelInfoList::PostProcess() {
    using Types::MonsterGrade;
    // Cleared first, since a second run would otherwise meet its own earlier entries and report
    // them as duplicates.
    _monsterNeedPointByLevel.clear();
    _summonerSkillNeedPointByLevel.clear();
    // Tags each list with its grade, so Rare level 5 and Epic level 5 get separate keys and only a
    // level repeated within one list throws. The first entry spells out std::pair so that the type
    // of the others can be deduced.
    for (const auto& [grade, rows] : {std::pair{MonsterGrade::Common, &Common},
                                      {MonsterGrade::Rare, &Rare},
                                      {MonsterGrade::Epic, &Epic},
                                      {MonsterGrade::Legendary, &Legendary}})
        for (const ClanWarMonsterLevelInfo& row : *rows)
            if (!_monsterNeedPointByLevel.emplace(std::pair{grade, row.Level}, row.NeedPoint).second)
                throw Engine::DuplicateKeyError(
                    fmt::format("The clan war has {} level {} twice", Engine::EnumName(grade), row.Level));
    for (const ClanWarMonsterLevelInfo& row : SummonerSkill)
        if (!_summonerSkillNeedPointByLevel.emplace(row.Level, row.NeedPoint).second)
            throw Engine::DuplicateKeyError(
                fmt::format("The clan war has summoner skill level {} twice", row.Level));
}

int ClanWarMonsterLevelInfoList::GetMonsterNeedPoint(Types::MonsterGrade grade, int level) const {
    const auto found = _monsterNeedPointByLevel.find({grade, level});
    // Throws instead of returning 0, which would pass for a level that costs nothing.
    if (found == _monsterNeedPointByLevel.end())
        throw NotFound(fmt::format("MonsterGrade : {0}, Level : {1}", Engine::EnumName(grade), level));
    return found->second;
}

int ClanWarMonsterLevelInfoList::GetSummonerSkillNeedPoint(int level) const {
    const auto found = _summonerSkillNeedPointByLevel.find(level);
    if (found == _summonerSkillNeedPointByLevel.end())
        throw NotFound(fmt::format("SummonerLevel : {0}", level));
    return found->second;
}

}
