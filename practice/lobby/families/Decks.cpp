/*
 * Serves the requests on a player's decks and on the levels of their cards. Deck edits are applied
 * to the chosen deck and then judged as a whole by RequireLegal, which the clan war decks use as
 * well. Cards rise in one of two ways: LevelUpCard spends copies and gold, while the skill of a
 * summoner collects gold over several payments. Both build their reply with Levelled, which also
 * credits clan war points for a level gained.
 */
#include "practice/lobby/families/Families.h"
#include "practice/lobby/world/Catalogue.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/records/lobby/LevelUpInfoList.h"
#include "staticdata/records/lobby/ProgressKey.h"

#include <set>

namespace Practice::Service {

using namespace Lobby;
using enum LobbyErrors;
using Common::Types::PellixType;
namespace ProgressKey = Common::Constants::ProgressKey;

namespace {

Slots& DeckOf(Call& call) {
    // Decks are numbered from 1 in requests but stored from 0.
    Require(call.Id >= 1 && call.Id <= std::ssize(call.Me.Decks), InvalidBounds);
    return call.Me.Decks[call.Id - 1];
}

UpdateDeckModel UpdateDeck(Call& call) {
    Slots& deck = DeckOf(call);
    deck[call.Body.SlotIndex] = call.Body.MonsterId;
    Decks::RequireLegal(call, deck, call.Me.Cards);
    return {.DeckNo = int(call.Id), .WaitResponse = call.Body.WaitResponse};
}

UpdateAllDeckModel UpdateAll(Call& call) {
    Slots& deck = DeckOf(call) = {};
    // Cards take consecutive slots in the order sent, so too few or too many fail the size check
    // below.
    for (int slot = Deck::StartSlot; const int card : call.Body.Cards)
        deck[slot++] = card;
    Decks::RequireLegal(call, deck, call.Me.Cards);
    return {};
}

DefaultResponseModel SwapDeck(Call& call) {
    Slots& deck = DeckOf(call);
    std::swap(deck[call.Body.Slot1], deck[call.Body.Slot2]);
    Decks::RequireLegal(call, deck, call.Me.Cards);
    return {};
}

DefaultResponseModel Choose(Call& call) {
    // Checked before the switch, so an illegal deck never becomes the one in use.
    Decks::RequireLegal(call, DeckOf(call), call.Me.Cards);
    call.Me.UsingDeck = int(call.Id);
    return {};
}

MonsterLevelUpResponse Levelled(Call& call, const MonsterPellixModel& card, bool isLevelUp) {
    return {.MonsterId = card.Id,
            .MonsterCount = card.Count,
            .MonsterLevel = card.Level,
            .IsLevelUp = isLevelUp,
            .NumericPlayerInfo = call.Wallet(),
            .ProgressChanges = call.Counted,
            .PrivateCDP = isLevelUp ? ClanWar::EarnOwnPoints(call, card.Level) : 0};
}

MonsterLevelUpResponse LevelUpCard(Call& call) {
    const int id = int(call.Id);
    const PellixType kind = call.Data.GetPellixType(id);
    // Summoners and their skills are turned away here; the skill rises through
    // PutGoldIntoSummonerSkill.
    Require(call.Me.Cards.contains(id) && kind != PellixType::Summoner && !Decks::IsSummonerSkill(call, id),
            NoRecord);
    MonsterPellixModel& card = call.Me.Cards[id];
    Require(card.Level < call.Data.LevelUpInfoGetMaxLevel(id), ExceededMaxLimit);
    // The step is read at the current level, before it is raised. Copies beyond the need are kept:
    // 12 with a need of 10 leaves 2.
    const auto step = call.Data.LevelUpInfo(call.Data.GetCardGrade(id), card.Level);
    Require(card.Count >= step.MonsterCount, NotEnoughMonster);
    call.PayGold(step.Gold, call.Body.IsUseJewel);
    card.Count -= step.MonsterCount;
    ++card.Level;
    call.Grant({.Exp = step.Exp});
    call.Count(kind == PellixType::Skill ? ProgressKey::UpgradeSkill : ProgressKey::UpgradeMonster);
    return Levelled(call, card, true);
}

// Its count is the gold that was put into the level so far.
MonsterLevelUpResponse PutGoldIntoSummonerSkill(Call& call) {
    const int id = int(call.Id);
    Require(Decks::IsSummonerSkill(call, id) &&
                call.Me.Cards.contains(call.Data.SkillInfos()[id]->OwnerActorId),
            NoRecord);
    // The first payment creates the skill's entry at level 1, provided the summoner is owned.
    MonsterPellixModel& skill = call.Me.Cards.try_emplace(id, id, 1).first->second;
    Require(call.Data.SummonerSkillLevelUpInfos().Exist(skill.Level), ExceededMaxLimit);
    const auto step = call.Data.SummonerSkillLevelUpInfos()[skill.Level];
    call.PayGold(step->PutGold, call.Body.IsUseJewel);
    skill.Count += step->PutGold;
    // With payments of 100 and a need of 250, the count goes 100, 200, 300 and the third payment
    // raises the level. The new entry starts its count afresh, so the extra 50 is not carried
    // over.
    const bool isLevelUp = skill.Count >= step->NeedGold;
    if (isLevelUp) {
        skill = {id, skill.Level + 1};
        call.Count(ProgressKey::UpgradeSkill);
    }
    return Levelled(call, skill, isLevelUp);
}

}

bool Decks::IsSummonerSkill(const Ledger& books, int id) {
    // The id may belong to a card that is no skill at all, so its existence is checked before the
    // row is read.
    return books.Data.SkillInfos().Exist(id) && books.Data.SkillInfos()[id]->OwnerActorId != 0;
}

void Decks::RequireLegal(const Ledger& books, const Slots& deck, const OwnedCards& owned) {
    // Catches missing slots as well as extra ones that an edit with an unknown slot number has
    // added.
    Require(deck.size() == Deck::MaxSlot, InvalidBounds);
    std::set<int> seen;
    for (const auto& [slot, card] : deck) {
        Require(books.Data.GetPellixType(card) == Catalogue::KindOfSlot(slot) &&
                    !IsSummonerSkill(books, card),
                InvalidRequest);
        // The filler for an empty slot may repeat and need not be owned, but it has passed the
        // kind check above, so it fits only where its kind belongs.
        if (card == books.Logic().Numerics->EmptySlotSkillId)
            continue;
        Require(owned.contains(card), NoRecord);
        Require(seen.insert(card).second, DuplicatedValue);
    }
}

Routes Decks::Paths() {
    return {
        Serve<&UpdateDeck>(Path::UpdateDeck),
        Serve<&UpdateAll>(Path::UpdateAllDeck),
        Serve<&SwapDeck>(Path::SwapDeck),
        Serve<&Choose>(Path::UpdateCurrentDeck),
        Serve<&LevelUpCard>(Path::MonsterLevelUp),
        Serve<&PutGoldIntoSummonerSkill>(Path::SummonerSkillLevelUp),
        Serve<&Acknowledge>(Path::DeleteDeck),
    };
}

}
