#pragma once

#include "staticdata/tables/RecordContract.h"

#include <map>
#include <vector>

namespace Common::StaticData::Clan {

// One step of a preset: the entries that share an id are its steps, in the order of the file.
struct ClanWarUnlockPresetInfo {
    int Id = 0;
    int UnlockPoint = 0;
    int AdditionalSummonerHP = 0;
    int SummonerActionLevel = 0; // 0 leaves it as it is
    std::vector<int> MonsterIds;
};

// What the points that a clan has gathered unlock. The steps that it hands out live as long as it does.
struct ClanWarUnlockPresetListInfo : IPostProcess {
    using Steps = std::vector<ClanWarUnlockPresetInfo>;

    void PostProcess() override;

    // These three throw KeyNotFoundError for an unknown preset.
    const ClanWarUnlockPresetInfo* GetUnlockInfo(int unlockId, int point) const; // the last reached, or null
    int TotalSummonerHp(int unlockId, int point) const;
    int GetSummonerActionLevel(int unlockId, int point) const;

    // Null for an unknown preset.
    const Steps* GetUnlockInfoList(int unlockId) const;
    // A monster that no step names is never locked.
    bool IsUnlock(int unlockId, int monsterId, int point) const;
    int SummonerActionLevelToTotalSummonerHp(int summonerActionLevel) const;
    // Level 1 is before the first step, level 2 is the first step.
    int GetLevel(int unlockId, int point) const;
    const ClanWarUnlockPresetInfo* GetInfoByLevel(int unlockId, int level) const;

    std::vector<ClanWarUnlockPresetInfo> Items;

private:
    const Steps& StepsOf(int unlockId) const;

    std::map<std::pair<int, int>, int> _monsterUnlockPoint; // by preset and monster
    std::map<int, Steps> _unlockInfoList;
};

}
