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
    Require(call.Id >= 1 && call.Id <= std::ssize(call.Me.Decks), InvalidBounds);
    return call.Me.Decks[call.Id - 1];
}

bool IsSummonerSkill(const Call& call, int id) {
    return call.Data.SkillInfos().Exist(id) && call.Data.SkillInfos()[id]->OwnerActorId != 0;
}

void RequireLegal(const Call& call, const Slots& deck) {
    Require(deck.size() == Deck::MaxSlot, InvalidBounds);
    std::set<int> seen;
    for (const auto& [slot, card] : deck) {
        Require(call.Data.GetPellixType(card) == Catalogue::KindOfSlot(slot) && !IsSummonerSkill(call, card),
                InvalidRequest);
        if (card == call.Logic().Numerics->EmptySlotSkillId)
            continue;
        Require(call.Me.Cards.contains(card), NoRecord);
        Require(seen.insert(card).second, DuplicatedValue);
    }
}

UpdateDeckModel Update(Call& call) {
    Slots& deck = DeckOf(call);
    deck[call.Body.SlotIndex] = call.Body.MonsterId;
    RequireLegal(call, deck);
    return {.DeckNo = int(call.Id), .WaitResponse = call.Body.WaitResponse};
}

UpdateAllDeckModel UpdateAll(Call& call) {
    Slots& deck = DeckOf(call) = {};
    for (int slot = Deck::StartSlot; const int card : call.Body.Cards)
        deck[slot++] = card;
    RequireLegal(call, deck);
    return {};
}

DefaultResponseModel Swap(Call& call) {
    Slots& deck = DeckOf(call);
    std::swap(deck[call.Body.Slot1], deck[call.Body.Slot2]);
    RequireLegal(call, deck);
    return {};
}

DefaultResponseModel Choose(Call& call) {
    RequireLegal(call, DeckOf(call));
    call.Me.UsingDeck = int(call.Id);
    return {};
}

MonsterLevelUpResponse Levelled(const Call& call, const MonsterPellixModel& card, bool isLevelUp) {
    return {.MonsterId = card.Id,
            .MonsterCount = card.Count,
            .MonsterLevel = card.Level,
            .IsLevelUp = isLevelUp,
            .NumericPlayerInfo = call.Wallet(),
            .ProgressChanges = call.Counted};
}

MonsterLevelUpResponse LevelUp(Call& call) {
    const int id = int(call.Id);
    const PellixType kind = call.Data.GetPellixType(id);
    Require(call.Me.Cards.contains(id) && kind != PellixType::Summoner && !IsSummonerSkill(call, id),
            NoRecord);
    MonsterPellixModel& card = call.Me.Cards[id];
    Require(card.Level < call.Data.LevelUpInfoGetMaxLevel(id), ExceededMaxLimit);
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
    Require(IsSummonerSkill(call, id) && call.Me.Cards.contains(call.Data.SkillInfos()[id]->OwnerActorId),
            NoRecord);
    MonsterPellixModel& skill = call.Me.Cards.try_emplace(id, id, 1).first->second;
    Require(call.Data.SummonerSkillLevelUpInfos().Exist(skill.Level), ExceededMaxLimit);
    const auto step = call.Data.SummonerSkillLevelUpInfos()[skill.Level];
    call.PayGold(step->PutGold, call.Body.IsUseJewel);
    skill.Count += step->PutGold;
    const bool isLevelUp = skill.Count >= step->NeedGold;
    if (isLevelUp) {
        skill = {id, skill.Level + 1};
        call.Count(ProgressKey::UpgradeSkill);
    }
    return Levelled(call, skill, isLevelUp);
}

}

Routes Decks::Paths() {
    return {
        Serve<&Update>(Path::UpdateDeck),      Serve<&UpdateAll>(Path::UpdateAllDeck),
        Serve<&Swap>(Path::SwapDeck),          Serve<&Choose>(Path::UpdateCurrentDeck),
        Serve<&LevelUp>(Path::MonsterLevelUp), Serve<&PutGoldIntoSummonerSkill>(Path::SummonerSkillLevelUp),
        Serve<&Acknowledge>(Path::DeleteDeck),
    };
}

}
