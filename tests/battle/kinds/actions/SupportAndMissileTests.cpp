/*
 * Checks on which frame bombs, missiles, heals, buffs, shields, minions and a summoner's strike
 * take effect, using scripts written by hand. Open builds an arena around the card under test and
 * hooks a listener to both enemies, which notes the frame of each damage event. Combo and Sling
 * begin a script, the tests add records to it, and then they compare the noted frames, the losses
 * or the announced events with what the script says. State such as Hits, shields and minions lives
 * on between shots of one test, and several tests rely on that.
 */
#include "battle/actions/ActionKinds.h"
#include "battle/core/actors/Minion.h"
#include "battle/core/controllers/ActionControllers.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "staticdata/records/battle/BattleConstants.h"
#include "tests/battle/support/BattleTest.h"
#include "tests/battle/support/PlayingEffect.h"
#include "tests/practice/support/CardlessKinds.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/HeardEvents.h"

// What support and missile kinds do on which frame of a script written by hand.
namespace {

using namespace Battle;
using namespace Common::Constants::Action;
using Engine::Ref;
using Events::EventAttributeType;
namespace Cardless = Practice::Game::Cardless;

constexpr int Card = 11, Mate = 12, Enemy = 21, OtherEnemy = 22;

class SupportAndMissileTest : public BattleTest {
protected:
    struct Listener : Engine::Object {
        // Notes the frame whatever the damage, so a reported hit of 0 counts too. The list grows
        // over all shots of a test; those that compare it twice empty it with std::exchange in
        // between.
        void OnDamaged(Ref<Actor>, Ref<ActorBase>, Common::Types::AttackType) { Frames.push_back(Frame()); }
        std::vector<int> Frames;
    };

    void Open(int card) {
        // The added data has to be in place before the arena is built from it.
        ChangeData(Cardless::Files());
        BuildArena(ArenaBuilder()
                       .Monster(Card, TeamType::Black, card, {0, -9})
                       .Monster(Mate, TeamType::Black, 910, {8, -9}, 100)
                       .Monster(Enemy, TeamType::White, 908, {0, 9})
                       .Monster(OtherEnemy, TeamType::White, 908, {8, 9}),
                   Actions::ActionMakers());
        for (const int serial : {Enemy, OtherEnemy})
            ActorOf(serial).OnDamaged.Add({&Hits, &Listener::OnDamaged});
    }
    // The card's action starts on frame 5, and the shooter rests from `stopFrame` on.
    static ShotBuilder Combo(int stopFrame = 10) {
        return ShotBuilder(Mate).Way(0, {8, -9}, {0, 1}, 10).Stop(stopFrame, {8, -7}).Combo(5, Card);
    }
    static ShotBuilder Sling(int stopFrame = 10) {
        return ShotBuilder(Card).Way(0, {0, -9}, {0, 1}, 10).Stop(stopFrame, {0, -7}).Sling(5, Enemy);
    }

    Listener Hits;
    const CaughtLog Logged;
};

using Frames = std::vector<int>;

TEST_F(SupportAndMissileTest, ABombHitsOnExactlyItsFramesAndOneThatIsLateHoldsBackTheRest) {
    Open(920);
    Play(Combo()
             .Extend(30, DoActionIndex, 0)
             .Damage(30, 0, Enemy, 1)
             .Damage(30, 0, Enemy, 0)
             .Damage(31, 0, Enemy, 1));
    EXPECT_EQ(std::exchange(Hits.Frames, {}), (Frames{30, 30, 31}));

    // The hit on 29 comes before the bomb goes off on 30, so it has missed its frame and the two
    // behind it wait as well. At the end the hit of 0 is left out, and two remain.
    Play(Combo()
             .Extend(30, DoActionIndex, 0)
             .Damage(29, 0, Enemy, 1)
             .Damage(30, 0, Enemy, 0)
             .Damage(31, 0, Enemy, 1));
    EXPECT_EQ(Hits.Frames, (Frames{Frame(), Frame()})) << "at its end, and only those that do harm";
    EXPECT_NEAR(Frame(), 30 + 54, 1);
}

TEST_F(SupportAndMissileTest, ASlingBombLastsUntilItsLastExplosionIsOver) {
    Open(909);
    ShotBuilder shot = Sling();
    for (int explosion = 0; explosion < 7; ++explosion) // more than it has groups, and they overlap
        shot.Extend(10 + 2 * explosion, explosion, 0);
    // The hit for frame 3 precedes the start on frame 5 and lands in the first update, on 6. The
    // seventh explosion is on 10 + 2 * 6 = 22, and the action lasts 54 frames beyond it.
    Play(shot.Damage(3, 0, Enemy, 1).Damage(40, 0, Enemy, 1));
    EXPECT_EQ(Hits.Frames, (Frames{6, 40}));
    EXPECT_NEAR(Frame(), 22 + 54, 1);
}

TEST_F(SupportAndMissileTest, StraightMissilesHitOnTheirFramesAndTheRestWhenTheLastIsDown) {
    Open(908);
    Play(Combo()
             .Extend(10, DoActionIndex, 0)
             .Extend(10, 0, 0, {0, 9})
             .Damage(15, 0, Enemy, 1)
             .Damage(16, 0, Enemy, 0)
             .Damage(900, 0, Enemy, 1));
    // The hit of 0 on frame 16 leaves no entry, and the one for 900 lands when the action ends.
    EXPECT_EQ(Hits.Frames, (Frames{15, Frame()}));
    EXPECT_NEAR(Frame(), 10 + 12 + 20, 2); // 0.2 s, then 18 units at 55 a second
}

TEST_F(SupportAndMissileTest, ASlingFiresOneVolleyAFrameAndWaitsForItsEndMarker) {
    Open(908);
    // Counts the missile carriers under the card's object. Some may be there already for the
    // card's combo, so that number is taken first and subtracted later.
    const auto missileCount = [this] {
        return std::ranges::count_if(ActorOf(Card).Owner().Children(),
                                     [](const auto& child) { return child->Name() == "mover"; });
    };
    const auto ofTheCombo = missileCount();
    const ShotBuilder shot = Sling()
                                 .Extend(10, DoActionIndex, 0)
                                 .Extend(10, DoActionIndex, 0)
                                 .Extend(25, DoActionIndex, 0)
                                 .Extend(200, EndActionIndex, 0);
    Shoot(shot);
    // Two volleys are written for frame 10, but one leaves per frame, so the second follows on 11.
    // At three missiles each, the counts run 0, 3, 6, 6, 9.
    for (const auto& [frame, volleys] : {std::pair{9, 0}, {10, 1}, {11, 2}, {24, 2}, {25, 3}}) {
        StepToFrame(frame);
        EXPECT_EQ(missileCount() - ofTheCombo, 3 * volleys) << frame;
    }
    StepToRest();
    EXPECT_EQ(Frame(), 200);
    Play(shot);
    EXPECT_EQ(missileCount() - ofTheCombo, 9) << "they are used again";
}

TEST_F(SupportAndMissileTest, ALockOnOfAnEarlierTurnIsForgotten) {
    Open(Cardless::LockOnMissileCombo);
    Play(Combo()
             .Extend(8, LockOnIndex, Enemy)
             .Extend(12, DoActionIndex, 0)
             .Extend(70, 0, Enemy)
             .Damage(70, 0, Enemy, 1));
    EXPECT_EQ(std::exchange(Hits.Frames, {}), Frames{70});
    EXPECT_GE(Frame(), 70) << "the missile follows its target up to its end frame";

    // No lock-on record this time. If Enemy were still remembered, a missile would fly and the hit
    // would not land as early as frame 12.
    Play(Combo().Extend(12, DoActionIndex, 0).Damage(70, 0, Enemy, 1));
    EXPECT_EQ(Hits.Frames, Frames{12}) << "nothing flies, and the hit still lands";
}

TEST_F(SupportAndMissileTest, AHomingMissileHitsWhenItArrivesAndSurplusHitsAreLost) {
    Open(912);
    ShotBuilder shot = Combo().Extend(10, DoActionIndex, 0);
    // Five missiles carry five of the six hits of 10, so the loss is 50 and the mismatch is
    // logged. The hits are written for frame 900 but land on arrival, the last one on the frame
    // that ends the action.
    for (int hit = 0; hit < 6; ++hit) // it has five
        shot.Damage(900, 0, Enemy, 10);
    Play(shot);
    EXPECT_EQ(LossOf(Enemy), 50);
    EXPECT_EQ(Hits.Frames.back(), Frame());
    EXPECT_TRUE(Logged.Has("missile count unmatched"));
}

TEST_F(SupportAndMissileTest, ASalvoThatTakesOverAFlyingGroupLosesNoHit) {
    Open(912);
    ShotBuilder shot = Sling();
    // So many salvos on one frame make later ones reuse groups that are still flying. The hits of
    // those groups must not vanish: 25 * 2 = 50.
    for (int salvo = 0; salvo < 25; ++salvo)
        shot.Extend(10, salvo, Enemy).Damage(10, salvo, Enemy, 2);
    Play(shot);
    EXPECT_EQ(LossOf(Enemy), 50);
}

// A stage may take monsters away in the middle of a shot.
TEST_F(SupportAndMissileTest, WhatAMonsterHasSentOutGoesWithIt) {
    constexpr int Stinger = 31, Marker = 32;
    BuildArena(ArenaBuilder()
                   .Monster(Mate, TeamType::Black, 910, {8, -9})
                   .Monster(Stinger, TeamType::Black, 912, {0, -9})
                   .Monster(Marker, TeamType::Black, 919, {-8, -9})
                   .Monster(Enemy, TeamType::White, 908, {0, 9}),
               Actions::ActionMakers());
    // Both combos have records as late as frame 90, so the missile and the mark are still out on
    // frame 20, when their owners are removed.
    Shoot(ShotBuilder(Mate)
              .Stop(1, {8, -9})
              .Combo(5, Stinger)
              .Damage(90, 0, Enemy, 10)
              .Combo(5, Marker)
              .Extend(8, LockOnIndex, Enemy)
              .Extend(90, DoActionIndex, Enemy));
    StepToFrame(20);
    const auto sent = {"SparkMissile", "MarkTarget"};
    for (const std::string effect : sent)
        EXPECT_TRUE(IsShown(effect)) << effect;
    for (const int serial : {Stinger, Marker})
        Actors().RemoveMonster(serial);
    Step();
    for (const std::string effect : sent)
        EXPECT_FALSE(IsShown(effect)) << effect;
    // The shot must still come to rest although both owners are gone.
    StepToRest();
}

TEST_F(SupportAndMissileTest, ABarrageEndsWithItsLastBullet) {
    Open(Cardless::SlingMissileCombo);
    Play(Combo().Extend(10, 0, 0, {0, -7}).Damage(12, 0, Enemy, 1));
    EXPECT_EQ(Frame(), 12) << "the hit takes the bullet away";
    // A hit of 0 does not use up the bullet, so the action lasts until the bullet is outside,
    // about 21 frames after it was fired.
    Play(Combo().Extend(10, 0, 0, {0, -7}).Damage(12, 0, Enemy, 0));
    EXPECT_NEAR(Frame(), 10 + 21, 2) << "it leaves the arena";
    Play(Combo().Extend(12, 0, 0, {8, -7})); // from where the activator stands
}

TEST_F(SupportAndMissileTest, HealsLandOnArrivalAndASlingWaitsForAllOfThem) {
    Open(917);
    // The frames say when each heal sets out, not when it lands: on 15 the Hp is still 100, and at
    // rest it is 100 + 7 + 11 + 13 = 131.
    Shoot(Sling().Damage(10, 0, Mate, 7).Damage(10, 0, Mate, 11).Damage(14, 0, Mate, 13));
    StepToFrame(15);
    EXPECT_EQ(ActorOf(Mate).Hp(), 100);
    StepToRest();
    EXPECT_EQ(ActorOf(Mate).Hp(), 131);
}

TEST_F(SupportAndMissileTest, EachOrbAnnouncesItsMana) {
    Open(933);
    HeardEvents<EventAttributeType::OnGainMp> heard;
    heard.Look = [](Events::EventParamType* record) {
        EXPECT_EQ(static_cast<Events::OnGainMpParam*>(record)->Team, TeamType::Black);
        EXPECT_EQ(static_cast<Events::OnGainMpParam*>(record)->MpAmount, 1);
    };
    Play(Sling().Damage(6, 0, Enemy, 0).Damage(8, 1, OtherEnemy, 0));
    EXPECT_EQ(heard.Take().size(), 2u);
    // The records name enemies as the source of the orbs, but their damage is 0 and no damage
    // event may come of it.
    EXPECT_TRUE(Hits.Frames.empty());
}

TEST_F(SupportAndMissileTest, AShieldAddsToTheOneThatIsThere) {
    Open(913);
    Play(Sling().Extend(6, 0, Mate));
    const int one = ActorOf(Mate).Shield();
    EXPECT_GT(one, 0);
    // The first shot's shield is still there, and two more are added to it, which makes three.
    Play(Sling().Extend(6, 0, Mate).Extend(6, 1, Mate));
    EXPECT_EQ(ActorOf(Mate).Shield(), 3 * one);
}

TEST_F(SupportAndMissileTest, ABuffOfNormalDamageIsAnnounced) {
    Open(913);
    HeardEvents<EventAttributeType::OnComboActionActivate, EventAttributeType::OnNormalDamageUp> heard;
    Play(Combo().Extend(8, DoActionIndex, 0));
    // The order counts too: the activation is announced before the buff.
    EXPECT_EQ(heard.Take(),
              (std::vector{EventAttributeType::OnComboActionActivate, EventAttributeType::OnNormalDamageUp}));
    EXPECT_TRUE(ActorOf(Mate).IsStrongNormalHit());
}

TEST_F(SupportAndMissileTest, AHurledTeamMateGetsItsBuffThoughTheOwnerStopsAtOnce) {
    Open(931);
    EXPECT_FALSE(ActorOf(Mate).IsStrongNormalHit());
    // The owner stops on frame 5, the same frame on which the sling starts and touches Mate.
    Play(Sling(5).Extend(5, 0, Mate));
    EXPECT_TRUE(ActorOf(Mate).IsStrongNormalHit());
}

TEST_F(SupportAndMissileTest, AnActivatorThatHasStoppedIsNotSpedUp) {
    Open(923);
    HeardEvents<EventAttributeType::OnMonsterAcceleration> heard;
    // The activator stops on 10, before the main move on 20, so nothing is announced. In the
    // second shot it moves until 30 and is sped up once.
    Play(Combo(10).Extend(20, DoActionIndex, 0));
    EXPECT_TRUE(heard.Take().empty());
    Play(Combo(30).Extend(20, DoActionIndex, 0));
    EXPECT_EQ(heard.Take().size(), 1u);
}

TEST_F(SupportAndMissileTest, AThrownMinionSetsOutInTimeToLandOnItsFrame) {
    Open(921);
    ActorOf(Card).Info()->SlingActionInfo = nullptr; // whose move it would show
    Shoot(Combo()
              .Extend(8, LockOnIndex, Enemy)
              .Extend(12, DoActionIndex, 0)
              .Extend(60, 0, 0, {0, 3})
              .Damage(60, 50, Enemy, 77));
    StepToFrame(29);
    EXPECT_FALSE(Actors().GetActor(50));
    StepToFrame(45);
    const Ref<ActorBase> minion = Actors().GetActor(50);
    ASSERT_TRUE(minion);
    EXPECT_EQ(minion->Hp(), 77);
    // Frame 45 is halfway between setting out on 30 and landing on 60, and z = -3 is halfway
    // between the card at -9 and the landing place at 3.
    EXPECT_NEAR(minion->Position().z, -3, 0.5f);
    EXPECT_GT(minion->Position().y, 0);
    StepToRest();
    EXPECT_NEAR(Frame(), 60, 2);
    EXPECT_EQ(minion->Position(), glm::vec3(0, 0, 3));
}

TEST_F(SupportAndMissileTest, MinionsStayForTheirTurnsOrUntilNewOnesCome) {
    Open(921);
    const auto summon = [](int serial) {
        return Sling().Extend(8, 0, 0, {4, 0}).Damage(8, serial, Enemy, 77);
    };
    Play(summon(50));
    // A new summon clears the earlier minion away, so 50 is gone as soon as 51 has come.
    Play(summon(51));
    EXPECT_FALSE(Actors().GetActor(50));
    // Turns of the other side do not use up the stay. The minion outlasts the first turn of its
    // own side and leaves when the second begins.
    for (const auto& [shooter, stays] :
         {std::pair{Enemy, true}, {Card, true}, {Enemy, true}, {Card, false}}) {
        BeginTurn(shooter);
        EXPECT_EQ(bool(Actors().GetActor(51)), stays);
    }
}

TEST_F(SupportAndMissileTest, AMinionUnderAMonstersSerialDoesNotTakeThatMonsterWithIt) {
    Open(921);
    // The minion is given serial 12, which Mate already has. The empty sling after it clears old
    // minions, and this must not remove the monster with that number.
    Play(Sling().Extend(8, 0, 0, {4, 0}).Damage(8, Mate, Enemy, 77));
    Play(Sling());
    EXPECT_TRUE(Actors().GetMonster(Mate));
}

TEST_F(SupportAndMissileTest, ASummonerStrikesOnceAfterItsWindUp) {
    Open(908);
    HeardEvents<EventAttributeType::OnSummonerActionActivate> heard;
    const auto strike = [this](std::vector<int> targets) {
        ISummonerAction::Results results;
        for (const int target : targets) {
            results.emplace_back().set_target_serial(target);
            results.back().set_damage(30);
        }
        return Foundation::CoroutineManager::StartCoroutine(
            ActorOf(ArenaBuilder::BlackSummoner).DoSummonerAction(results));
    };
    strike({});
    // An unknown first target calls the whole strike off, even with a valid one behind it, just as
    // an empty list does: no activation is announced.
    strike({7777, Enemy});
    EXPECT_TRUE(heard.Take().empty());

    const Engine::RoutineHandle running = strike({Enemy, OtherEnemy});
    EXPECT_EQ(heard.Take().size(), 1u);
    EXPECT_TRUE(ParentOfPlaying("ShoutEffect", &ActorOf(ArenaBuilder::BlackSummoner).Owner()));
    // The blow falls between 0.4 and 0.7 seconds after the start, and the routine runs on after
    // it, to end by 1.1 seconds.
    Wait(0.4);
    EXPECT_EQ(LossOf(Enemy), 0);
    Wait(0.3);
    EXPECT_EQ(LossOf(Enemy), 30);
    EXPECT_FALSE(running->IsEnded());
    Wait(0.4);
    EXPECT_TRUE(running->IsEnded());
    // Only the first target of the list is struck.
    EXPECT_EQ(LossOf(OtherEnemy), 0);
}

}
