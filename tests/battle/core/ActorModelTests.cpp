/*
 * Plays animations and material changes on the actors of a built arena and reads the outcome back
 * from the model: the animator's state and the material's colours and numbers. The fixture looks
 * up the current model again on every call, so after a swap a test sees the new one. Some states
 * are read right after the call and so have to change at once; others need Step or Wait to let
 * frames pass first.
 */
#include "battle/core/looks/ModelController.h"
#include "engine/animation/Animator.h"
#include "engine/draw/Material.h"
#include "engine/scene/Time.h"
#include "engine/world/WorldGraphic.h"
#include "foundation/core/CoroutineManager.h"
#include "tests/battle/support/BattleTest.h"
#include "tests/support/CaughtLog.h"

using namespace Battle;
using Engine::Animator;
using Engine::Colour;

namespace {

class ActorModelTest : public BattleTest {
protected:
    static constexpr int Monster = 11, Enemy = 21, Summoner = ArenaBuilder::BlackSummoner;

    ActorModelTest() {
        BuildArena(ArenaBuilder::Usual());
        Wait(1);
    }
    Battle::AnimationController& Animation(int serial) const { return *ActorOf(serial).Animation(); }
    Animator& AnimatorOf(int serial) const { return *ActorOf(serial).CurrentModel()->Get<Animator>(); }
    const Engine::Material& Paint(int serial) const {
        return *ActorOf(serial).CurrentModel()->GetFromChildren<Engine::WorldGraphic>()->OwnMaterial();
    }
};

}

TEST_F(ActorModelTest, HitsAlternateExceptWhereTheyWouldInterrupt) {
    // No frame passes between the hits, so each call has to switch the state by itself: first
    // Hit1, then Hit2, then Hit1 again.
    for (const char* state : {"Hit1", "Hit2", "Hit1"}) {
        Animation(Monster).Hit();
        EXPECT_EQ(AnimatorOf(Monster).State(), state);
    }
    Animation(Monster).Shot();
    // A hit during a shot is dropped; otherwise the flying monster would change to a hit state in
    // mid-flight.
    Animation(Monster).Hit();
    EXPECT_EQ(AnimatorOf(Monster).State(), "Shot");

    Animation(Summoner).StageEnd(false);
    // Once the stage has ended in a loss, neither a hit nor a faint may replace Lose_Start.
    Animation(Summoner).Hit();
    Animation(Summoner).Summoner_Faint(true);
    EXPECT_EQ(AnimatorOf(Summoner).State(), "Lose_Start");
}

// A side may give up while its skill is being cast.
TEST_F(ActorModelTest, ASummonerThatHasLostStaysDown) {
    Animation(Summoner).StageEnd(false);
    Animation(Summoner).Skill_Attack(0);
    Animation(Summoner).ActiveSummonerAction();
    // The wait gives a delayed follow-up of the skill or the action time to show, which a look
    // right after the calls would miss.
    Wait(1);
    EXPECT_EQ(AnimatorOf(Summoner).State(), "Lose_Start");
}

TEST_F(ActorModelTest, TheSpeedGoesToTheModelInTenthsAndEndsTheShotOnce) {
    Animation(Monster).Shot();
    Animation(Monster).SetMoveSpeed(0.57f);
    // 0.57 is 5.7 tenths and the fraction is cut off, so the model gets 5 and not 6.
    EXPECT_EQ(AnimatorOf(Monster).GetFloat("MoveSpeed"), 5);
    Animation(Monster).SetMoveSpeed(0.1f);
    EXPECT_EQ(AnimatorOf(Monster).State(), "ShotEnd");
    Wait(1);
    // ShotEnd has run out into Idle by now. Another low speed must not start it a second time.
    Animation(Monster).SetMoveSpeed(0);
    EXPECT_EQ(AnimatorOf(Monster).State(), "Idle");
}

TEST_F(ActorModelTest, BothKindsOfModelKnowEveryMomentAndComeBackToRest) {
    using A = Battle::AnimationController;
    // Each entry is one moment, played from rest. What holds a pose is paired with the call that
    // releases it, since the model could not return to Idle otherwise.
    const std::vector<std::function<void(A&)>> ofBoth{
        [](A& a) {
            a.ActiveChange(true), a.SetShotReady(true), a.SetShotReady(false), a.ChangeDefence(false);
        },
        [](A& a) { a.ChangeComboAction(true), a.ChangeDefence(false); },
        [](A& a) { a.ActiveComboAction(), a.StopComboAction(true); },
        [](A& a) { a.ActiveSlingAction(), a.StopSlingAction(true); },
        [](A& a) { a.ActiveAutoAction(), a.StopAutoAction(false); },
        &A::Press,
        &A::Jump,
        &A::Shot_Set,
        &A::Appear,
        &A::Hit};
    const std::vector<std::function<void(A&)>> ofSummoners{
        [](A& a) { a.Skill_Attack(1); },
        [](A& a) { a.Skill_DeadlySkillShotReady(0), a.ReceiveShotInfo(); },
        [](A& a) { a.Emotion(2); },
        [](A& a) { a.Summoner_Faint(true), a.Summoner_Faint(false); },
        &A::NormalShot_Ready,
        &A::Skill_Casting,
        &A::Projectile,
        &A::Summon,
        &A::ActiveSummonerAction};
    const CaughtLog log;
    const auto play = [&](int serial, const auto& moments) {
        for (const auto& moment : moments) {
            moment(Animation(serial));
            // The state needs these frames to leave Idle; without them the loop below could end at
            // once on the rest before the moment.
            Step(2);
            // The limit of 300 frames turns a state that never comes back into a failed
            // expectation instead of an endless loop.
            for (int frame = 0; frame < 300 && AnimatorOf(serial).State() != "Idle"; ++frame)
                Step();
            // The index comes from the element's address, so the loop variable must stay a
            // reference into the vector.
            EXPECT_EQ(AnimatorOf(serial).State(), "Idle") << "moment " << &moment - moments.data();
        }
    };
    play(Monster, ofBoth);
    play(Summoner, ofBoth);
    play(Summoner, ofSummoners);
    EXPECT_FALSE(log.Has("The animator of")) << log.Text();
}

TEST_F(ActorModelTest, AWaitForAnAnimationEndsWithItOrGivesUp) {
    const auto wait = [&] {
        return Foundation::CoroutineManager::StartCoroutine(Animation(Summoner).WaitUntilAnimationFinish());
    };
    Animation(Summoner).Summon();
    const auto summoning = wait();
    // The summoning lasts longer than 0.3 seconds and is over by 0.8, and the wait has to end with
    // it.
    Wait(0.3);
    EXPECT_FALSE(summoning->IsEnded());
    Wait(0.5);
    EXPECT_TRUE(summoning->IsEnded());

    // Nothing is left to wait for, so only the time limit ends this one: it still runs after 4.8
    // seconds and has given up by 5.2.
    const auto inVain = wait();
    Wait(4.8);
    EXPECT_FALSE(inVain->IsEnded());
    Wait(0.4);
    EXPECT_TRUE(inVain->IsEnded());

    Engine::Time::SetScale(10);
    // At ten times the speed the wait is over as soon as it is started, before any frame passes.
    EXPECT_TRUE(wait()->IsEnded());
}

TEST_F(ActorModelTest, AHitFlashesTheOneThatIsHitAndNobodyElse) {
    EXPECT_NE(Paint(Monster).GetColour("_TeamColor"), Paint(Enemy).GetColour("_TeamColor"));
    ActorOf(Enemy).GotHit(&ActorOf(Monster), 1, Common::Types::AttackType::Normal);
    // The flash is short: the tint has left white after 0.07 seconds and is white again half a
    // second later. The attacker staying white shows that the two do not share a material.
    Wait(0.07);
    EXPECT_NE(Paint(Enemy).GetColour("_TintColor"), Colour::White);
    EXPECT_EQ(Paint(Monster).GetColour("_TintColor"), Colour::White);
    Wait(0.5);
    EXPECT_EQ(Paint(Enemy).GetColour("_TintColor"), Colour::White);
}

TEST_F(ActorModelTest, AnXrayRefusesColoursAndLeavesNoTrace) {
    ModelController& model = *ActorOf(Monster).ModelController();
    model.SetMaterialType(ActorMaterialType::RedXray);
    // The black is refused while the x-ray is on, so the tint stays white.
    model.SetColor(Colour::Black);
    EXPECT_EQ(Paint(Monster).GetColour("_TintColor"), Colour::White);
    EXPECT_EQ(Paint(Monster).GetFloat("_Ghost"), 1);
    EXPECT_GT(Paint(Monster).GetFloat("_FrameWidth"), 0);
    // Going back to Main has to reset both the ghost and the frame, or the x-ray would still show
    // on the normal look.
    model.SetMaterialType(ActorMaterialType::Main);
    EXPECT_EQ(Paint(Monster).GetFloat("_Ghost"), 0);
    EXPECT_EQ(Paint(Monster).GetFloat("_FrameWidth"), 0);
}

TEST_F(ActorModelTest, OnlyAnotherModelIsAnnouncedAndTheDeadOneIsHidden) {
    ModelController& model = *ActorOf(Monster).ModelController();
    const auto first = model.CurrentModel();
    int changes = 0;
    model.OnModelChanged.Add([&](auto) { ++changes; });
    // Neither of these two calls counts as a change. Only Monster_920 raises the event, and then
    // the model held in first is hidden.
    model.ActiveModel("model/monster:Monster_908");
    model.ActiveModel("model/monster:Nobody");
    EXPECT_EQ(changes, 0);
    model.ActiveModel("model/monster:Monster_920");
    EXPECT_EQ(changes, 1);
    EXPECT_FALSE(first->IsShown());

    ActorOf(Monster).ProcessDead();
    EXPECT_FALSE(model.CurrentModel()->IsShown());
    // Death outlasts a change of model: the new one stays hidden too, even after ShowModel. Only
    // ActiveCurrentModel brings it back.
    model.ActiveModel("model/monster:Monster_908");
    ActorOf(Monster).ShowModel();
    EXPECT_FALSE(model.CurrentModel()->IsShown()) << "Neither another role nor a skill raises the dead";
    model.ActiveCurrentModel();
    EXPECT_TRUE(model.CurrentModel()->IsShown());
}

TEST_F(ActorModelTest, WhatAStunnedSummonerIsToldToShowIsNotKeptUntilItWakes) {
    Animation(Summoner).Summoner_Faint(true);
    Animation(Summoner).Emotion(0);
    Step(2);
    EXPECT_EQ(AnimatorOf(Summoner).State(), "Laugh");
    // The laugh plays over the faint and then falls back to it. Had it been kept, it would come up
    // again after the faint ends, where Idle is expected.
    Wait(2);
    EXPECT_EQ(AnimatorOf(Summoner).State(), "Faint");
    Animation(Summoner).Summoner_Faint(false);
    Wait(0.5);
    EXPECT_EQ(AnimatorOf(Summoner).State(), "Idle");
}
