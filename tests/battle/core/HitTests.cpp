/*
 * Follows a hit from the frame it lands on to what it changes: shield and hit points, the events
 * posted, rage, buffs, seals and size. Shots are written as lists of hits by frame and played
 * through the arena, while smaller rules are tried by calling the actors directly. Turns end
 * through CleanUp for one side, which is what buffs and seals count.
 */
#include "battle/core/controllers/HpController.h"
#include "battle/core/controllers/MonsterSizeController.h"
#include "engine/physics/Collider.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "tests/battle/core/CoreTest.h"

using namespace Battle;
using namespace Engine;
using namespace testing;
using Common::Types::AttackType;
using Common::Types::ChangeHpReason;

class HitTest : public CoreTest {
protected:
    HitTest() { BuildArena(ArenaBuilder::Usual()); }

    static ShotBuilder Flight() { return ShotBuilder(11).Way(0, {0, 0}, {0, 1}, 10).Stop(20, {0, 2}); }
};

TEST_F(HitTest, TheShieldTakesALossFirstAndHitPointsKeepTheirBounds) {
    const int max = ActorOf(21).MaxHp();
    const struct {
        int Hp, Shield, Delta;
        // A loss of 50 against a shield of 30 takes 20 from the hit points. The posted change
        // keeps the full -25 even when only 10 were left, while the turn's total counts just those
        // 10. Losses of the shield are not in the total.
        std::array<int, 5> After; // hit points, shield, their deltas as posted, the turn's total
    } cases[] = {{100, 30, -20, {100, 10, 0, -20, 0}},
                 {100, 30, -50, {80, 0, -20, -30, 20}},
                 {10, 0, -25, {0, 0, -25, 0, 10}},
                 {max - 10, 5, 50, {max, 5, 50, 0, 0}}};
    const auto hp = ActorOf(21).HpController();
    HeardRecords<Event::OnChangeActorHp, Events::OnChangeActorHpParam> posted;
    for (const auto& given : cases) {
        // Clears the turn's total, which would otherwise carry over from the case before.
        hp->CleanUp();
        hp->Sync(given.Hp, given.Shield);
        hp->ChangeHp(given.Delta, ChangeHpReason::NormalHit);
        const auto& change = posted.Last();
        // The extra parentheses keep the macro from splitting its arguments at the commas inside
        // the braces.
        EXPECT_THAT((std::array{change.Current, change.Shield, change.DeltaHp, change.DeltaShield,
                                hp->TotalDamageInThisTurn()}),
                    given.After);
    }

    hp->ChangeHp(-30, ChangeHpReason::NormalHit);
    // A revival sets the hit points but posts changes of 0, so it is not taken for a hit or a
    // heal.
    ActorOf(21).Revive(0.5f);
    const auto& revival = posted.Last();
    EXPECT_THAT((std::array{revival.Current, revival.DeltaHp, revival.DeltaShield}),
                ElementsAre(max / 2, 0, 0));
}

TEST_F(HitTest, ASummonerRagesBelowItsThresholdWhileItLives) {
    HeardEvents<Event::OnRageMode> rage;
    HeardEvents<Event::OnChangeSummonerHp, Event::OnChangeEnemySummonerHp> changes;
    std::vector<bool> rages;
    rage.Look = [&](auto* record) { rages.push_back(static_cast<Events::OnRageModeParam*>(record)->Active); };
    // 720 is exactly 30 percent and does not rage yet; the loss of 1 that follows brings it to 719
    // and starts the rage.
    ActorOf(BlackSummoner).HpController()->Sync(720, 0); // of 2400
    ActorOf(BlackSummoner).ProcessDamage(1, ChangeHpReason::NormalHit);
    ActorOf(WhiteSummoner).ProcessDamage(1, ChangeHpReason::NormalHit);
    EXPECT_THAT(rages, ElementsAre(false, true, false));
    EXPECT_THAT(changes.Take(), ElementsAre(Event::OnChangeSummonerHp, Event::OnChangeSummonerHp,
                                            Event::OnChangeEnemySummonerHp));
    ActorOf(WhiteSummoner).ProcessDamage(9999, ChangeHpReason::NormalHit);
    // A summoner without hit points is below the threshold too, but the dead do not rage.
    EXPECT_FALSE(rages.back());
}

TEST_F(HitTest, HitsLandOnExactlyTheirFrame) {
    Shoot(Flight()
              .Hit(5, ArenaBuilder::FirstWall, 99)
              .Hit(12, 21, 10)
              .Hit(12, 22, 20)
              .Hit(14, 21, 1)
              .Hit(13, 23, 40));
    StepToFrame(11);
    EXPECT_EQ(LossOf(21), 0);
    Step();
    EXPECT_EQ(LossOf(21), 10);
    EXPECT_EQ(LossOf(22), 20);
    StepToRest();
    EXPECT_EQ(LossOf(21), 11);
    EXPECT_EQ(LossOf(23), 0) << "it was listed behind a later one";

    Play(Flight().Hit(3, 24, 7));
    EXPECT_EQ(LossOf(24), 7);
    EXPECT_EQ(LossOf(21), 11) << "nothing lands twice";
}

TEST_F(HitTest, ACounterIsAnnouncedAndASkillTellsItsListeners) {
    HeardEvents<Event::OnSpecialAttack> heard;
    std::vector<int> skills;
    ActorOf(11).OnSkillHit.Add(
        [&](Engine::Ref<Actor>, Engine::Ref<ActorBase>, int id) { skills.push_back(id); });
    ActorOf(11).Hit(&ActorOf(21), 12.9f, AttackType::Counter);
    ActorOf(11).Hit(&ActorOf(21), 5, AttackType::Skill, {}, 90001);
    // A hit on nobody does nothing and is not announced, so only the first counter is heard. The
    // fraction of 12.9 is dropped, which makes the loss 12 + 5 = 17.
    ActorOf(11).Hit(nullptr, 5, AttackType::Counter);
    EXPECT_EQ(LossOf(21), 17);
    EXPECT_THAT(heard.Take(), SizeIs(1));
    EXPECT_THAT(skills, ElementsAre(90001));
}

TEST_F(HitTest, AHitMayLeadToTheRemovalOfBoth) {
    // Both the target and the shooter go while the hit is still being worked on, and another hit
    // of the same shot is due on that frame. Neither may be used afterwards.
    ActorOf(21).OnDamaged.Add([&](Engine::Ref<Actor>, Engine::Ref<ActorBase>, AttackType) {
        Actors().RemoveMonster(21);
        Actors().RemoveMonster(11);
    });
    Play(Flight().Hit(5, 21, 10).Hit(5, 22, 10));
    Wait(1);
    EXPECT_THAT(Actors().AllMonsters(), SizeIs(6));
}

TEST_F(HitTest, ABuffCountsTheTurnsOfItsOwnSideAndCanBeRenewed) {
    Actor& monster = ActorOf(11);
    monster.AddBuff("WellFed", 1);
    EXPECT_TRUE(monster.IsStrongNormalHit());
    EXPECT_FALSE(monster.IsStrongComboAction());
    monster.CleanUp(TeamType::Black);
    monster.CleanUp(TeamType::White);
    // Renewed while it still runs, the buff outlasts one more turn of its own side and ends with
    // the second.
    monster.AddBuff("WellFed", 1, 1, true);
    monster.CleanUp(TeamType::Black);
    EXPECT_TRUE(monster.IsStrongNormalHit());
    monster.CleanUp(TeamType::Black);
    EXPECT_FALSE(monster.IsStrongNormalHit());

    monster.AddBuff("WellFed", 1, 1, true);
    EXPECT_FALSE(monster.IsStrongNormalHit()) << "a renewal adds nothing";
    // The table has no level 77, which logs an error; it has to be named below or TearDown would
    // fail the test.
    monster.AddBuff("WellFed", 77);
    ExpectError("BuffTable not found, BuffId : WellFed, Level : 77, Type : NormalDamageRate");
}

TEST_F(HitTest, ABuffMayTakeItsHolderWithIt) {
    ChangeData({{"BuffInfo.xml",
                 R"(<BuffInfos><BuffInfo Id="Doom" AliveTurn="1" IsEndToDie="true"/></BuffInfos>)"}});
    // The shield must not save the holder when the buff runs out, and none of it is left after
    // death.
    ActorOf(11).SetShieldAmount(50);
    ActorOf(11).AddBuff("Doom", 1);
    Actors().CleanUp(TeamType::Black);
    EXPECT_TRUE(ActorOf(11).IsDead());
    EXPECT_EQ(ActorOf(11).Shield(), 0);
}

TEST_F(HitTest, ASealHoldsForItsTurnsOfEitherSide) {
    ActorOf(11).SealComboAction(2);
    // One turn of each side uses up the seal of 2, whereas a buff counts only its holder's side.
    Actors().CleanUp(TeamType::White);
    EXPECT_FALSE(ActorOf(11).CanComboAction());
    Actors().CleanUp(TeamType::Black);
    EXPECT_TRUE(ActorOf(11).CanComboAction());
}

TEST_F(HitTest, TheColliderFollowsTheTurnAndTheSizeMultipliers) {
    const auto size = ActorOf(11).MonsterSizeController();
    const auto collider = ActorOf(11).Get<SphereCollider>();
    BeginTurn(12);
    size->AddProcedure(1.5f);
    const int doubled = size->AddProcedure(2);
    // During its own side's turn the base radius is 2.2, and the multipliers 1.5 and 2 make 3
    // together.
    EXPECT_FLOAT_EQ(collider->Radius(), 2.2f * 3);
    BeginTurn(21);
    size->RemoveProcedure(doubled);
    // In the other side's turn the base is 1.6. Removing one multiplier by its number leaves the
    // other in force: 1.6 * 1.5 = 2.4.
    EXPECT_FLOAT_EQ(collider->Radius(), 1.6f * 1.5f);
    EXPECT_FLOAT_EQ(ActorOf(11).AttackSize(), 1.6f * 1.5f);
}
