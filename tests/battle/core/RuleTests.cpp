/*
 * Checks how status rules turn a base value into the one a side gets, first on a bare controller
 * filled by hand, then through rules applied by name to a built arena. Order matters in both:
 * procedures act one after another in the order they were added, and a named rule starts from what
 * the arena data has already set.
 */
#include "battle/core/world/RuleMaker.h"
#include "tests/battle/core/CoreTest.h"

using namespace Battle;

using RuleTest = CoreTest;

TEST_F(RuleTest, ProceduresActInTheirOrderAndOnTheirSideAlone) {
    using enum Common::Types::StatusModifyType;
    constexpr auto Revive = StatusController::Status::ReviveTurn;
    using Procedure = StatusController::Procedure<int>;
    StatusController rules;
    rules.AddProcedure(Procedure{Revive, TeamType::Black, Plus, 2});
    rules.AddProcedure(Procedure{Revive, TeamType::White, Multiply, 3});
    rules.AddProcedure(Procedure{Revive, TeamType::Black, Multiply, 3});
    rules.AddProcedure(Procedure{Revive, TeamType::White, Plus, 2});
    EXPECT_THROW(rules.AddProcedure(Procedure{Revive, TeamType::White, Undefined, 2}),
                 Engine::NotImplementedError);
    // Black adds before it multiplies, (1 + 2) * 3 = 9, while White multiplies first, 1 * 3 + 2 =
    // 5.
    EXPECT_EQ(rules.CalculateIntStatus(Revive, TeamType::Black, 1), 9);
    EXPECT_EQ(rules.CalculateIntStatus(Revive, TeamType::White, 1), 5);
    EXPECT_EQ(rules.CalculateIntStatus(Revive, TeamType::Gray, 1), 1);
    EXPECT_EQ(rules.CalculateIntStatus(StatusController::Status::PickShotTurn, TeamType::Black, 1), 1);
}

TEST_F(RuleTest, TheServerSetsTheSummonersAndLaterRulesBuildOnThat) {
    ArenaBuilder arena = ArenaBuilder::Usual();
    arena.Side(TeamType::White).mutable_summoner()->set_hp(5000);
    BuildArena(arena);
    EXPECT_EQ(ActorOf(WhiteSummoner).MaxHp(), 5000);

    RuleMaker::ApplyRule(Rules(), "AIEasy");
    RuleMaker::ApplyRule(Rules(), "QuickRevive");
    // The cut works on the 5000 that came with the arena: 5000 * 8 / 10 = 4000.
    EXPECT_EQ(ActorOf(WhiteSummoner).MaxHp(), 4000);
    EXPECT_EQ(ActorOf(21).MaxHp(), ActorOf(11).MaxHp() * 8 / 10);
    EXPECT_EQ(ActorOf(13).Info()->ReviveTurn(), 1);
    EXPECT_EQ(ActorOf(23).Info()->ReviveTurn(), 1);

    RuleMaker::ApplyRule(Rules(), "Chaos");
    ExpectError("RuleInfo not found, Id : Chaos");
}
