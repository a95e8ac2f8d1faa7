/*
 * Runs three kinds of quest: timed expeditions, a linear chain and stepped events. Settle brings
 * the player's quests in line with the static data, filling up expeditions and restarting events
 * whose display start has changed. An expedition is started into a slot, paid once its time is up
 * and replaced by a new draw; chain links and event steps are paid through PayGoal when a progress
 * counter reaches the goal. Refresh reports all three and passes on the counters that Settle
 * erased.
 */
#include "practice/lobby/families/Families.h"
#include "practice/lobby/world/Catalogue.h"
#include "staticdata/records/lobby/ProgressKey.h"
#include "staticdata/records/lobby/QuestEventInfo.h"
#include "staticdata/records/lobby/QuestInfo.h"
#include "staticdata/records/lobby/QuestSystemInfo.h"

namespace Practice::Service {

using namespace Lobby;
using namespace Common::StaticData::Quest;
using enum LobbyErrors;
using Common::Types::PellixType;
using Common::Types::QuestType;
using Engine::TimeSpan;
namespace ProgressKey = Common::Constants::ProgressKey;

namespace {

constexpr int onOffer = -1; // an expedition's slot until it starts
// Chain indexes start at 100 and event indexes at 200, so link 4 is quest 104 and event 3 is quest
// 203. Expeditions use their position in the player's list. The ranges stay apart while the chain
// has at most 100 links.
constexpr int chainIndex = 100;
constexpr int firstEventIndex = 200;

Quest NewQuest(const Ledger& books, int index, int infoId) {
    return {books.Me.Pid, index, infoId, onOffer, NotSet, NotSet};
}

std::shared_ptr<QuestResult> PayQuest(Ledger& books, const Goods& goods) {
    const GrantedCards granted = books.Grant(goods);
    return Shared<QuestResult>(
        {.ResultType = Common::Types::QuestResultType::Success1,
         .Rewards = {{granted.Cards, goods.Gold, goods.Jewels, goods.CubePieces, goods.Elixir}},
         .NumericPlayerInfo = books.Wallet(),
         .Pellixes = granted.Cards,
         .TotalCardOverflowGold = granted.OverflowGold});
}

// Expeditions

Quest DrawExpedition(Ledger& books, int index) {
    std::vector<std::shared_ptr<QuestInfo>> open;
    double odds = 0;
    for (const auto& info : books.Data.QuestInfos().GetList())
        if (info->Type == QuestType::Expedition && info->MinTier <= books.BestTier())
            odds += open.emplace_back(info)->Probability;
    // A weighted draw: each weight is taken off the roll until it falls below zero. With weights
    // 5, 3 and 2, a roll of 6 becomes 1, then -2, so the second is drawn.
    double roll = books.World.Random.NextDouble(0, odds);
    const auto drawn =
        std::ranges::find_if(open, [&](const auto& info) { return (roll -= info->Probability) < 0; });
    // Falls back on the first candidate if rounding keeps the roll from going below zero, or if
    // all weights are zero. With no candidate at all, at(0) throws.
    return NewQuest(books, index, (drawn != open.end() ? *drawn : open.at(0))->Id);
}

std::shared_ptr<ExpeditionContext> ExpeditionsOf(const Ledger& books) {
    const auto rules = books.Data.GetQuestSystemInfo();
    ExpeditionContext context;
    for (const Quest& expedition : books.Me.Expeditions)
        context.Expeditions.push_back(Shared(expedition));
    for (int slot = 0; slot < rules->DefaultExpeditionSlotCount; ++slot)
        context.Slots.push_back({books.Me.Pid, slot, rules->ExpeditionSlotId});
    return Shared(context);
}

Quest& ExpeditionOf(Call& call) {
    Require(call.Body.Index >= 0 && call.Body.Index < std::ssize(call.Me.Expeditions), NotFound);
    return call.Me.Expeditions[call.Body.Index];
}

StartExpeditionResponse StartExpedition(Call& call) {
    Quest& expedition = ExpeditionOf(call);
    const int slot = call.Body.SlotIndex;
    Require(expedition.slotIndex == onOffer, ProcessedAlready);
    Require(slot >= 0 && slot < call.Data.GetQuestSystemInfo()->DefaultExpeditionSlotCount, InvalidBounds);
    // Expeditions on offer carry -1, so they match no valid slot and only started ones block it.
    Require(std::ranges::count(call.Me.Expeditions, slot, &Quest::slotIndex) == 0, ReachedMaxCount);
    expedition.slotIndex = slot;
    expedition.startedTime = call.Now;
    // Kept as JSON until the end, when FindsOf reads the chosen monsters from it.
    expedition.jsonData = Common::Utility::ToJson(call.Body.Composition);
    call.Count("PlayExpedition");
    return {.ProgressChanges = call.Counted, .Context = ExpeditionsOf(call)};
}

// Cards are those of the monster that the player has chosen, if it is of their grade.
Goods FindsOf(Call& call, const Quest& expedition, const ICompositionInfo* composition) {
    auto& random = call.World.Random;
    const auto draw = [&](const Range* range) {
        return range != nullptr ? random.NextInteger(range->Min, range->Max) : 0;
    };
    if (const auto* money = dynamic_cast<const GainMoneyComposition*>(composition))
        return {draw(money->GoldRange.get()), draw(money->JewelRange.get()),
                draw(money->CubePieceRange.get()), draw(money->TimeElixirRange.get())};
    Goods finds;
    const std::vector<int> chosen = QuestComposition::ParseFrom(expedition.jsonData).Monsters;
    if (const auto* hunt = dynamic_cast<const UniqueMonsterComposition*>(composition))
        for (const auto& reward : hunt->Rewards) {
            // Only the first chosen monster counts. Where rewards differ in grade, it serves those
            // that match, and the others get a drawn card.
            const bool fits = !chosen.empty() && call.Data.GetPellixType(chosen[0]) == PellixType::Monster &&
                              call.Data.GetCardGrade(chosen[0]) == reward.Grade;
            const int card =
                fits ? chosen[0]
                     : Catalogue::Draw(call.Data, random, PellixType::Monster, reward.Grade, call.BestTier());
            finds.Cards.push_back({card, draw(&reward.CountRange)});
        }
    return finds;
}

CheckExpeditionResultResponse EndExpedition(Call& call) {
    Quest& expedition = ExpeditionOf(call);
    const auto info = call.Data.QuestInfos()[expedition.infoId];
    // Due from the exact second: started at 10:00:00 with 3600 seconds to take, it can be ended at
    // 11:00:00. The slot is tested too, because an expedition on offer has no real start time.
    Require(expedition.slotIndex != onOffer &&
                expedition.startedTime + TimeSpan::FromSeconds(info->FinishTakeSecond) <= call.Now,
            NotDone);
    const auto result = PayQuest(call, FindsOf(call, expedition, info->CompositionInfo.get()));
    // Replaced only after payment, since FindsOf reads the old one's jsonData. The new draw keeps
    // the index but is on offer again, which frees the slot and makes a second claim fail with
    // NotDone.
    expedition = DrawExpedition(call, expedition.questIndex);
    return {.ProgressChanges = call.Counted,
            .Context = ExpeditionsOf(call),
            .NewExpedition = Shared(expedition),
            .Result = result};
}

// The chain and the events

const AchieveProgressComposition& GoalOf(const Ledger& books, const Quest& quest) {
    // A composition of another type makes this cast throw std::bad_cast, so callers pass only
    // chain and event quests.
    return dynamic_cast<const AchieveProgressComposition&>(
        *books.Data.QuestInfos()[quest.infoId]->CompositionInfo);
}

std::string CounterOf(const Ledger& books, const Quest& quest) {
    const auto info = books.Data.QuestInfos()[quest.infoId];
    const std::string& key = GoalOf(books, quest).ProgressKey;
    return info->Type == QuestType::Event ? ProgressKey::GetEventProgressKey(key, info->Group) : key;
}

std::shared_ptr<QuestResult> PayGoal(Call& call, const Quest& quest) {
    const AchieveProgressComposition& goal = GoalOf(call, quest);
    // The counter is compared, not spent. Goals of 10 and 30 on one counter are met at totals of
    // 10 and 30, not 10 and 40.
    Require(call.Me.Progress[CounterOf(call, quest)] >= goal.ProgressValue, NotDone);
    return PayQuest(call, {.Gold = goal.Gold,
                           .Jewels = goal.Jewel,
                           .CubePieces = goal.CubePiece,
                           .Elixir = goal.TimeElixir,
                           .Cards = goal.CardBundles});
}

// None after the last. Each has an index of its own, so that a claim sent twice does not pay the next.
std::shared_ptr<Quest> ChainLinkOf(const Ledger& books) {
    const std::vector<int>& chain = books.Data.GetLinearQuestInfo()->QuestIds;
    const int link = books.Me.ChainLink;
    return link < std::ssize(chain) ? Shared(NewQuest(books, chainIndex + link, chain[link])) : nullptr;
}

CheckLinearQuestResultResponse EndChainLink(Call& call) {
    const auto quest = ChainLinkOf(call);
    Require(quest != nullptr && quest->questIndex == call.Body.Index, NotFound);
    const auto result = PayGoal(call, *quest);
    // Moves on before the reply is built, so ChainLinkOf gives the next link there, or null after
    // the last. A repeated claim for index 104 now meets 105 and is refused with NotFound.
    ++call.Me.ChainLink;
    call.Count(ProgressKey::LinearQuest);
    return {.ProgressChanges = call.Counted, .NewLinearQuest = ChainLinkOf(call), .Result = result};
}

// 0 when there is none.
int StepAfter(const Ledger& books, int event, int questId) {
    // Takes the first match in table order, not the lowest Id, so this relies on the table listing
    // the steps of an event by ascending Id.
    for (const auto& info : books.Data.QuestInfos().GetList())
        if (info->Type == QuestType::Event && info->Group == event && info->Id > questId)
            return info->Id;
    return 0;
}

// The last step stays, marked as paid in this round.
CheckEventQuestResultResponse EndEventStep(Call& call) {
    const int event = call.Body.Index - firstEventIndex;
    // Tested before the lookup, because [] would add an empty quest for an unknown event.
    Require(call.Me.EventQuests.contains(event), NotFound);
    Quest& quest = call.Me.EventQuests[event];
    Require(quest.compensationTime == NotSet, ProcessedAlready);
    const auto result = PayGoal(call, quest);
    // infoId moves on while startedTime stays, so Settle still sees the same round.
    if (const int next = StepAfter(call, event, quest.infoId); next != 0)
        quest.infoId = next;
    else
        quest.compensationTime = call.Now;
    return {.ProgressChanges = call.Counted, .NewEventQuest = Shared(quest), .Result = result};
}

RefreshQuestResponse Refresh(Call& call) {
    // RefreshSecond runs to the midnight after call.Now plus one second, so that a client that
    // waits so long is past it: at 23:59:30 it is 31.
    RefreshQuestResponse reply{
        .ExpeditionContext = ExpeditionsOf(call),
        .LinearQuest = ChainLinkOf(call),
        .RefreshSecond = int64_t((TimeSpan::FromDays(1) - call.Now.TimeOfDay()).TotalSeconds()) + 1};
    // The exchange empties the list, so a reset is reported once. A counter that has an entry
    // again by now is left out, since it is in use.
    for (const std::string& counter : std::exchange(call.Me.ForgottenProgress, {}))
        if (!call.Me.Progress.contains(counter))
            reply.RemovedProgress.push_back(counter);
    for (const auto& [id, quest] : call.Me.EventQuests) {
        const auto event = call.Data.QuestEventInfo()[id];
        reply.EventContext->EventQuests.push_back(Shared(quest));
        reply.EventContext->QuestEventInfos.push_back({id, event->RepeatDay, event->WorkingStartTime,
                                                       event->WorkingEndTime, event->DisplayStartTime,
                                                       event->DisplayEndTime});
    }
    return reply;
}

}

void Quests::Settle(Ledger& books) {
    Player& me = books.Me;
    // What new content has dropped goes.
    for (Quest& expedition : me.Expeditions)
        if (!books.Data.QuestInfos().Exist(expedition.infoId))
            expedition = DrawExpedition(books, expedition.questIndex);
    std::erase_if(me.EventQuests,
                  [&](const auto& event) { return !books.Data.QuestEventInfo().Exist(event.first); });
    // The new index is the list's size before the push, which keeps questIndex equal to the
    // position that ExpeditionOf looks up.
    while (std::ssize(me.Expeditions) < books.Data.GetQuestSystemInfo()->MaxExpeditionHoldCount)
        me.Expeditions.push_back(DrawExpedition(books, int(me.Expeditions.size())));

    for (const auto& event : books.Data.QuestEventInfo().GetList()) {
        const int firstStep = StepAfter(books, event->Id, 0);
        // startedTime holds the display start of the round that the quest belongs to; if it is
        // unchanged, step and progress stay. An event without steps is skipped before [] can add
        // an entry for it.
        if (firstStep == 0 || me.EventQuests[event->Id].startedTime == event->DisplayStart())
            continue;
        Quest& quest = me.EventQuests[event->Id] = NewQuest(books, firstEventIndex + event->Id, firstStep);
        quest.startedTime = event->DisplayStart();
        // Erased so that the new round counts from zero, and noted only if it existed, for Refresh
        // to report as removed.
        if (me.Progress.erase(CounterOf(books, quest)) > 0)
            me.ForgottenProgress.push_back(CounterOf(books, quest));
    }
}

Routes Quests::Paths() {
    return {
        Serve<&Refresh>(Path::RefreshQuest),
        Serve<&StartExpedition>(Path::StartExpedition),
        Serve<&EndExpedition>(Path::CheckExpeditionResult),
        Serve<&EndChainLink>(Path::CheckLinearQuestResult),
        Serve<&EndEventStep>(Path::CheckEventQuestResult),
    };
}

}
