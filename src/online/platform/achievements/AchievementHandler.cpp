/*
 * Listens to game events and turns each into progress on one or more achievements. Events that
 * bring a total pass it to every rung of a ladder, while a kill adds one to the count that the
 * platform manager derives from its stored percentage. No counts are kept here, so the manager's
 * copy is the only memory of progress. Init must run before any event arrives, and progress set
 * before the achievements have loaded is not recorded.
 */
#include "online/platform/achievements/AchievementHandler.h"

#include "engine/OfThisRun.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/MatchEvents.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "foundation/events/lobby/PlayerEvents.h"
#include "online/platform/achievements/AchievementIds.h"
#include "online/platform/achievements/PlatformAchievementManager.h"
#include "online/player/DeckModel.h"
#include "online/player/MyInfo.h"
#include "online/service/models/AccountModels.h"
#include "services/Replaying.h"

#include <algorithm>

namespace Social {

using namespace AchievementIds;
using Events::EventAttributeType;

namespace {

// Nothing in the game gathers the elixir of the two achievements that are left.
const NumericStep killLadder[] = {{5, achievement_kill_5_monsters},
                                  {10, achievement_kill_10_monsters},
                                  {100, achievement_kill_100_monsters},
                                  {1000, achievement_kill_1000_monsters}};
// The numbers here are what progress is measured against; those in the ids are mere text. Rungs
// must go from lowest to highest, because the search for the current rung stops at the first open
// one.
const NumericStep monsterLadder[] = {{10, achievement_collect_10_monsters},
                                     {15, achievement_collect_15_monsters}};
const NumericStep skillLadder[] = {{10, achievement_collect_10_skills}, {15, achievement_collect_15_skills}};
const NumericStep goldLadder[] = {{10000, achievement_collect_10000_gold},
                                  {100000, achievement_collect_100000_gold}};
const NumericStep levelLadder[] = {{3, achievement_achieve_player_level_3},
                                   {5, achievement_achieve_player_level_5},
                                   {7, achievement_achieve_player_level_7}};

PlatformAchievementManager& Platform() {
    return PlatformAchievementManager::Instance();
}

// Divides as float, since whole numbers would give 0 until the rung is reached: 3 of 10 gives 30
// percent. The result is not capped, so 12 of 10 gives 120.
void SetProgress(const NumericStep& step, int number) {
    Platform().SetProgress(step.Key, number,
                           static_cast<float>(number) / static_cast<float>(step.Number) * 100);
}

// Empty when all are complete.
NumericSteps CurrentOf(NumericSteps steps) {
    // The step is also the number of rungs to skip. When all are complete it equals the size, and
    // subspan gives an empty span, over which the callers' loops do nothing. Before the player has
    // signed in it is 0, which selects the first rung.
    const NumericSteps open = steps.subspan(Platform().GetNumericAchieveStep(steps));
    return open.empty() ? open : open.first(1);
}

// A card whose copies all went into its last upgrade is still there, and the summoners' own skills count too.
template <class Cards>
int CountOwned(const Cards& cards) {
    return static_cast<int>(std::ranges::count_if(cards, [](const auto& card) { return card->Level != 0; }));
}

}

AchievementHandler& AchievementHandler::Instance() {
    return Engine::OfThisRun<AchievementHandler>();
}

const Events::EventHandlers& AchievementHandler::GetEventHandlers() const {
    using Events::Handler;
    using Self = AchievementHandler;
    // Built once and shared, as it holds member functions and no instance.
    static const Events::EventHandlers handlers = {
        Handler<&Self::OnPlatformAchievementLoaded>(EventAttributeType::OnPlatformAchievementLoaded),
        Handler<&Self::OnArenaResultUI>(EventAttributeType::OnArenaResultUI),
        Handler<&Self::OnDead>(EventAttributeType::OnDead),
        Handler<&Self::OnOpenCube>(EventAttributeType::OnOpenCube),
        Handler<&Self::OnChangeNumericPlayerInfo>(EventAttributeType::OnChangeNumericPlayerInfo),
    };
    return handlers;
}

void AchievementHandler::Init() {
    // Removing an earlier registration first keeps a repeated Init from having each event handled
    // twice.
    Events::UnregisterFromEvents(this);
    Events::EventSystem::Instance()->Register(this);
}

void AchievementHandler::IncreaseNumericStepAll(NumericSteps steps) {
    // Each rung is read back by its own number, then raised by one: at 30 percent of 10 the count
    // is 3, so 4 is set, which is 40 percent.
    for (const NumericStep& step : steps)
        SetProgress(step, Platform().GetProgressNumber(step.Key, step.Number) + 1);
}

void AchievementHandler::ProcessNumericStepAll(NumericSteps steps, int number) {
    for (const NumericStep& step : steps)
        SetProgress(step, number);
}

void AchievementHandler::IncreaseNumericStep(NumericSteps steps) {
    IncreaseNumericStepAll(CurrentOf(steps));
}

void AchievementHandler::ProcessNumericStep(NumericSteps steps, int number) {
    ProcessNumericStepAll(CurrentOf(steps), number);
}

bool AchievementHandler::IsPVPMatch() {
    using enum Common::Types::ArenaMatchType;
    const auto type = Lobby::MyInfo::Instance()->MatchType();
    // Must come before the mask below, which an Undefined type would pass.
    if (type == Undefined || App::IsReplaying()) // Undefined, as in the lobby, has every bit set
        return false;
    // The two Elo types must match exactly; for ElixirMatch one shared bit is enough.
    return type == ELO || type == ELOWithAi || (static_cast<int>(type) & static_cast<int>(ElixirMatch)) != 0;
}

void AchievementHandler::OnPlatformAchievementLoaded() {
    // Waits for this event because an achievement that has not been loaded cannot be found, and so
    // would not be reported.
    Platform().Achieve(achievement_hello);
}

void AchievementHandler::OnArenaResultUI(const Events::OnArenaResultUIParam& result) {
    if (IsPVPMatch())
        Platform().Achieve(result.IsWin ? achievement_win : achievement_lose);
}

void AchievementHandler::OnDead(const Events::OnDeadParam& dead) {
    // Counts a death on any team but ours, whoever caused it, and raises all four rungs at once.
    if (!Lobby::MyInfo::Instance()->IsOurTeam(dead.Team) && IsPVPMatch())
        IncreaseNumericStepAll(killLadder);
}

void AchievementHandler::OnOpenCube() {
    // Counts the whole collection afresh instead of adding the new cards, so a cube that was
    // missed is made up for at the next one.
    const auto& cards = UI2::Lobby::Deck::DeckModel::Instance();
    ProcessNumericStepAll(monsterLadder, CountOwned(cards.MonsterList));
    ProcessNumericStepAll(skillLadder, CountOwned(cards.SkillList));
}

void AchievementHandler::OnChangeNumericPlayerInfo(const Events::OnChangeNumericPlayerInfoParam& change) {
    // Both values are totals, so every rung gets the same number: level 4 gives 133 percent of
    // rung 3, 80 of rung 5 and about 57 of rung 7.
    ProcessNumericStepAll(goldLadder, change.NumericPlayerInfo->Gold);
    ProcessNumericStepAll(levelLadder, change.NumericPlayerInfo->Level);
}

}
