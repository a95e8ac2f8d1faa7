#include "practice/game/rules/WireForms.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "tests/practice/support/Boards.h"
#include "tests/support/GameData.h"

#include <gtest/gtest.h>

namespace Practice::Game {
namespace {

constexpr int Bouncer = 908; // hits a monster for 52 and a summoner for 36; its death costs 120

Board LoadedBoard() {
    LoadGameData();
    return EmptyBoard();
}

class RulesTest : public testing::Test {
protected:
    Unit& Add(TeamType team, Vector2 place) { return _board.Add(team, Bouncer, 1, place); }

    Board _board = LoadedBoard();
};

TEST_F(RulesTest, AMonsterReboundsFromAWallAsFromAMirrorAndSlowsToAStop) {
    const Unit& shooter = Add(Black, {8, -9});
    BeginTurn(_board);
    const auto script = Fling(_board, shooter, {2, 1});

    const Vector2 out = FromWire(script.positions(0).direction());
    const auto rebound =
        std::ranges::find_if(script.positions(), [](const auto& at) { return at.direction().x() < 0; });
    ASSERT_NE(rebound, script.positions().end());
    EXPECT_NEAR(rebound->direction().x(), -out.X, 1e-4);
    EXPECT_NEAR(rebound->direction().y(), out.Y, 1e-4);
    EXPECT_NEAR(rebound->position().x(), _board.Floor().ClosestTo({99, 0}).X - shooter.AttackSize(), 0.1);
    EXPECT_LT(rebound->speed(), script.positions(0).speed());
    EXPECT_EQ(FromWire(script.positions().rbegin()->position()), shooter.Position);
}

TEST_F(RulesTest, TheFirstHitDealsWhatTheTableSaysForItsKindOfTarget) {
    const Unit& shooter = Add(Black, {0, 0});
    const Unit& enemy = Add(White, {8, 0});
    BeginTurn(_board);
    const auto firstHit = [&](Board board, Vector2 direction, std::vector<int> skills = {}) {
        return Fling(board, shooter, direction, std::move(skills)).hit_infos(0);
    };

    EXPECT_EQ(firstHit(_board, Vector2::Right).target_serial(), enemy.Serial);
    EXPECT_EQ(firstHit(_board, Vector2::Right).damage(), 52);
    EXPECT_EQ(firstHit(_board, Vector2::Up).damage(), 36);
    _board.AddSkill(Black, 90001, 1);
    EXPECT_GT(firstHit(_board, Vector2::Right, {90001}).damage(), 52);
    _board.OpensGently = true;
    EXPECT_EQ(firstHit(_board, Vector2::Right).damage(), 26);
}

TEST_F(RulesTest, ADeathCostsTheSummonerAndTheMonsterComesBackAfterItsSideHasWaited) {
    const Unit& shooter = Add(Black, {0, -9});
    Unit& victim = Add(White, {8, -9});
    victim.Hp = 1;
    BeginTurn(_board);
    const Unit& summoner = *_board.Summoner(White);
    const auto script = Fling(_board, shooter, Vector2::Right);
    EXPECT_TRUE(victim.IsOut);
    EXPECT_EQ(summoner.MaxHp - summoner.Hp, 120);
    EXPECT_EQ(script.team_white_faint_turn(), 1);

    EXPECT_TRUE(BeginTurn(_board).Begin.turn_skipped());
    BeginTurn(_board);
    Fling(_board, shooter, Vector2::Right);
    EXPECT_FALSE(BeginTurn(_board).Begin.turn_skipped());
    EXPECT_EQ(victim.Hp, victim.MaxHp);
}

TEST_F(RulesTest, ASummonerStrikesTheNearestIntruderUnlessItHasFainted) {
    const Unit& shooter = Add(Black, {0, -9});
    const Unit& intruder = Add(Black, {-5, 19});
    Unit& guard = Add(White, {8, -9});
    BeginTurn(_board);

    Board calm = _board;
    const auto script = Fling(calm, shooter, Vector2::Right);
    ASSERT_EQ(script.summoner_action_results_size(), 1);
    EXPECT_EQ(script.summoner_action_results(0).target_serial(), intruder.Serial);
    EXPECT_EQ(calm.Find(intruder.Serial)->Hp, intruder.Hp - script.summoner_action_results(0).damage());

    guard.Hp = 1;
    EXPECT_EQ(Fling(_board, shooter, Vector2::Right).summoner_action_results_size(), 0);
}

TEST_F(RulesTest, ASkillNeedsManaARestedCardAndTheRightTarget) {
    constexpr int Coat = 90003; // costs 3, rests for 2 turns
    Unit& own = Add(Black, {0, -9});
    const Unit& enemy = Add(White, {0, 9});
    _board.AddSkill(Black, Coat, 1);
    BeginTurn(_board);
    int& mana = _board.SideOf(Black).Mana;

    mana = 2;
    EXPECT_EQ(CastOn(_board, Coat, own).skill_id(), 0);
    mana = 9;
    EXPECT_EQ(CastOn(_board, Coat, enemy).skill_id(), 0);
    EXPECT_EQ(CastOn(_board, 90002, own).skill_id(), 0);
    EXPECT_EQ(CastOn(_board, Coat, own).skill_id(), Coat);
    EXPECT_EQ(mana, 6);
    EXPECT_GT(own.Shield, 0);

    std::string usable;
    for (int round = 0; round < 3; ++round) {
        usable += CanUseSkill(_board, Coat) ? 'y' : 'n';
        BeginTurn(_board);
        BeginTurn(_board);
    }
    EXPECT_EQ(usable, "nny");
}

TEST_F(RulesTest, BodiesThatOverlapArePartedWhenATurnBegins) {
    const Unit& one = Add(Black, {3, 3});
    const Unit& other = Add(White, {3, 3});
    const TurnStart start = BeginTurn(_board);
    EXPECT_GE(Vector2::Distance(one.Position, other.Position), one.DefenseSize() + other.DefenseSize());
    EXPECT_EQ(FromWire(start.Snapping.team_white(0).position()), other.Position);
}

}
}
