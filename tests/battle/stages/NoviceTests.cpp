/*
 * Checks which guidance beginners get by tier and kind of battle, and then, in live rated matches,
 * when the hand and the explanation of revival come and go. The timings are bracketed by waits
 * that add up from the start of the turn.
 */
#include "battle/mission/steps/ConditionController.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/AimEvents.h"
#include "foundation/events/battle/TurnEvents.h"
#include "tests/battle/live/MissionTest.h"

#include <fmt/ranges.h>

namespace {

using Common::Types::ArenaMatchType;
using Event = Events::EventAttributeType;

TEST(NoviceGuidance, DependsOnTierAndKindOfBattle) {
    using enum ArenaMatchType;
    const std::tuple<int, ArenaMatchType, std::string> cases[] = {
        {0, ELO, "MonsterReviveExplain ShotHelperDelay UseSkillAlarmInNoviceTier"},
        {1, AIMatch, "MonsterReviveExplain ShotHelperDelay UseSkillAlarmInNoviceTier"},
        {1, Mission, "UseSkillAlarmInNoviceTier"},
        {2, ELOWithAi, "ShotHelperDelay UseSummonerSkillAlarm UseSkillAlarmInNoviceTier"},
        {2, Mission, "UseSummonerSkillAlarm UseSkillAlarmInNoviceTier"},
        {1, Single, ""},
        {3, ELO, ""},
    };
    for (const auto& [tier, type, kinds] : cases)
        EXPECT_EQ(fmt::to_string(fmt::join(Battle::ConditionController::KindsFor(tier, type), " ")), kinds);
}

class NoviceTest : public MissionTest {
protected:
    static bool ShowsHand() { return IsShown("ShotHandMotion"); }
    void AwaitOwnTurn() {
        const int turn = Arena().TurnCount();
        // The turn count has to rise first, as shooting may still be allowed in the turn that was
        // just played.
        WaitUntil([&] { return Arena().TurnCount() > turn && Arena().ShotAllowable(); });
    }
};

TEST_F(NoviceTest, ANewPlayerWhoHesitatesSeesTheHandInTheFirstTwoTurns) {
    EnterRatedMatch(TeamType::White);
    WaitUntil([&] { return Arena().IsBuilt(); });
    AwaitOwnTurn();
    // The hand is missing at 6.9 seconds, there at 7.7, gone at 12.1, still gone at 21.8 and back
    // at 22.2.
    Wait(6.9);
    EXPECT_FALSE(ShowsHand());
    Wait(0.8);
    EXPECT_TRUE(ShowsHand());
    Film("GuidanceShotHelperDelay");
    Wait(4.4);
    EXPECT_FALSE(ShowsHand());
    Wait(9.7);
    EXPECT_FALSE(ShowsHand());
    Wait(0.4);
    EXPECT_TRUE(ShowsHand());

    // The second turn still has the hand, the third doesn't. At 10.2 seconds it would be in the
    // middle of its first showing.
    for (const bool comes : {true, false}) {
        LiveBattleTest::Fling();
        EXPECT_FALSE(ShowsHand());
        AwaitOwnTurn();
        Wait(10.2);
        EXPECT_EQ(ShowsHand(), comes);
    }
}

TEST_F(NoviceTest, RevivalIsExplainedUntilThePlayerHasHadTimeToReadIt) {
    EnterRatedMatch();
    ASSERT_TRUE(WaitForMyTurn());
    const auto beginTurn = [] {
        Events::OnChangeTurnParam turn;
        turn.Team = TeamType::Black;
        Events::Send(Event::OnChangeTurn, &turn);
        return IsShown("MyDead");
    };
    EXPECT_FALSE(beginTurn());
    // Nothing is explained until one of the player's own monsters has died.
    Arena().Actors().GetMonsters(TeamType::Black).back()->Suicide();
    EXPECT_TRUE(beginTurn());
    // A press closes the explanation early, and it returns next turn. Once it has stayed its ten
    // seconds, it doesn't.
    Events::Send(Event::OnInputPress, Events::OnInputPressParam());
    EXPECT_FALSE(IsShown("MyDead"));

    EXPECT_TRUE(beginTurn());
    Wait(9.9);
    Film("GuidanceMonsterReviveExplain");
    EXPECT_TRUE(IsShown("MyDead"));
    Wait(0.2);
    EXPECT_FALSE(IsShown("MyDead"));
    EXPECT_FALSE(beginTurn());
}

}
