/*
 * Works out, from the player's war and the static tables, which war cards there are, what they
 * cost and what may be done with them. The id alone tells a card's kind; LevelCardOf and
 * DeckCardOf lead from a summoner to its skill and back, since the level is kept with the skill.
 * Describe turns an id, a level and the bought flag into the finished card. Cards are built anew
 * on each call, so they show the points and levels of that moment.
 */
#include "lobby/social/war/deck/ClanWarCardPool.h"

#include "collection/cards/CardLevels.h"
#include "lobby/social/war/ClanWarRules.h"
#include "online/player/MyClanWarInfo.h"
#include "online/service/models/ClanWarModels.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/records/lobby/ClanWarInfo.h"
#include "staticdata/records/lobby/ClanWarMonsterLevelInfoList.h"
#include "staticdata/tables/StaticInfoManager.h"

#include <algorithm>
#include <set>

namespace Social {

using Common::StaticInfo::StaticInfoManager;
using Lobby::MyClanWarInfo;
using UI2::Lobby::Deck::ElementType;

namespace {

const StaticInfoManager& Tables() {
    return StaticInfoManager::Instance();
}

// The service, or a preset, may name a card that these tables lack.
bool IsKnown(int id) {
    return ClanWarCardPool::GetElementType(id) == ElementType::Skill ? Tables().SkillInfos().Exist(id)
                                                                     : Tables().ActorInfos().Exist(id);
}

bool IsEmptySlot(int id) {
    return id == Tables().GameLogicInfo()->Numerics->EmptySlotSkillId;
}

// Needs Id and ElementType set already. A monster keeps the UsingCost of -1, by which UseMana
// tells it apart; a summoner takes mana and flags from its skill, but the arena from its own
// record.
void ReadTables(ClanWarCardData& card) {
    const auto read = [&](const auto& record) {
        card.IsHide = record->IsHide;
        card.IsUsable = record->IsUsable;
        card.MinimumArena = record->MinimumArena;
    };
    if (card.ElementType == ElementType::Monster)
        return read(Tables().ActorInfos()[card.Id]);
    const auto skill = Tables().SkillInfos()[ClanWarCardPool::LevelCardOf(card.Id)];
    read(skill);
    card.UsingCost = skill->UsingCost;
    if (card.ElementType == ElementType::Summoner)
        card.MinimumArena = Tables().ActorInfos()[card.Id]->MinimumArena;
}

ClanWarCardData Describe(int id, std::optional<int> level, bool isBought) {
    const MyClanWarInfo& war = MyClanWarInfo::Instance();
    ClanWarCardData card;
    card.Id = id;
    card.Level = UI2::CardLevels::Nearest(id, level.value_or(0));
    card.ElementType = ClanWarCardPool::GetElementType(id);
    card.Grade = Tables().GetCardGrade(id);
    card.IsEmpty = IsEmptySlot(id);
    ReadTables(card);

    const bool isMax = card.Level == Tables().LevelUpInfoGetMaxLevel(id);
    const int remain = war.GetCurrentRemainDeckPoint();
    // No price is looked up at the top level, as there is no next level to pay for. A monster
    // bought at level 3, with a price of 60 and 80 points left, can be upgraded, provided that
    // PrivateCDP is not 0.
    const int need = isMax ? 0 : ClanWarCardPool::GetNeedPoint(id, card.Level, isBought);
    card.IsBought = isBought;
    card.CanUse = card.ElementType != ElementType::Summoner || UI2::CardLevels::CanUseSummonerSkill();
    const bool maySpend = remain >= need && war.MyInfo && war.MyInfo->PrivateCDP != 0;
    card.CanBuy = !isBought && maySpend;
    card.CanUpgrade = isBought && !isMax && card.CanUse && maySpend;
    // Filled by position, so the order must follow the fields of ClanWarGaugeData.
    card.GaugeData = {card.CanUpgrade, isMax, remain, need, card.Level, isBought};
    return card;
}

// All but summoners, their skills and the empty slot.
bool IsCollected(int id) {
    return IsKnown(id) && ClanWarCardPool::GetElementType(id) != ElementType::Summoner &&
           ClanWarCardPool::DeckCardOf(id) == id && !IsEmptySlot(id);
}

bool Holds(const std::vector<int>& ids, int id) {
    return std::ranges::find(ids, id) != ids.end();
}

}

ElementType ClanWarCardPool::GetElementType(int id) {
    // At the limits, 99 is a summoner, 100 and 10000 are monsters, and 10001 is a skill.
    return id < 100 ? ElementType::Summoner : id <= 10000 ? ElementType::Monster : ElementType::Skill;
}

int ClanWarCardPool::LevelCardOf(int id) {
    return GetElementType(id) == ElementType::Summoner && IsKnown(id)
               ? Tables().ActorInfos()[id]->SummonerSkillId
               : id;
}

int ClanWarCardPool::DeckCardOf(int id) {
    // 0 stands for a skill without an owner, for an unknown id and for a card that is no skill;
    // these come back unchanged.
    const int owner =
        GetElementType(id) == ElementType::Skill && IsKnown(id) ? Tables().SkillInfos()[id]->OwnerActorId : 0;
    return owner != 0 ? owner : id;
}

std::optional<int> ClanWarCardPool::BoughtLevel(int id) {
    for (const auto& card : MyClanWarInfo::Instance().Monsters)
        if (card->NumMonsterId == id)
            return card->NumMonsterLevel;
    return std::nullopt;
}

bool ClanWarCardPool::IsInDeck(int id) {
    const auto& deck = MyClanWarInfo::Instance().Deck;
    return deck && std::ranges::any_of(deck->SlotData, [id](const auto& slot) { return slot.second == id; });
}

ClanWarCardData ClanWarCardPool::CreateData(int id) {
    return Describe(id, BoughtLevel(id), BoughtLevel(id).has_value());
}

std::vector<ClanWarCardData> ClanWarCardPool::GetAllMonstersAndSkills() {
    std::vector<ClanWarCardData> pool;
    const auto add = [&](int id, std::optional<int> level, bool isBought) {
        // Bought cards are added first, so a card that an unlock step names as well stays in the
        // pool as bought.
        if (IsKnown(id) && DeckCardOf(id) == id &&
            std::ranges::find(pool, id, &ClanWarCardData::Id) == pool.end())
            pool.push_back(Describe(id, level, isBought));
    };
    const MyClanWarInfo& war = MyClanWarInfo::Instance();
    for (const auto& card : war.Monsters)
        add(card->NumMonsterId, BoughtLevel(LevelCardOf(card->NumMonsterId)), true);
    // The first step belongs to deck level 2: at deck level 3 the first two steps count, and the
    // third, for level 4, does not.
    for (int level = 2; const auto& step : ClanWarRules::UnlockSteps())
        if (level++ <= war.GetDeckLevel())
            for (const int id : step.MonsterIds)
                add(id, std::nullopt, false);
    return pool;
}

// Buying costs what the level below the lowest would.
int ClanWarCardPool::GetNeedPoint(int id, int level, bool isBought) {
    const auto prices = Tables().GetClanWarMonsterLevelInfoList();
    // Buying a card at level 1 reads row 0, while going from level 3 to 4 reads row 3.
    const int row = isBought ? level : level - 1;
    return GetElementType(DeckCardOf(id)) == ElementType::Summoner
               ? prices->GetSummonerSkillNeedPoint(row)
               : prices->GetMonsterNeedPoint(Tables().GetCardGrade(id), row);
}

int ClanWarCardPool::GetNextPresetLevel() {
    // The count must rise on each step, even one without cards, so the increment stands first in
    // the condition. At deck level 3 the first candidate is 4.
    for (int level = 1; const auto& step : ClanWarRules::UnlockSteps())
        if (++level > MyClanWarInfo::Instance().GetDeckLevel() && !step.MonsterIds.empty())
            return level;
    return -1;
}

int ClanWarCardPool::GetTotalPresetCardCount(ElementType type) {
    // A set, because a step may name a starting card again. Starting cards 101 and 102 and a step
    // with 102 and 10001 give two monsters and one skill, if IsCollected accepts them; summoners
    // give 0, as it leaves them out.
    std::set<int> ids;
    for (const auto& slot : Tables().GetClanWar()->DefaultDeckInfo)
        ids.insert(slot.MonsterId);
    for (const auto& step : ClanWarRules::UnlockSteps())
        ids.insert(step.MonsterIds.begin(), step.MonsterIds.end());
    return static_cast<int>(
        std::ranges::count_if(ids, [type](int id) { return IsCollected(id) && GetElementType(id) == type; }));
}

ClanWarCardPool::Unlocks ClanWarCardPool::DivideCards() {
    Unlocks cards;
    const auto add = [](std::vector<int>& ids, int id) {
        if (IsCollected(id) && !Holds(ids, id))
            ids.push_back(id);
    };
    for (const auto& slot : Tables().GetClanWar()->DefaultDeckInfo)
        add(cards.Unlocked, slot.MonsterId);
    const auto& points = MyClanWarInfo::Instance().PointInfo;
    // Public points equal to UnlockPoint already unlock the step; without PointInfo they count as
    // 0.
    for (const auto& step : ClanWarRules::UnlockSteps())
        for (const int id : step.MonsterIds)
            add((points ? points->PublicCDP : 0) < step.UnlockPoint ? cards.Locked : cards.Unlocked, id);

    // Runs last, as it locks what the passes above have not unlocked. Hidden or unusable records
    // are skipped in this pass alone.
    const auto addTheRest = [&](const auto& table) {
        for (const auto& record : table.GetList())
            if (!record->IsHide && record->IsUsable && !Holds(cards.Unlocked, record->Id))
                add(cards.Locked, record->Id);
    };
    addTheRest(Tables().ActorInfos());
    addTheRest(Tables().SkillInfos());
    return cards;
}

}
