/*
 * Describes the level-up cost tables to reflection and answers questions about them. Each query
 * picks the list of its grade through RowsOf and takes a row to mean the step from its Level to
 * the next. The lowest and highest levels come from the ends of that list, so the rows must be in
 * ascending order.
 */
#include "staticdata/records/lobby/LevelUpInfoList.h"

#include "engine/reflect/Describe.h"
#include "staticdata/records/FindRow.h"
#include "staticdata/tables/TableErrors.h"

#include <fmt/format.h>

using namespace Common::StaticData;

DESCRIBE_RECORD(LevelUpInfo, (), (Level, Gold, MonsterCount, Exp))
DESCRIBE_RECORD(LevelUpInfoList, (), (Common, Rare, Epic, Legendary))
DESCRIBE_RECORD(SummonerSkillLevelUpInfo, (), (Level, NeedGold, PutGold))

namespace Common::StaticData {

using Types::MonsterGrade;

const LevelUpInfo& LevelUpInfoList::Retrieve(MonsterGrade grade, int level) const {
    if (const LevelUpInfo* row = FindRow(RowsOf(grade), &LevelUpInfo::Level, level))
        return *row;
    // The result is a reference, so a missing row can't be reported as null. The top level has no
    // row of its own and ends up here too.
    throw StaticInfo::StaticInfoNotFoundException<LevelUpInfo>(
        fmt::format("MonsterGrade : {0}, Level : {1}", Engine::EnumName(grade), level));
}

int LevelUpInfoList::GetMinLevel(MonsterGrade grade) const {
    return RowsOf(grade).empty() ? 0 : RowsOf(grade).front().Level;
}

int LevelUpInfoList::GetMaxLevel(MonsterGrade grade) const {
    // The last row leads up from its level, hence the one more: if it is for level 12, the top is
    // 13.
    return RowsOf(grade).empty() ? 0 : static_cast<int>(RowsOf(grade).back().Level + int64_t{1});
}

int LevelUpInfoList::GetMaxCount(MonsterGrade grade) const {
    // No level exceeds INT32_MAX, so every row of the grade is counted.
    return GetNeedCountByLevel(grade, INT32_MAX);
}

int LevelUpInfoList::GetNeedCountByLevel(MonsterGrade grade, int level) const {
    // The row of `level` itself is included: with counts of 2, 4 and 10 for levels 1 to 3, level 2
    // gives 6 and level 3 gives 16.
    int64_t count = 0;
    for (const LevelUpInfo& row : RowsOf(grade))
        if (row.Level <= level)
            count += row.MonsterCount;
    return static_cast<int>(count);
}

const std::vector<LevelUpInfo>& LevelUpInfoList::RowsOf(MonsterGrade grade) const {
    // Static because a reference to it is returned, which must outlive the call.
    static const std::vector<LevelUpInfo> none;
    switch (grade) {
    case MonsterGrade::Common:
        return Common;
    case MonsterGrade::Rare:
        return Rare;
    case MonsterGrade::Epic:
        return Epic;
    case MonsterGrade::Legendary:
        return Legendary;
    default:
        return none;
    }
}

}
