/*
 * Plays small missions and checks what clears a goal, what wins or loses a mission and what a
 * reset restores. Victims are brought down with Hit, or damage and death are applied to the actors
 * directly; IsCleared then tells whether the step is done, and Ending waits for the settlement.
 * The later tests let a reset arrive while a turn is still being played, or after a summoner has
 * fallen, and check that the state of the reset wins.
 */
#include "battle/arena/turn/TurnOpening.h"
#include "battle/core/controllers/SummonerFaintcontroller.h"
#include "battle/mission/steps/MissionStateMessage.h"
#include "protocol/battle/ArenaPlane.h"
#include "protocol/battle/ResetSingleArenaResult.pb.h"
#include "protocol/battle/ShotResult.pb.h"
#include "tests/battle/stages/SmallStageTest.h"
#include "tests/support/HeardEvents.h"

namespace {

using Battle::Actor;
using Common::Types::ChangeHpReason;
using Common::Types::EndMissionType;
using Engine::Ref;
using Event = Events::EventAttributeType;

class GoalTest : public SmallStageTest {
protected:
    EndMissionType Ending() {
        AwaitResult();
        return Lobby.Settlements.back().Result.EndType;
    }
    void WeakenSummoner(TeamType team) {
        // Call this before the mission is played, since it just stores a function that arranges
        // the board. Options.Arrange holds one function, so a second call replaces the first. The
        // team is captured by value because the function outlives this call.
        Options.Arrange = [team](Practice::Game::Board& board) { board.Summoner(team)->Hp = 5; };
    }
};

struct KillCase {
    std::string Kind;
    std::vector<std::pair<std::string, std::string>> Params;
    std::vector<int> Victims; // only the last clears it
    bool IsSummonerWeak = false;
};

class KillGoal : public GoalTest, public testing::WithParamInterface<KillCase> {};

// The goal must still be open before every victim and be cleared after the last. With
// KillTargetEnemies the 933 between 909 and 908 is not asked for and must not count. A weak
// summoner ends KillAllMonstersOrKillSummoner after 933 alone, but leaves KillAllEnemies waiting
// for its three monsters.
TEST_P(KillGoal, ClearsWithItsLastVictim) {
    if (GetParam().IsSummonerWeak)
        WeakenSummoner(TeamType::White);
    PlayWith(Kind(GetParam().Kind, GetParam().Params));
    for (const int id : GetParam().Victims) {
        EXPECT_FALSE(IsCleared()) << "before " << id;
        Hit(id);
        ASSERT_TRUE(ActorWith(id)->IsDead()) << id;
    }
    EXPECT_TRUE(IsCleared());
}

// A weak summoner falls with its first monster.
INSTANTIATE_TEST_SUITE_P(
    , KillGoal,
    testing::Values(KillCase{"KillAllEnemies", {}, {909, 933, 908}, true},
                    KillCase{"KillAllMonstersOrKillSummoner", {}, {909, 933, 908}},
                    KillCase{"KillAllMonstersOrKillSummoner", {}, {933}, true},
                    KillCase{"KillNEnemies", {{"Count", "2"}}, {909, 933}},
                    KillCase{"KillTargetEnemies", {{"Id", "909"}, {"Id", "908"}}, {909, 933, 908}}),
    [](const auto& test) { return test.param.Kind + std::to_string(test.index); });

TEST_F(GoalTest, ASummonerThatFallsLastEndsTheKillingOfAll) {
    WeakenSummoner(TeamType::White);
    // No monster is summoned for White here, so its summoner is the last enemy.
    PlayStory(Step0(Summon("Black", Tortoise, 0, 5) + Peace() + Kind("KillAllEnemies")) + ForEver());
    Hit(EnemySummoner);
    EXPECT_TRUE(IsCleared());
}

TEST_F(GoalTest, KillsCountOnlyWithinTheirWindowOfTurns) {
    PlayWith(Kind("KillNMonsterNTurn", {{"Enable", "true"},
                                        {"Count", "2"},
                                        {"Count", "2"},
                                        {"Locale", "MissionInfo.Goal.Kill"},
                                        {"DelayTime", "0"},
                                        {"Time", "100"},
                                        {"Position", "0,0,12"}}));
    Hit(Frog);
    EXPECT_EQ(TextOf("TutorialMessage/Description"), "Shots: 2. Monsters to defeat: 2.");
    // A shot away from the enemies lets a turn go by without a kill, which pushes the Frog's death
    // out of the window of two turns before the Mushroom falls.
    FlingToward({0, 0, -1});
    AwaitNextTurn();
    Hit(Mushroom);
    EXPECT_FALSE(IsCleared()) << "The first kill is three turns old";
    Hit(Hedgehog);
    EXPECT_TRUE(IsCleared());
}

TEST_F(GoalTest, DamageAddsUpOverAllEnemiesOrOneAndHealingTakesNothingBack) {
    PlayWith(Kind("GiveNDamage", {{"Damage", "100"}}) +
                 Kind("GiveNDamageToTarget", {{"Id", "909"}, {"Damage", "80"}}),
             400);
    // The two places of the text are filled from different conditions: the 100 from GiveNDamage
    // and the name from GiveNDamageToTarget.
    EXPECT_EQ(Battle::MissionStateMessage::BuildMessage("MissionInfo.Goal.Kill", Steps().Conditions()),
              "Shots: 100. Monsters to defeat: Puddlehop.");
    const auto hurt = [&](int id, int damage) {
        ActorWith(id)->ProcessDamage(damage, ChangeHpReason::Unknown);
    };
    // This makes 60 + 30 = 90 in total and 60 for the Frog. The healing of 50 is not subtracted,
    // and the Tortoise is Black's own, so its 200 do not count. Ten more make 100 and clear the
    // first goal; the next ten bring the Frog to 80 and clear the second.
    hurt(Frog, 60), hurt(Mushroom, 30), hurt(Frog, -50), hurt(Tortoise, 200);
    EXPECT_EQ(Steps().Conditions().size(), 2u);
    hurt(Frog, 10);
    EXPECT_EQ(Steps().GetCondition("GiveNDamage"), nullptr);
    EXPECT_FALSE(IsCleared());
    hurt(Frog, 10);
    EXPECT_TRUE(IsCleared());
}

TEST_F(GoalTest, EachWayOfHittingClearsItsOwnGoal) {
    constexpr int Wolf = 910, Dragon = 920;
    PlayStory(R"(<Skill Id="90004"/><StepInfo StartMp="10">)" + Summon("Black", 1, 0, -19) +
              Summon("White", 3, 0, 19) + Kind("TurnSequence", {{"Team", "Black"}}) + Field(400) +
              Summon("Black", Dragon, -6, -2) + Summon("Black", Wolf, 11, -9) +
              Kind("HitEnemyByComboAction") + Kind("HitEnemyBySlingAction") +
              Kind("HitNTargetsBySkill", {{"Id", "90004"}, {"Count", "2"}}) + "</StepInfo>" + ForEver());
    const auto isOpen = [&](std::string_view id) { return Steps().GetCondition(id) != nullptr; };
    // The Dragon is Black's own monster. Hitting it clears the combo goal and leaves the other two
    // open.
    Hit(Dragon);
    EXPECT_FALSE(isOpen("HitEnemyByComboAction"));
    EXPECT_TRUE(isOpen("HitEnemyBySlingAction"));
    EXPECT_TRUE(isOpen("HitNTargetsBySkill"));

    ASSERT_TRUE(AwaitMyShot());
    Press("Mine/Skills/Skill90004");
    // One shot has to clear both goals that are left: the Wolf is flung at the Hedgehog with the
    // skill pressed.
    FlingToward(ActorWith(Hedgehog)->Position() - ActorWith(Wolf)->Position(), Wolf);
    AwaitNextTurn();
    EXPECT_TRUE(IsCleared());
}

TEST_F(GoalTest, AGoalWithoutItsTargetSaysSoAndHoldsItsStep) {
    for (const char* error : {"Target enemy not found, Id : 920", "No target actor id!",
                              "Target not found, Id : 921", "Count 파라미터가 부족함"})
        ExpectError(error);
    PlayWith(
        Kind("KillTargetEnemies", {{"Id", "909"}, {"Id", "920"}}) + Kind("KillTargetEnemies") +
        Kind("GiveNDamageToTarget", {{"Id", "921"}, {"Damage", "1"}}) +
        Kind("KillNMonsterNTurn", {{"Enable", "true"}, {"Locale", "x"}, {"DelayTime", "0"}, {"Time", "1"}}));
    Hit(Frog);
    // The first of the four goals goes on without 920 and is cleared by the Frog's death; the
    // other three have nothing that could clear them.
    EXPECT_EQ(Steps().Conditions().size(), 3u) << "The target that was found still counts";
}

// The end of a mission

TEST_F(GoalTest, KillSummonerIsWonWithTheEnemysFall) {
    WeakenSummoner(TeamType::White);
    PlayWith(Kind("KillSummoner"));
    Hit(Mushroom);
    EXPECT_EQ(Ending(), EndMissionType::Clear);
}

TEST_F(GoalTest, KillSummonerIsLostWhenBothHaveFallen) {
    PlayWith(Kind("KillSummoner"));
    ASSERT_TRUE(AwaitMyShot());
    for (const int summoner : {1, EnemySummoner})
        ActorWith(summoner)->Suicide();
    // Nobody has shot, so the end of the turn is announced by hand to get the mission judged. With
    // both summoners down the loss outweighs the win.
    Events::Send(Event::OnTurnEndAvailable);
    EXPECT_EQ(Ending(), EndMissionType::Fail);
}

TEST_F(GoalTest, ASummonerThatIsDownAlreadyEndsTheMissionInTheNextStep) {
    WeakenSummoner(TeamType::White);
    // The summoner's fall clears step 0 and is over when step 1 begins, so
    // EndMissionIfSummonerDead has to look at the state instead of waiting for a death.
    PlayStory(Step0(Field() + Kind("KillAllMonstersOrKillSummoner")) +
              LocalStep(Kind("EndMissionIfSummonerDead") + Waiting()));
    Hit(Mushroom);
    EXPECT_EQ(Ending(), EndMissionType::Clear);
}

TEST_F(GoalTest, ClearInNTurnFailsWithTheEndOfItsLastTurn) {
    PlayWith(Kind("ClearInNTurn", {{"Count", "2"}}));
    Hit(Mushroom);
    ASSERT_FALSE(IsOver());
    Hit(Frog);
    EXPECT_EQ(Ending(), EndMissionType::Fail);
}

TEST_F(GoalTest, ClearInNTurnOrResetCountsTurnsAndStepsBack) {
    PlayStory(
        Step0(Field() + Kind("ProcessChangeTurn")) + LocalStep(Kind("KillNEnemies", {{"Count", "1"}})) +
        LocalStep(Kind("ClearInNTurnOrReset", {{"Count", "2"}, {"StepIndex", "-1"}}) + Kind("KillSummoner")));
    Hit(Mushroom); // the turn after it is the first
    EXPECT_EQ(Steps().CurrentStepIndex(), 2);
    Hit(Frog);
    Wait(2.1);
    // StepIndex counts from the step itself: 2 - 1 = 1.
    EXPECT_EQ(Steps().CurrentStepIndex(), 1);
}

// The enemy's scripted boar runs the player's only monster down.
class DefeatTest : public GoalTest {
protected:
    // White begins, and the boar's shot along -z from (0, 8) meets the Tortoise at (0, -5), which
    // has 10 hit points. The step removes existing monsters before it summons, so playing it again
    // does not double them. The raw string ends just after the opening quote of MissionType, which
    // the last character closes.
    void PlayDefeat(const std::string& rules, const std::string& missionType = "Story") {
        PlayScript(
            Step0(Kind("RemoveExistMonsters") + Summon("Black", Tortoise, 0, -5, 10) +
                      Summon("White", 911, 0, 8) + Peace() + rules +
                      Kind("EnemyShot",
                           {{"MonsterId", "911"}, {"Direction", "0,0,-1"}, {"Additional", "OnlyReserve"}}),
                  false) +
                ForEver(),
            R"(AIId="TutorialAI" FirstTurnTeam="White" MissionType=")" + missionType + '"');
    }
};

TEST_F(DefeatTest, TheLossOfTheLastMonsterResetsTheStep) {
    PlayDefeat(Kind("ResetWhenMyMonstersAllDeadOrSummonerDead") + Kind("KillSummoner"));
    const Ref<Actor> first = ActorWith(Tortoise);
    ASSERT_TRUE(AwaitMyShot());
    // The reset replaces the monster instead of healing it: the old reference is empty, and
    // ActorWith finds a new one with its full 10.
    EXPECT_FALSE(first);
    EXPECT_EQ(ActorWith(Tortoise)->Hp(), 10);
}

// A training shows no banner first, so the answer comes while the death is still being played.
TEST_F(DefeatTest, TheEndOfATurnDoesNotUndoAResetThatHasOvertakenIt) {
    PlayDefeat(Kind("ResetWhenMyMonstersAllDeadOrSummonerDead") + Kind("KillSummoner"), "Training");
    const Ref<Actor> first = ActorWith(Tortoise);
    bool isOvertaken = false;
    // Notes whether the Tortoise was already gone when the turn's result was about to be synced.
    // Without this the test could pass on a run in which the reset came too late to overtake
    // anything.
    Arena().OnBeforeSync.Add([&](const auto&) { isOvertaken |= !first; });
    WaitUntil([&] { return !first && !Arena().IsTurnProcessing(); });
    EXPECT_TRUE(isOvertaken);
    ExpectSameAsServer();
    for (const TeamType side : {TeamType::Black, TeamType::White})
        EXPECT_EQ(Arena().Actors().GetSummoner(side)->SummonerFaintTurn(), 0);
}

// One in which a skill acts, and after which its victim would have 5 hit points.
TEST_F(GoalTest, NeitherDoesTheEndOfASkippedTurn) {
    PlayWith(Waiting());
    ASSERT_TRUE(AwaitMyShot());
    const Ref<Actor> frog = ActorWith(Frog);
    const auto skipped = std::make_shared<Battle::Wire::ShotResult>();
    (*skipped->mutable_skill_results())[1];
    auto* state = skipped->add_monster_sync_infos();
    state->set_serial(frog->Serial());
    *state->mutable_position() = Battle::Wire::ToWire(frog->Position());
    *state->mutable_direction() = Battle::Wire::ToWire(frog->TowardDir());
    state->set_hp(5);
    Battle::Wire::ResetSingleArenaResult reset;
    *reset.add_sync_infos()->mutable_base_sync_info() = *state;
    // The reset gives 15 hit points in the first round and 18 in the second, so neither the turn's
    // 5 nor a value left over from the round before can pass for it.
    for (const int frames : {0, 3}) { // while the dead revive, and at the turn's end
        const int hp = 15 + frames;
        reset.mutable_sync_infos(0)->mutable_base_sync_info()->set_hp(hp);
        const Engine::RoutineHandle change = Arena().PlayTurnChange({.SkipTurnResult = skipped});
        Step(frames);
        ASSERT_FALSE(change->IsEnded());
        Arena().OvertakePlay(reset);
        WaitUntil([&] { return change->IsEnded(); }, 20);
        EXPECT_EQ(frog->Hp(), hp);
    }
}

TEST_F(GoalTest, ASummonerWhomAResetBringsBackIsNoLongerStunned) {
    PlayWith(Kind("KillSummoner"));
    ASSERT_TRUE(AwaitMyShot());
    const Ref<Actor> summoner = ActorWith(EnemySummoner);
    // The stun is set before the death, so that it is still there when SyncAlive brings the
    // summoner back and has to end it.
    summoner->SummonerFaintController()->SetFaintTurn(2);
    summoner->Suicide();

    Battle::Wire::ResetSingleArenaResult_SyncInfo state;
    state.mutable_base_sync_info()->set_serial(summoner->Serial());
    state.mutable_base_sync_info()->set_level(summoner->Level());
    state.mutable_base_sync_info()->set_hp(100);
    Arena().SyncAlive(state);
    EXPECT_EQ(summoner->Hp(), 100);
    EXPECT_EQ(summoner->SummonerFaintTurn(), 0);
}

TEST_F(DefeatTest, APracticeFightIsFoughtAgainUntilItIsWon) {
    WeakenSummoner(TeamType::Black);
    PlayDefeat(Kind("PracticeFight"));
    HeardEvents<Event::OnRequestResetMission> resets;
    ASSERT_TRUE(AwaitMyShot());
    // Black's weak summoner falls with the Tortoise, which loses the fight: one reset is
    // requested, and afterwards the summoner is alive again.
    EXPECT_EQ(resets.Take().size(), 1u);
    EXPECT_FALSE(ActorWith(1)->IsDead());

    ActorWith(EnemySummoner)->Suicide();
    Events::Send(Event::OnTurnEndAvailable);
    EXPECT_TRUE(IsCleared());
}

}
