/*
 * Plays short hand-written scripts in a five-monster arena and checks on which frame rushes,
 * slashes, chain slashes, grabs and lasers hit, move and end. Most tests call Open with the card
 * under test, add Extend and Damage records to the script that Combo, Sling or Auto begins, then
 * either Play it to its end or Shoot it and step the clock between checks. Where static data has
 * to differ, Rewrite runs before the arena is built.
 */
#include "battle/actions/ActionKinds.h"
#include "battle/core/world/FrameController.h"
#include "staticdata/records/battle/BattleConstants.h"
#include "tests/battle/support/BattleTest.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/GameData.h"

#include <regex>

using namespace Common::Constants::Action;

namespace {

// Scripts written by hand, for what the practice server never sends and for what happens on which frame.
class HandScriptedActionTest : public BattleTest {
protected:
    static constexpr int Card = 11, Mate = 12, Near = 21, Far = 22, Walled = 23;

    // Replaces every match in the file's text and asserts that the text changed, so a pattern that
    // has stopped matching is reported instead of leaving the test on the usual data. The
    // assertion leaves only this helper; the calling test goes on.
    static void Rewrite(const std::string& file, const std::string& pattern, const std::string& with) {
        const std::string text = GameDataFiles().at("static_data/common:" + Engine::ToLower(file));
        const std::string changed = std::regex_replace(text, std::regex(pattern), with);
        ASSERT_NE(changed, text);
        ChangeData({{file, changed}});
    }

    // Card and Mate share the given team and the other three oppose them. The places stay the same
    // for both teams, so a White card still has Near in front of it at z = 8.
    void Open(int card, TeamType team = TeamType::Black) {
        const TeamType other = team == TeamType::Black ? TeamType::White : TeamType::Black;
        BuildArena(ArenaBuilder()
                       .Monster(Card, team, card, {0, 0})
                       .Monster(Mate, team, 908, {0, -9})
                       .Monster(Near, other, 908, {0, 8})
                       .Monster(Far, other, 908, {10, 8})
                       .Monster(Walled, other, 913, {-10, 0}),
                   Actions::ActionMakers());
    }

    // The card's action starts on frame 5, and a combo's main move on frame 10.
    static ShotBuilder Combo() {
        return ShotBuilder(Mate).Stop(1, {0, -9}).Combo(5, Card).Extend(10, DoActionIndex, Near);
    }
    static ShotBuilder Sling() { return ShotBuilder(Card).Stop(1, {0, 0}).Sling(5, Near); }
    static ShotBuilder Auto() { return ShotBuilder(Mate).Stop(1, {0, -9}).Auto(5, Card); }

    // Moves the clock before it reads the loss, so calls within one shot go in rising order of
    // frames. IsAtWorkOn does the same.
    int LossBy(int frame, int serial) const {
        StepToFrame(frame);
        return LossOf(serial);
    }
    bool IsAtWorkOn(int frame) const {
        StepToFrame(frame);
        return !ActorOf(Card).IsAllActionEnd();
    }
    // Measures against height 0, with the place's second number as world z, so a raised actor
    // counts as away from its place.
    float DistanceOf(int serial, glm::vec2 place) const {
        return glm::distance(ActorOf(serial).Position(), glm::vec3(place.x, 0, place.y));
    }
    static glm::vec3 PlaceOf(const std::string& name) { return Find(name)->Transform.WorldPosition(); }
};

using RushTest = HandScriptedActionTest;
using SlashTest = HandScriptedActionTest;
using ChainSlashTest = HandScriptedActionTest;
using GrabTest = HandScriptedActionTest;
using LaserTest = HandScriptedActionTest;

TEST_F(RushTest, TheFirstRecordIsNoPlaceAndHitsOfOneFrameComeInTurn) {
    Open(911);
    Shoot(Combo()
              .Extend(10, 0, Near, {9, 9})
              .Extend(15, 1, Card, {0, 2})
              .Extend(30, 2, Card, {0, 4})
              .Damage(20, 0, Near, 10)
              .Damage(20, 0, Near, 5));
    EXPECT_EQ(LossBy(19, Near), 0);
    // By frame 19 the card stands where record 1 sent it; the {9, 9} of record 0 has moved nobody.
    EXPECT_LT(DistanceOf(Card, {0, 2}), 0.01f);
    EXPECT_LT(DistanceOf(Near, {0, 8}), 0.01f);
    EXPECT_EQ(LossBy(20, Near), 10);
    // Both hits are written for frame 20, but one lands per frame: the loss is 10 on frame 20 and
    // 15 on frame 21.
    EXPECT_EQ(LossBy(21, Near), 15);
    EXPECT_TRUE(IsAtWorkOn(29));
    EXPECT_FALSE(IsAtWorkOn(30));
}

TEST_F(RushTest, ASlingRushSealsWhomItRunsIntoButNotWhomItsSplashHits) {
    Rewrite("SlingActionInfo.xml", "<RushInfo ", R"(<RushInfo SealComboActionTurn="2" )");
    Open(911);
    // Near is named by an Extend record and is sealed. Far appears only in a Damage record: it
    // loses its 10 but keeps its combo.
    Play(Sling().Extend(6, 0, Near).Damage(10, 0, Near, 10).Damage(20, 0, Far, 10));
    EXPECT_FALSE(ActorOf(Near).CanComboAction());
    EXPECT_TRUE(ActorOf(Far).CanComboAction());
    EXPECT_EQ(LossOf(Far), 10);
}

TEST_F(RushTest, OfTheCombosOnlyThePlainRushSeals) {
    Rewrite("ComboActionInfo.xml", "<RushInfo ", R"(<RushInfo SealComboActionTurn="2" )");
    BuildArena(ArenaBuilder::Usual(), Actions::ActionMakers());
    ShotBuilder shot(11);
    // Both combos get the same event and hit, on the same frames, so that only their kinds can
    // explain why 22 is sealed and 21 is not.
    shot.Stop(1, {0, -9}).Combo(5, 12).Extend(10, 0, 21).Damage(12, 0, 21, 10);
    Play(shot.Combo(5, 13).Extend(10, 0, 22).Damage(12, 0, 22, 10));
    EXPECT_TRUE(ActorOf(21).CanComboAction());
    EXPECT_FALSE(ActorOf(22).CanComboAction());
}

TEST_F(RushTest, ASlingRushWhoseEndHasPassedStillHitsAndEnds) {
    Open(911);
    // The records lie on frames 1 and 2, before the sling starts on frame 5. Both hits must still
    // land, 10 + 10, and the action must still come to its end.
    Play(Sling().Extend(1, 0, Near).Damage(2, 0, Near, 10).Damage(2, 0, Far, 10));
    EXPECT_EQ(LossOf(Near) + LossOf(Far), 20);
}

TEST_F(RushTest, TheLockOnLineSwingsFromTheMateToTheTargetBeforeTheDash) {
    Open(931);
    const ShotBuilder shot = Combo().Extend(8, 0, Far).Extend(20, 1, Card).Damage(25, 0, Far, 10);
    Shoot(shot);
    // The mark sits on the activator on frame 7 and on the target on frame 8, the frame of the
    // record that names Far.
    StepToFrame(7);
    EXPECT_EQ(PlaceOf("LockOn"), ActorOf(Mate).Position());
    StepToFrame(8);
    EXPECT_EQ(PlaceOf("LockOn"), ActorOf(Far).Position());
    StepToRest();
    EXPECT_FALSE(IsShown("LockOn"));

    // With the lock-on target set beforehand, the same script shows no mark, even just after the
    // frame of its lock-on record.
    ActorOf(Card).SetComboActionLockOnTarget(&ActorOf(Far));
    Shoot(shot);
    StepToFrame(9);
    EXPECT_FALSE(IsShown("LockOn"));
}

TEST_F(SlashTest, HitsLeftWhenTheEffectEndsLandTogether) {
    Open(910);
    // Only the first hit lands on its own frame. The ones for 200 and 300 are still open when the
    // effect ends, before frame 60, and land then: 1 + 10 + 10 = 21.
    Shoot(Sling().Damage(20, 0, Near, 1).Damage(200, 0, Near, 10).Damage(300, 0, Far, 10));
    EXPECT_EQ(LossBy(40, Near), 1);
    StepToRest();
    EXPECT_LT(Frame(), 60);
    EXPECT_EQ(LossOf(Near) + LossOf(Far), 21);
}

TEST_F(SlashTest, ASlingSlashWaitsForItsPushButNotForOneWithoutAnEnd) {
    Open(910);
    // A push that has a start but no end record must not hold the slash up, so this play ends
    // before frame 60. Adding the end on frame 90 to the same script makes it last exactly until
    // then.
    ShotBuilder shot = Sling().Damage(20, 0, Near, 1).Extend(20, PushTargetIndex, Near);
    Play(shot);
    EXPECT_LT(Frame(), 60);
    Play(shot.Extend(90, PushEndedIndex, Near));
    EXPECT_EQ(Frame(), 90);
}

TEST_F(SlashTest, AComboSlashEndsWithItsPushAndTheNextOneIsWhole) {
    Open(926);
    Play(Combo()
             .Damage(20, 0, Near, 1)
             .Damage(40, 0, Near, 10)
             .Extend(20, PushTargetIndex, Near)
             .Extend(30, PushEndedIndex, Near));
    // The end of the push on frame 30 ends the slash too, so the hit written for 40 never lands
    // and the loss stays 1 instead of 11.
    EXPECT_EQ(Frame(), 30);
    EXPECT_EQ(LossOf(Near), 1);

    // Nothing of the cut-off slash may leak into this one: its hit shares frame 50 with the start
    // of the push and still lands there.
    Shoot(Combo().Damage(50, 0, Far, 10).Extend(50, PushTargetIndex, Far));
    EXPECT_EQ(LossBy(49, Far), 0);
    EXPECT_EQ(LossBy(50, Far), 10);
    StepToRest();
}

TEST_F(ChainSlashTest, ItStandsBesideEachVictimAsTheHitLandsAndThenGoesHome) {
    Open(927);
    Shoot(Combo()
              .Extend(25, LockOnIndex, Near)
              .Extend(40, LockOnIndex, Far)
              .Extend(40, 0, 0, {1, 1})
              .Damage(25, 0, Near, 10)
              .Damage(40, 0, Far, 10));
    EXPECT_EQ(LossBy(25, Near), 10);
    // The card stands 3.5 units from a victim on the very frame of the hit, first beside Near,
    // then beside Far. The record with index 0 holds the place it returns to, {1, 1}.
    EXPECT_NEAR(DistanceOf(Card, {0, 8}), 3.5f, 0.1f);
    EXPECT_EQ(LossBy(40, Far), 10);
    EXPECT_NEAR(DistanceOf(Card, {10, 8}), 3.5f, 0.1f);
    StepToRest();
    EXPECT_LT(DistanceOf(Card, {1, 1}), 0.01f);
}

TEST_F(ChainSlashTest, AMissEndsInItsFirstUpdate) {
    Open(927);
    for (const ShotBuilder& miss : {Combo(), Auto()}) {
        Play(miss);
        // The action starts on frame 5 and, with no victim to visit, is over on frame 6. The
        // combo's main move on frame 10 does not keep it alive.
        EXPECT_EQ(Frame(), 6);
    }
}

TEST_F(ChainSlashTest, ASlingChainWithoutHopsStillHitsAndEnds) {
    Open(927);
    // Without hop records nothing leads to the second hit on frame 500, yet it must land before
    // frame 100.
    Play(Sling().Damage(20, 0, Near, 10).Damage(500, 0, Far, 10));
    EXPECT_LT(Frame(), 100);
    EXPECT_EQ(LossOf(Near) + LossOf(Far), 20);
}

TEST_F(GrabTest, TheCatchIsShieldedHitAndReeledIn) {
    // In the replacement, "$01" is the two-digit form of the first group, so the "30.9" after it
    // stays plain text; "$130.9" could be read as group 13. The zero becomes 30.9, which shows up
    // below as a shield of 30.
    Rewrite("ComboActionTableInfo.json", R"(("Id": 909, "Level": 1, "Type": "Shield", "MonsterValue": )0)",
            "$0130.9");
    Open(909);
    Shoot(
        Combo().Extend(15, 0, Near).Extend(25, 1, Near).Extend(40, 2, Near, {1, 3}).Damage(30, 0, Near, 50));
    StepToFrame(24);
    EXPECT_TRUE(IsShown("MoveLiner"));
    EXPECT_EQ(ActorOf(Near).Shield(), 0);
    StepToFrame(29);
    EXPECT_EQ(ActorOf(Near).Shield(), 30);
    // The shield takes 30 of the 50, which leaves a loss of 20.
    EXPECT_EQ(LossBy(32, Near), 20);
    // Three steps of 50/60 unit each have pulled the victim from z = 8 to 5.5.
    EXPECT_NEAR(ActorOf(Near).Position().z, 8 - 3 * 50 / 60.0f, 0.01f);
    StepToRest();
    EXPECT_LT(DistanceOf(Near, {1, 3}), 0.01f);
    EXPECT_EQ(LossOf(Near), 20);
    EXPECT_FALSE(IsShown("MoveLiner"));
}

TEST_F(GrabTest, AHaulWhoseFrameHasPassedStillLandsAndShowsNoDamage) {
    Open(919);
    // The catch is written for frame 2, before the sling starts on frame 5. The haul still brings
    // the card to {0, 4}, while the 50 damage takes nothing from Near.
    Play(Sling().Extend(2, 0, Near).Extend(40, 1, Card, {0, 4}).Damage(20, 0, Near, 50));
    EXPECT_LT(DistanceOf(Card, {0, 4}), 0.01f);
    EXPECT_EQ(LossOf(Near), 0);
    EXPECT_FALSE(IsShown("MoveLiner"));
}

// That steps the clock by hand, with no drawn frame between.
TEST_F(GrabTest, AHaulKeepsPaceWithARecovery) {
    Open(919);
    Shoot(Sling().Extend(8, 0, Near).Extend(40, 1, Card, {0, 4}));
    // These updates stand in for StepToFrame, and 300 of them leave ample room after the haul's
    // last record on frame 40.
    for (int frame = 0; frame < 300; ++frame)
        Battle::FrameController::Instance()->ManuallyFixedUpdate();
    EXPECT_TRUE(ActorOf(Card).IsAllActionEnd());
    EXPECT_LT(DistanceOf(Card, {0, 4}), 0.01f);
}

TEST_F(LaserTest, AHitWhoseFrameHasPassedHoldsBackTheRestUntilTheBeamEnds) {
    Open(916);
    for (ShotBuilder shot : {Sling(), Combo().Extend(8, LockOnIndex, Near)}) {
        // Both rounds hit the same monster and losses add up, so each round counts from its own
        // start.
        const int before = LossOf(Near);
        // The hits are taken in the order written. Once the two of frame 30 have landed, the next
        // one's frame, 29, is already gone, so it waits, and the one for 40 waits behind it. The
        // loss is 2 until the beam ends, then 22.
        Shoot(shot.Damage(30, 0, Near, 1)
                  .Damage(30, 0, Near, 1)
                  .Damage(29, 0, Near, 10)
                  .Damage(40, 0, Near, 10));
        EXPECT_EQ(LossBy(30, Near) - before, 2);
        EXPECT_EQ(LossBy(60, Near) - before, 2);
        StepToRest();
        EXPECT_EQ(LossOf(Near) - before, 22);
    }
}

TEST_F(LaserTest, WhiteFiresTheOtherWayAndABarrierTakesTheBeam) {
    Open(916, TeamType::White);
    Shoot(Sling().Extend(6, 0, Walled).Damage(30, 0, Walled, 1));
    StepToFrame(30);
    // Turning the forward axis by the beam's rotation gives its direction, which must point along
    // negative z for White.
    EXPECT_LT((Find("SparkBeam")->Transform.WorldRotation() * glm::vec3(0, 0, 1)).z, -0.99f);
    // The hider stands at x = -10, where Walled is.
    EXPECT_FLOAT_EQ(PlaceOf("LaserHider").x, -10);
    StepToRest();
    EXPECT_FALSE(IsShown("LaserHider"));
}

TEST_F(LaserTest, ItWaitsUntilTheMonsterIsBackFromItsRecoil) {
    Rewrite("SlingActionInfo.xml", "<WorldDirection ", "<ReturnInfo/><WorldDirection ");
    Open(916);
    // The last record gives the place to return to, {3, -3}, on frame 100, and the action ends one
    // frame later.
    Play(Sling().Extend(80, 0, 0).Extend(100, 0, 0, {3, -3}));
    EXPECT_EQ(Frame(), 101);
    EXPECT_LT(DistanceOf(Card, {3, -3}), 0.01f);
}

TEST_F(LaserTest, ARecordWithoutBeamsIsLoggedAndItsHitsLand) {
    // Matches a LaserInfo that holds a single WorldDirection and takes it out whole; self-closing
    // LaserInfo elements do not match.
    Rewrite("SlingActionInfo.xml", R"(<LaserInfo [^>]*[^/]>\s*<WorldDirection[^>]*>\s*</LaserInfo>)", "");
    Open(916);
    const CaughtLog log;
    Play(Sling().Damage(30, 0, Near, 10));
    EXPECT_EQ(LossOf(Near), 10);
    EXPECT_TRUE(log.Has("Laser laserInfo is null")) << log.Text();
}

TEST_F(LaserTest, TheTargetOfAnEarlierTurnIsForgotten) {
    Open(917);
    Shoot(Combo().Extend(8, LockOnIndex, Far));
    StepToFrame(40);
    EXPECT_TRUE(IsShown("StarBeam"));
    StepToRest();
    Wait(2);

    // This script has no lock-on record. Were Far still remembered from the first shot, the beam
    // towards it would show again.
    Shoot(Combo().Damage(30, 0, Near, 10));
    EXPECT_EQ(LossBy(40, Near), 10);
    EXPECT_FALSE(IsShown("StarBeam"));
}

}
