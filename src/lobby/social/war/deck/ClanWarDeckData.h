#pragma once

#include "lobby/social/war/deck/ClanWarCardData.h"

#include <map>
#include <vector>

namespace Social {

// All that the editor of the war deck shows, as of one moment.
struct ClanWarDeckData {
    static ClanWarDeckData OfNow();
    // Null for a card that is not in the pool.
    const ClanWarCardData* Find(int id) const;

    std::vector<ClanWarCardData> AllMonstersAndSkills;
    std::map<int, int> SlotData;
    int TotalPresetMonsterCount = 0;
    int TotalPresetSkillCount = 0;
    int NextLevel = -1;            // that unlocks cards
    bool EnableDetailInfo = false; // there is one, and time to reach it

    int DeckLevel = 0;
    int TotalPoint = 0;
    int CurrentPoint = 0;
    int ConsumedPoint = 0;
};

}
