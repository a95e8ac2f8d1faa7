/*
 * Serves the requests on a player's clan war deck: buying and levelling cards, changing or
 * swapping slots, and starting over. The handlers work on call.Me.War, where Cards holds what is
 * owned for the war and Deck maps slots to card ids. Costs are not taken off a balance:
 * Record.ConsumeCDP sums what was spent and is held against what was earned. Deal sets up the
 * starting state, to which Reset returns.
 */
#include "practice/lobby/families/Families.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/lobby/ClanWarInfo.h"
#include "staticdata/records/lobby/ClanWarMonsterLevelInfoList.h"
#include "staticdata/records/lobby/ClanWarUnlockPresetListInfo.h"

namespace Practice::Service {

using namespace Lobby;
using enum LobbyErrors;
using Common::Types::PellixType;

namespace {

// The handlers below fetch the war state through this, so none of them works outside a war.
WarService& ServiceOf(Call& call) {
    Require(ClanWar::IsAtWar(call), NoSeason);
    return call.Me.War;
}

// A summoner comes with their skill, which carries the level.
void Own(const GameData& data, WarService& war, int id) {
    // An entry that is already there is overwritten and falls back to the lowest level.
    war.Cards[id] = {id, data.LevelUpInfoGetMinLevel(id)};
    if (data.GetPellixType(id) == PellixType::Summoner)
        Own(data, war, data.ActorInfos()[id]->SummonerSkillId);
}

bool IsOnOffer(const Call& call, int id) {
    // Only public points open new cards; private ones help to pay but do not count here.
    const int points = ClanWar::PublicPoints(call);
    return std::ranges::any_of(call.Data.GetClanWarUnlockPresetListInfo()->Items, [&](const auto& step) {
        return step.Id == ClanWar::UnlockPreset && step.UnlockPoint <= points &&
               std::ranges::count(step.MonsterIds, id) > 0;
    });
}

// Buying is the step from the level below the lowest.
void PayForStepFrom(Call& call, int id, int level) {
    const auto prices = call.Data.GetClanWarMonsterLevelInfoList();
    const bool isSummoners =
        call.Data.GetPellixType(id) == PellixType::Summoner || Decks::IsSummonerSkill(call, id);
    ClanWarMemberModel& record = call.Me.War.Record;
    // The price is looked up by the level being left: going from 3 to 4 costs what is listed for
    // 3.
    record.ConsumeCDP += isSummoners ? prices->GetSummonerSkillNeedPoint(level)
                                     : prices->GetMonsterNeedPoint(call.Data.GetCardGrade(id), level);
    const auto rules = call.Data.GetClanWar();
    // With 30 public points at a rate of 2 and 5 private ones at a rate of 1, all steps together
    // may cost up to 65.
    Require(record.ConsumeCDP <= ClanWar::PublicPoints(call) * rules->PublicCDPExchange +
                                     record.PrivateCDP * rules->PrivateCDPExchange,
            NotEnoughPoint);
}

ClanWarMonsterLevelUpResponse LevelUpWarCard(Call& call) {
    WarService& war = ServiceOf(call);
    int id = int(call.Id);
    if (!war.Cards.contains(id)) {
        Require(IsOnOffer(call, id), NoRecord);
        PayForStepFrom(call, id, call.Data.LevelUpInfoGetMinLevel(id) - 1);
        Own(call.Data, war, id);
    } else {
        // A summoner's own entry keeps its level; the skill is levelled instead, and the reply
        // then names the skill.
        if (call.Data.GetPellixType(id) == PellixType::Summoner)
            id = call.Data.ActorInfos()[id]->SummonerSkillId;
        Require(war.Cards[id].Level < call.Data.LevelUpInfoGetMaxLevel(id), ExceededMaxLimit);
        // The postfix increment hands the old level to the pricing and leaves the new one for the
        // reply.
        PayForStepFrom(call, id, war.Cards[id].Level++);
    }
    return {.MonsterId = id, .MonsterLevel = war.Cards[id].Level, .ConsumePoint = war.Record.ConsumeCDP};
}

DefaultResponseModel UpdateWarDeck(Call& call) {
    WarService& war = ServiceOf(call);
    war.Deck[call.Body.SlotIndex] = call.Body.MonsterId;
    Decks::RequireLegal(call, war.Deck, war.Cards);
    return {};
}

DefaultResponseModel SwapWarDeck(Call& call) {
    WarService& war = ServiceOf(call);
    // A slot number the deck lacks would add an entry, which the size check in RequireLegal
    // refuses.
    std::swap(war.Deck[call.Body.Slot1], war.Deck[call.Body.Slot2]);
    Decks::RequireLegal(call, war.Deck, war.Cards);
    return {};
}

ClanWarDeckResetResponse Reset(Call& call) {
    WarService& war = ServiceOf(call);
    const auto pause = Engine::TimeSpan::FromSeconds(call.Data.GetClanWar()->DeckResetIntervalSeconds);
    Require(war.Record.DeckResetTime + pause <= call.Now, InvalidRequest);
    ClanWarDecks::Deal(call.Data, war);
    // Deal has dropped the bought cards, so their cost goes too and the whole earned budget can be
    // spent again.
    war.Record.ConsumeCDP = 0;
    war.Record.DeckResetTime = call.Now;
    ClanWarDeckResetResponse reply{.PublicCDP = ClanWar::PublicPoints(call), .DeckResetTime = call.Now};
    ClanWarDecks::Tell(war, reply.Deck, reply.Monsters);
    return reply;
}

}

void ClanWarDecks::Deal(const GameData& data, WarService& war) {
    war.Deck.clear();
    war.Cards.clear();
    for (const auto& card : data.GetClanWar()->DefaultDeckInfo) {
        war.Deck[card.SlotIndex] = card.MonsterId;
        Own(data, war, card.MonsterId);
    }
}

void ClanWarDecks::Tell(const WarService& war, std::shared_ptr<DeckModel>& deck,
                        std::vector<std::shared_ptr<ClanWarMonsterModel>>& cards) {
    deck = Shared(DeckModel{.SlotData = war.Deck});
    for (const auto& [slot, id] : war.Deck)
        deck->MonsterIds.push_back(id);
    for (const auto& [id, card] : war.Cards)
        cards.push_back(Shared<ClanWarMonsterModel>({id, card.Level}));
}

Routes ClanWarDecks::Paths() {
    namespace WarPath = RestfulAPI::ClanWar;
    return {
        Serve<&LevelUpWarCard>(WarPath::LevelUpMonster),
        Serve<&UpdateWarDeck>(WarPath::UpdateDeck),
        Serve<&SwapWarDeck>(WarPath::SwapDeck),
        Serve<&Reset>(WarPath::ResetAllMonster),
    };
}

}
