/*
 * Takes a snapshot of the player's war deck: pool, slots, totals and points are gathered in one go
 * and do not follow later changes.
 */
#include "lobby/social/war/deck/ClanWarDeckData.h"

#include "lobby/social/war/deck/ClanWarCardPool.h"
#include "online/player/MyClanWarInfo.h"
#include "online/service/models/ClanWarModels.h"

#include <algorithm>

namespace Social {

using UI2::Lobby::Deck::ElementType;

ClanWarDeckData ClanWarDeckData::OfNow() {
    const auto& war = Lobby::MyClanWarInfo::Instance();
    ClanWarDeckData data;
    data.AllMonstersAndSkills = ClanWarCardPool::GetAllMonstersAndSkills();
    if (war.Deck)
        data.SlotData = war.Deck->SlotData;
    data.TotalPresetMonsterCount = ClanWarCardPool::GetTotalPresetCardCount(ElementType::Monster);
    data.TotalPresetSkillCount = ClanWarCardPool::GetTotalPresetCardCount(ElementType::Skill);
    data.NextLevel = ClanWarCardPool::GetNextPresetLevel();
    // NextLevel is -1 when no later level unlocks cards, which turns the details off; it has to be
    // set before this.
    data.EnableDetailInfo = data.NextLevel > 0 && war.IsInPrepareTime();
    data.DeckLevel = war.GetDeckLevel();
    data.TotalPoint = war.GetDeckPoint();
    data.CurrentPoint = war.GetCurrentRemainDeckPoint();
    data.ConsumedPoint = war.MyInfo ? war.MyInfo->ConsumeCDP : 0;
    return data;
}

// The pointer leads into AllMonstersAndSkills, so it holds until that list changes or the data
// goes; null means that the pool lacks the card.
const ClanWarCardData* ClanWarDeckData::Find(int id) const {
    const auto found = std::ranges::find(AllMonstersAndSkills, id, &ClanWarCardData::Id);
    return found != AllMonstersAndSkills.end() ? &*found : nullptr;
}

}
