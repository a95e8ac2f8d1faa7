/*
 * Places monsters and lets White's AIs aim, shoot and score. Some tests play a whole turn and
 * compare the inputs heard and the direction of the shot, tracing its path again where the touched
 * actors matter. Others call the scorers or the trainer directly with made-up paths. Serials count
 * from 11 in the order of placing, so that order decides which numbers the inputs show.
 */
#include "battle/ai/kinds/TrainingStageAI.h"
#include "battle/ai/shots/ShotPoints.h"
#include "battle/core/controllers/SummonerFaintcontroller.h"
#include "battle/core/queries/GetGuideLinePositions.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "tests/battle/ai/AITest.h"

#include <set>

namespace {

using namespace Battle;
using Engine::Ref;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

class AimingAITest : public AITest {
protected:
    // On the way to the first rebound and just after it.
    std::vector<Ref<ActorBase>> TouchedByTheShot() const {
        // Needs a turn that has been played: without a shot ShotDirection throws, and the shooter
        // is whoever has the turn now. An actor touched twice is listed twice.
        const Actor& shooter = *Actors().CurrentTurnActor();
        std::vector<Ref<ActorBase>> touched;
        GetGuideLinePositions::Invoke(shooter, ShotDirection(), 1, 1, 1, shooter.AttackSize(),
                                      [&](Ref<ActorBase> actor) { touched.push_back(actor); });
        return touched;
    }
    // The cast throws unless the test opened "TrainingStageAI".
    TrainingStageAI& Trainer() const { return dynamic_cast<TrainingStageAI&>(*AI); }
    int TrainersPoints(Ref<Actor> shooter, const std::vector<Ref<ActorBase>>& touched) const {
        return Trainer().GetDirectionPoint(*shooter, touched);
    }
};

TEST_F(AimingAITest, WhatEachScorerGivesForAPath) {
    using namespace ShotPoints;
    Open("DummyAI");
    const auto mate = Own(910, {0, 9}), sealed = Own(910, {6, 9});
    const auto well = Stand(910, Black, {0, -9}), weak = Stand(910, Black, {6, -9});
    const auto summoner = Summoner(Black);
    sealed->SealComboAction(1);
    SetHp(weak, weak->MaxHp() * 4 / 10);
    // The second direction runs close to the x axis, which some of the scorers punish.
    const glm::vec3 free(1, 0, 1), alongAxis(-1, 0, 0.17f);

    const Scorer scorers[] = {GetPointShotToLowHp, GetPointFinishOffLowHp, GetPointUseSlingActionDefault,
                              GetPointUseSlingAction_Missile_LongDistance, GetPointStoryMode12};
    // The numbers stand in the order of the scorers. The last scorer gives 80 for one touch and
    // 160 for two, and the direction along the axis costs it 100, so 80 becomes -20. The fourth
    // takes nothing off for that direction.
    const std::pair<Path, std::vector<int>> cases[] = {
        {{free, {weak}}, {20, 40, 20, 20, 80}},
        {{free, {well, well}}, {20, 20, 20, 10, 160}},
        {{free, {summoner}}, {0, 0, 0, 5, 0}},
        {{free, {mate, sealed, mate, Summoner(White)}}, {0, 0, 160, 0, 160}},
        {{alongAxis, {well}}, {-90, -90, -90, 10, -20}},
    };
    for (const auto& [path, expected] : cases) {
        std::vector<int> points;
        for (const Scorer scorer : scorers)
            points.push_back(scorer(White, path));
        EXPECT_EQ(points, expected);
    }
}

TEST_F(AimingAITest, TheLowHpAIGoesForTheWeakenedMonster) {
    Open("ShotToLowHpAI");
    const auto shooter = Own(910, {0, 9});
    const auto left = Stand(910, Black, {-8, -5}), right = Stand(910, Black, {8, -5});
    for (const auto& [weak, well] : {std::pair(left, right), {right, left}}) {
        SetHp(weak, 1);
        // The other monster was weakened in the round before, so it has to be restored to full
        // health.
        SetHp(well, well->MaxHp());
        PlayAITurn(shooter);
        // There is no "pick", because the shooter already has the turn.
        EXPECT_THAT(Heard.Inputs, ElementsAre("press 11", "release 11", "shot 11"));
        EXPECT_THAT(TouchedByTheShot(), Contains(Ref<ActorBase>(weak)));
        EXPECT_THAT(Heard.Drags, SizeIs(testing::AllOf(testing::Ge(8u), testing::Le(11u))));
    }
}

TEST_F(AimingAITest, ChanceDecidesAmongEqualDirections) {
    Open("DummyAI");
    const auto shooter = Own(910, {0, 9});
    // No enemy monster is placed, so many directions score the same and thirty draws have to give
    // more than five different ones. Directions within 0.17 of an axis must not come up.
    std::set<float> headings;
    for (int i = 0; i < 30; ++i) {
        const glm::vec3 way = ShotPoints::FindDirection(shooter, ShotPoints::GetPointShotToLowHp, 1);
        EXPECT_GT(std::min(std::abs(way.x), std::abs(way.z)), 0.17f);
        headings.insert(std::atan2(way.x, way.z));
    }
    EXPECT_GT(headings.size(), 5u);
}

TEST_F(AimingAITest, TheSecondLessonOpensWithAFixedShotAndThenGoesForCombos) {
    Open("Tutorial2AI");
    const auto shooter = Own(910, {0, 9}), mate = Own(908, {6, 3});
    // The given shot serves for one turn only. The second turn has a fixed direction of its own,
    // and the AI goes for combos from the third.
    AI->SetShotInfo({.ShotMonsterSerial = 11, .Direction = {0, 0, -1}});
    PlayAITurn(shooter);
    EXPECT_THAT(ShotDirection(), IsAt(0, -1));
    PlayAITurn(shooter);
    EXPECT_THAT(ShotDirection(), IsAt(-0.969f, 0.248f));
    PlayAITurn(shooter);
    int combos = 0;
    GetGuideLinePositions::Invoke(*shooter, ShotDirection(), 2, 2, 2, shooter->AttackSize(),
                                  [&](Ref<ActorBase> actor) { combos += actor.Get() == mate.Get() ? 1 : 0; });
    EXPECT_GT(combos, 0);
}

TEST_F(AimingAITest, WithoutASummonerOrATurnActorItStillShoots) {
    Open("ShotToTeamAI");
    Own(910, {0, 9})->SetShotable(false);
    Own(908, {6, 3});
    Actors().RemoveSummoner(Summoner(White));
    // Nobody has the turn and 11 may not shoot, so the AI picks 12. The handler then gives 12 the
    // turn, which it needs when it notes the shot.
    PlayAITurn(nullptr);
    EXPECT_THAT(Heard.Inputs, ElementsAre("pick 12", "press 12", "release 12", "shot 12"));
    EXPECT_THAT(ShotDirection(), IsAt(-0.243f, -0.970f));
}

TEST_F(AimingAITest, TheTrainerCountsHitsUntilTheShooterStops) {
    Open("TrainingStageAI");
    const auto slinger = Own(910, {0, 9}), mate = Own(908, {6, 9});
    const auto well = Stand(910, Black, {0, -9}), hurt = Stand(910, Black, {6, -9});
    SetHp(hurt, hurt->MaxHp() - 1);
    EXPECT_EQ(TrainersPoints(slinger, {well}), 3);
    EXPECT_EQ(TrainersPoints(slinger, {hurt}), 5);
    EXPECT_EQ(TrainersPoints(slinger, {Summoner(Black)}), 0);
    // The mate brings 10 once, however often it is touched, and the enemy adds 3.
    EXPECT_EQ(TrainersPoints(slinger, {mate, mate, well}), 13);
    // The slinger stops at the first enemy, so nothing after it counts.
    EXPECT_EQ(TrainersPoints(slinger, {well, mate, hurt}), 3);

    // A copy, so that the changes do not reach other monsters with the same record. The slinger
    // keeps this pointer, so later changes to the copy still take effect.
    auto record = std::make_shared<Common::StaticData::Actor::ActorInfo>(slinger->ActorInfo());
    record->SlingActionInfoId = 0;
    slinger->Info()->ActorInfo = record;
    // Without the sling action the path goes on and each touch of an enemy counts: 3 + 10 + 5 + 5
    // = 23.
    EXPECT_EQ(TrainersPoints(slinger, {well, mate, hurt, hurt}), 23);
    record->PusingInfo = Own(920, {12, 9})->ActorInfo().PusingInfo; // a large one
    EXPECT_EQ(TrainersPoints(slinger, {well, mate, hurt, hurt}), 3);

    // While its own summoner is faint the trainer values things the other way round: the enemy
    // summoner rises from 0 to 6 and the hurt monster falls from 5 to 0.
    Summoner(White)->SummonerFaintController()->SetFaintTurn(2);
    EXPECT_EQ(TrainersPoints(slinger, {Summoner(Black)}), 6);
    EXPECT_EQ(TrainersPoints(slinger, {hurt}), 0);
    Actors().RemoveSummoner(Summoner(White));
    EXPECT_EQ(TrainersPoints(slinger, {mate}), 0);
}

TEST_F(AimingAITest, TheTrainerValuesABombOnlyNearALivingEnemy) {
    Open("TrainingStageAI");
    const auto bomb = Own(920, {0, 9}), healer = Own(933, {4, 0});
    const auto enemy = Stand(910, Black, {0, -1});
    // The enemy is exactly 10 away, which still counts. At 9.01 the distance is 10.01 and the bomb
    // is worth nothing.
    EXPECT_EQ(Trainer().GetComboActivatePoint(*bomb), 15);
    EXPECT_EQ(Trainer().GetComboActivatePoint(*healer), 0);
    bomb->SetPosition({0, 0, 9.01f});
    EXPECT_EQ(Trainer().GetComboActivatePoint(*bomb), 0);
    bomb->SetPosition({0, 0, 5});
    // At a distance of 6 only the enemy's death can explain the 0.
    SetHp(enemy, 0);
    EXPECT_EQ(Trainer().GetComboActivatePoint(*bomb), 0);
}

TEST_F(AimingAITest, TheTrainerChoosesItsMonsterAndHeedsNoScript) {
    Open("TrainingStageAI");
    const auto archer = Own(908, {6, 3});
    const auto healer = Own(933, {0, 9}); // only the archer's combo is worth anything
    // Each of the two monsters that may shoot contributes 37 entries.
    EXPECT_THAT(Trainer().CalculateShotInfo(), SizeIs(2 * 37));
    AI->SetShotInfo({.ShotMonsterSerial = 11, .Direction = {0, 0, -1}});
    PlayAITurn(archer);
    // The script named 11, yet the trainer picks 12, whose shot can set off the archer's combo.
    EXPECT_THAT(Heard.Inputs, ElementsAre("pick 12", "press 12", "release 12", "shot 12"));

    PlayAITurn(archer, true);
    EXPECT_THAT(Heard.Inputs, IsEmpty());
    // Now neither monster can shoot, one barred and one dead, and the turn has to pass without
    // inputs or errors.
    archer->SetShotable(false);
    SetHp(healer, 0);
    PlayAITurn(archer);
    EXPECT_THAT(Heard.Inputs, IsEmpty());
    EXPECT_FALSE(Log.Has("[error]")) << Log.Text();
}

}
