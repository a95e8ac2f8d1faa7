/*
 * Answers what an unlock preset gives at a number of points: the step reached, the summoner's
 * added hit points and action level, and the monsters that are open. PostProcess groups Items by
 * preset and indexes the monsters, so it must run before the queries. Steps keep their order from
 * Items, and some queries count on UnlockPoint rising along it. Queries that use StepsOf throw for
 * an unknown preset; the others do not.
 */
#include "staticdata/records/lobby/ClanWarUnlockPresetListInfo.h"

#include "engine/reflect/Describe.h"

#include <fmt/format.h>

using namespace Common::StaticData::Clan;

DESCRIBE_RECORD(ClanWarUnlockPresetInfo, (),
                (Id, UnlockPoint, AdditionalSummonerHP, SummonerActionLevel, MonsterIds))
DESCRIBE_RECORD(ClanWarUnlockPresetListInfo, (), (Items))

namespace Common::StaticData::Clan {

void ClanWarUnlockPresetListInfo::PostProcess() {
    // Without clearing, a second run would double the steps and report the monsters as duplicates.
    _unlockInfoList.clear();
    _monsterUnlockPoint.clear();
    for (const ClanWarUnlockPresetInfo& step : Items) {
        // Stores a copy, so the pointers that queries return lead into this map, not into Items,
        // and must not be kept across another PostProcess.
        _unlockInfoList[step.Id].push_back(step);
        for (const int monsterId : step.MonsterIds)
            if (!_monsterUnlockPoint.emplace(std::pair{step.Id, monsterId}, step.UnlockPoint).second)
                throw Engine::DuplicateKeyError(
                    fmt::format("Unlock preset {} names monster {} twice", step.Id, monsterId));
    }
}

// Takes the last reached step in list order, which is the highest only while UnlockPoint rises.
// Steps at 10, 20 and 30 give the one at 20 for 25 points, and null for 5.
const ClanWarUnlockPresetInfo* ClanWarUnlockPresetListInfo::GetUnlockInfo(int unlockId, int point) const {
    const ClanWarUnlockPresetInfo* last = nullptr;
    for (const ClanWarUnlockPresetInfo& step : StepsOf(unlockId))
        if (step.UnlockPoint <= point)
            last = &step;
    return last;
}

int ClanWarUnlockPresetListInfo::TotalSummonerHp(int unlockId, int point) const {
    int64_t hp = 0;
    // Visits each step without a break, so the sum does not depend on their order.
    for (const ClanWarUnlockPresetInfo& step : StepsOf(unlockId))
        if (step.UnlockPoint <= point)
            hp += step.AdditionalSummonerHP;
    return static_cast<int>(hp);
}

int ClanWarUnlockPresetListInfo::GetSummonerActionLevel(int unlockId, int point) const {
    int level = 1;
    for (const ClanWarUnlockPresetInfo& step : StepsOf(unlockId)) {
        if (step.UnlockPoint > point)
            break;
        // A 0 leaves the level as it was: steps at 10, 20 and 30 points with levels 2, 0 and 3
        // give 2 at 25 points.
        if (step.SummonerActionLevel != 0)
            level = step.SummonerActionLevel;
    }
    return level;
}

auto ClanWarUnlockPresetListInfo::GetUnlockInfoList(int unlockId) const -> const Steps* {
    const auto found = _unlockInfoList.find(unlockId);
    return found != _unlockInfoList.end() ? &found->second : nullptr;
}

bool ClanWarUnlockPresetListInfo::IsUnlock(int unlockId, int monsterId, int point) const {
    const auto found = _monsterUnlockPoint.find({unlockId, monsterId});
    // A monster that no step names counts as unlocked from the start, and so does any monster of
    // an unknown preset.
    return found == _monsterUnlockPoint.end() || point >= found->second;
}

int ClanWarUnlockPresetListInfo::SummonerActionLevelToTotalSummonerHp(int summonerActionLevel) const {
    if (Items.empty())
        return 0;
    int64_t hp = 0;
    for (const ClanWarUnlockPresetInfo& step : StepsOf(Items.front().Id)) {
        if (step.Id == 1 && step.SummonerActionLevel <= summonerActionLevel)
            hp += step.AdditionalSummonerHP;
        if (step.SummonerActionLevel == summonerActionLevel)
            break;
    }
    return static_cast<int>(hp);
}

int ClanWarUnlockPresetListInfo::GetLevel(int unlockId, int point) const {
    // Level 1 is the state before the first step, and each reached step adds one: 25 points with
    // steps at 10, 20 and 30 give 3. An unknown preset stays at 1.
    int level = 1;
    if (const Steps* steps = GetUnlockInfoList(unlockId))
        for (const ClanWarUnlockPresetInfo& step : *steps)
            level += step.UnlockPoint <= point;
    return level;
}

const ClanWarUnlockPresetInfo* ClanWarUnlockPresetListInfo::GetInfoByLevel(int unlockId, int level) const {
    const Steps* steps = GetUnlockInfoList(unlockId);
    // Level 1 has no step, so level 2 is entry 0. With three steps, levels 2 to 4 give entries 0
    // to 2 and other levels give null.
    if (steps == nullptr || level < 2 || level - 2 >= std::ssize(*steps))
        return nullptr;
    return &(*steps)[static_cast<size_t>(level - 2)];
}

// For queries that need the preset to exist; GetUnlockInfoList answers null instead of throwing.
auto ClanWarUnlockPresetListInfo::StepsOf(int unlockId) const -> const Steps& {
    if (const Steps* steps = GetUnlockInfoList(unlockId))
        return *steps;
    throw Engine::KeyNotFoundError(fmt::format("There is no unlock preset {}", unlockId));
}

}
