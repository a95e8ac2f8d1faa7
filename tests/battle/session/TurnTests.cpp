/*
 * Tests how a running battle plays its turns, with the server replaced by messages that the test
 * hands in. A test gives messages to the client with Receive or Enqueue, lets time pass with Wait,
 * Step or WaitUntil, and checks the messages sent, the events raised and the state of the arena.
 * TurnTest begins the arena and supplies a ready turn and a standard shot. Input goes through
 * Flinger's routines or the commands of the screen. A shot takes time to play, so tests wait for
 * its FinishTurn before they judge the outcome.
 */
#include "battle/core/looks/ModelMaterialController.h"
#include "battle/core/world/FrameController.h"
#include "battle/hud/screen/InGameController.h"
#include "battle/input/guides/DragRenderer.h"
#include "battle/input/guides/GuideLineRenderer.h"
#include "battle/input/touch/InputHandler.h"
#include "engine/Frame.h"
#include "engine/base/Clock.h"
#include "engine/base/MainThread.h"
#include "engine/draw/Material.h"
#include "engine/routine/Routines.h"
#include "engine/scene/Time.h"
#include "foundation/events/battle/AimEvents.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "foundation/events/battle/TurnEvents.h"
#include "foundation/util/InfiniteLoopChecker.h"
#include "online/link/dispatch/IDispatcher.h"
#include "online/player/MyInfo.h"
#include "online/player/UserConfig.h"
#include "online/service/models/PlayerModels.h"
#include "practice/flinger/Flinger.h"
#include "protocol/TickDate.h"
#include "protocol/battle/ActiveInstantSkill.pb.h"
#include "protocol/battle/AddBuffInfo.pb.h"
#include "protocol/battle/ArenaResult.pb.h"
#include "protocol/battle/ChangeHp.pb.h"
#include "protocol/battle/ChangeShotActor.pb.h"
#include "protocol/battle/DamagePreview.pb.h"
#include "protocol/battle/EndSingleArena.pb.h"
#include "protocol/battle/FinishTurn.pb.h"
#include "protocol/battle/PauseInfo.pb.h"
#include "protocol/battle/Ping.pb.h"
#include "protocol/battle/PlayerSyncInfo.pb.h"
#include "protocol/battle/ReconnectInfo.pb.h"
#include "protocol/battle/ReconnectResult.pb.h"
#include "protocol/battle/RecordedArenaInfo.pb.h"
#include "protocol/battle/RequestArenaInfo.pb.h"
#include "protocol/battle/ResetSingleArenaResult.pb.h"
#include "protocol/battle/ResumeInfo.pb.h"
#include "protocol/battle/SessionClosed.pb.h"
#include "protocol/battle/ShotInfo.pb.h"
#include "protocol/battle/SpeechInfo.pb.h"
#include "protocol/battle/Surrender.pb.h"
#include "protocol/battle/SyncArrow.pb.h"
#include "staticdata/records/battle/EmotionInfo.h"
#include "tests/battle/live/ScriptedSessionTest.h"
#include "tests/battle/support/ProbeSkill.h"
#include "tests/protocol/MakeFromText.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/HeardEvents.h"

namespace {

using namespace Engine;
namespace Wire = Battle::Wire;
namespace Flinger = Practice::Flinger;
using Common::Protocol::MakeFromText;
using Common::Types::ChangeHpReason;
using enum Events::EventAttributeType;

class TurnTest : public ScriptedSessionTest {
protected:
    TurnTest() {
        // The player has Black's side. Skill 90001 goes along with a shot, 90003 is an instant
        // skill that needs a target, and 90002 belongs to the opponent.
        Begin(ArenaBuilder::Usual()
                  .Skill(TeamType::Black, 90001)
                  .Skill(TeamType::Black, 90003)
                  .Skill(TeamType::White, 90002));
    }

    // Ten mana are enough for the skills used here. The wait ends when a shot is allowed, so a
    // test may tap or aim directly afterwards.
    void BeginMyTurn() {
        Wire::BeginNextTurn turn = Turn(TeamType::Black, 11);
        turn.add_black_team_mp_delta()->set_current(10);
        Receive(turn);
        WaitUntil([&] { return Flinger::MayShoot(Arena()); });
    }
    // Starts the routine and lets frames pass until it has ended, so that the next line of the
    // test sees its full effect.
    static void Do(Routine routine) {
        const RoutineHandle running = Routines::Start(std::move(routine));
        WaitUntil([&] { return running->IsEnded(); });
    }
    // It takes a second, and costs 21 a hundred points.
    ShotBuilder LongShot(int shooter = 11) {
        ShotBuilder shot(shooter);
        // The hit on monster 21 falls at frame 30 and the shooter rests at frame 60. Tests rely on
        // the hit being over well before the shot is.
        shot.Way(0, {0, -9}, {0, 1}, 10).Hit(30, 21, 100).Stop(60, {0, 0});
        shot.Result.set_pid(MyPid);
        return shot;
    }
    void WaitForFinishedTurns(size_t count) {
        // The count runs from the start of the test and is compared for equality. A test with two
        // shots therefore waits for 1 and then for 2, and a report too many would not satisfy it.
        WaitUntil([&] { return Sent<Wire::FinishTurn>().size() == count; });
    }
    static void PlayAlone() {
        Lobby::MyInfo::Instance()->PrepareBattle(Common::Types::ArenaMatchType::AIMatch);
    }
    static Hud::IArenaCommands& Screen() { return *Hud::InGameController::Instance()->ArenaController(); }

    // For a turn that ran out.
    const Wire::ChangeHp Penalty = MakeFromText<Wire::ChangeHp>(
        fmt::format("reason: {} delta_hps {{ serial: {} }}", int(ChangeHpReason::TimeOver),
                    int(ArenaBuilder::BlackSummoner)));
    // As a member it is set up before the constructor's body begins the arena. The test that casts
    // an active skill to ProbeSkill depends on it.
    const ProbeSkill::ForAllSkills probes;
};

TEST_F(TurnTest, ADragSendsThePickTheAimAndTheShotWithItsSkills) {
    BeginMyTurn();
    Screen().OnPressActiveSkill(90001);
    // The aim is given on the ground plane, where x is 0.6 and z is 0.8. In the message z becomes
    // the direction's y, as the checks below expect.
    Do(Flinger::Aim({&ActorOf(12), {0.6f, 0, 0.8f}}));
    Receive(Sent<Wire::ChangeShotActor>().at(0)); // the echo comes late
    Wait(1);
    Flinger::LetGo();
    Step(2);

    EXPECT_EQ(Sent<Wire::SyncArrow>().back().state(), 3);
    EXPECT_EQ(Sent<Wire::DamagePreview>().at(0).skill_ids().at(0), 90001);
    const Wire::ShotInfo shot = Sent<Wire::ShotInfo>().at(0);
    EXPECT_EQ(shot.serial(), 1);
    EXPECT_EQ(shot.monster_serial(), 12);
    EXPECT_NEAR(shot.direction().x(), 0.6, 0.05);
    EXPECT_NEAR(shot.direction().y(), 0.8, 0.05);
    EXPECT_EQ(shot.skill_ids().at(0), 90001);
    // The same echo comes once more after the shot. It must not open the turn for another one.
    Receive(Sent<Wire::ChangeShotActor>().at(0));
    EXPECT_FALSE(Arena().ShotAllowable());
}

TEST_F(TurnTest, AnAimWhoseReleaseDoesNotComeEndsWithWhatComesInItsPlace) {
    const auto isGhost = [&] {
        return Battle::ModelMaterialController::GetMaterials(*ActorOf(22).CurrentModel())
                   .front()
                   ->GetFloat("_Ghost") > 0;
    };
    const Wire::PauseInfo opponentIsGone = MakeFromText<Wire::PauseInfo>("remaining_time: 30");
    const Wire::ShotResult shot = LongShot(21).Result;
    const Wire::BeginNextTurn next = Turn(TeamType::Black, 11);
    // A pause, the next turn and the shot itself take the place of the release in turn. Each round
    // starts a new turn of the opponent and a new aim, so no round depends on what the one before
    // left behind.
    for (const Common::Protocol::Message* inItsPlace :
         std::initializer_list<const Common::Protocol::Message*>{&opponentIsGone, &next, &shot}) {
        Receive(Turn(TeamType::White, 21));
        Wait(3);
        Receive(MakeFromText<Wire::SyncArrow>("monster_serial: 21 state: 1 world_position { x: 0 y: 0 }"));
        Receive(MakeFromText<Wire::SyncArrow>("monster_serial: 21 state: 2 world_position { x: 0 y: 9 }"));
        Wait(1);
        EXPECT_TRUE(Battle::GuideLineRenderer::Shared()->IsActivated());
        EXPECT_TRUE(isGhost());
        // Listening starts only after the aim is on screen, so that what is heard was caused by
        // the message that replaces the release.
        HeardEvents<OnHideShotDragUI> heard;
        Receive(*inItsPlace);
        EXPECT_FALSE(Battle::GuideLineRenderer::Shared()->IsActivated());
        EXPECT_FALSE(isGhost());
        EXPECT_TRUE(heard.Take().empty()) << "it is no shot";
    }
}

TEST_F(TurnTest, AnAimFromBeyondTheWorldLeavesTheMonsterInSight) {
    Receive(Turn(TeamType::White, 21));
    Wait(3);
    Receive(MakeFromText<Wire::SyncArrow>("monster_serial: 21 state: 1 world_position { x: 3e38 }"));
    // The way from 3e38 to -3e38 is longer than a float can hold, so the difference overflows to
    // infinity, and normalising that would give no number. The monster must still face along a
    // vector of length 1.
    Receive(MakeFromText<Wire::SyncArrow>("monster_serial: 21 state: 2 world_position { x: -3e38 }"));
    Wait(1);
    EXPECT_NEAR(glm::length(ActorOf(21).TowardDir()), 1, 0.01);
}

TEST_F(TurnTest, EachTurnAnnouncesItsOwnDamageRate) {
    HeardRecords<OnChangeTeamDamageRate, Events::OnChangeTeamDamageRate> heard;
    // The three turns announce 0.5, 0.25 and 0 in this order. The fourth turn below has nothing
    // new to tell, so the number of events stays at three.
    for (const auto& [rate, turn] : {std::pair{0.5f, 0}, {0.25f, 1}, {0.f, 0}}) {
        BeginMyTurn();
        EXPECT_EQ(heard.Last().DamageRate, rate);
        EXPECT_EQ(heard.Last().TurnCount, turn);
    }
    BeginMyTurn();
    EXPECT_EQ(heard.All.size(), 3u);
}

// As many as a long match has.
TEST_F(TurnTest, ACatchUpIsGivenUpOnlyWhenNothingComesAnyMore) {
    BeginMyTurn();
    Receive(Wire::StartRecovery());
    Step();
    // The counter climbs 9000 steps without giving up, and the shot that then arrives brings it
    // below 10. So it measures the silence since the last message and not the length of the whole
    // catch-up.
    for (int step = 0; step < 9000; ++step)
        Foundation::InfiniteLoopChecker::Inc();
    Receive(LongShot().Result);
    EXPECT_LT(Foundation::InfiniteLoopChecker::Count(), 10);
    WaitForFinishedTurns(1);
    Receive(Wire::WaitForRecovery());
}

TEST_F(TurnTest, ACatchUpMayEndInTheMiddleOfTheOpponentsAim) {
    Receive(Turn(TeamType::White, 21));
    Wait(3);
    bool isGivenUp = false;
    // The handler is shared and refers to a local variable, so it is taken away again at the end
    // of the test, before that variable is gone.
    Foundation::InfiniteLoopChecker::GiveUp = [&] { isGivenUp = true; };
    Receive(Wire::StartRecovery());
    Receive(MakeFromText<Wire::SyncArrow>("monster_serial: 21 state: 1 world_position { x: 0 y: 0 }"));
    Receive(MakeFromText<Wire::SyncArrow>("monster_serial: 21 state: 2 world_position { x: 0 y: 9 }"));
    Receive(Wire::WaitForRecovery());
    Step();
    EXPECT_TRUE(Battle::GuideLineRenderer::Shared()->IsActivated());
    EXPECT_FALSE(isGivenUp) << "the player is sent to the lobby";
    Foundation::InfiniteLoopChecker::GiveUp = nullptr;
}

// The server may be turns ahead, and wonders about a monster that cannot shoot there.
TEST_F(TurnTest, NeitherAPreviewNorAnInstantSkillIsAskedForBeforeTheClientHasCaughtUp) {
    // Leaves the catch-up open on purpose: StartRecovery is sent but WaitForRecovery is not.
    // Waiting for monster 12 makes sure that the missed turn has begun and that its shooter can be
    // used.
    const auto catchUp = [&](const Common::Protocol::Message& missed) {
        Receive(Wire::StartRecovery());
        Receive(missed);
        WaitUntil([&] { return Arena().IsBetweenPlays() && Arena().CurrentTurnActor()->Serial() == 12; });
    };
    catchUp(Turn(TeamType::Black, 12));
    Do(Flinger::Aim({&ActorOf(12), {0, 0, 1}}));
    Step(60);
    ASSERT_TRUE(Battle::GuideLineRenderer::Shared()->IsActivated());
    EXPECT_TRUE(Sent<Wire::DamagePreview>().empty());
    Flinger::LetGo();
    Receive(Wire::WaitForRecovery());

    Wire::BeginNextTurn turn = Turn(TeamType::Black, 12);
    turn.add_black_team_mp_delta()->set_current(10);
    catchUp(turn);
    Screen().OnPressActiveSkill(90003);
    ASSERT_EQ(Arena().GetToggledInstantSkillId(), 90003);
    Do(Flinger::Tap(ActorOf(13).Position()));
    EXPECT_TRUE(Sent<Wire::ActiveInstanceSkill>().empty());
    Receive(Wire::WaitForRecovery());
    // The choice of the instant skill was made during the catch-up and could not be sent. When the
    // catch-up ends, the choice is dropped.
    EXPECT_EQ(Arena().GetToggledInstantSkillId(), 0);
}

TEST_F(TurnTest, TheNextTurnAndAllBehindItWaitForTheShot) {
    BeginMyTurn();
    const int hp = ActorOf(21).Hp();
    // The hit takes 100 points but the final state says 150 less, so the two can be told apart.
    // During the shot the monster has lost 100, at its end 150, and after the message behind it
    // 155.
    Receive(LongShot().Sync(21, hp - 150, {3, 9}).Result);
    Receive(Turn(TeamType::White, 21));
    Wire::ChangeHp loss;
    loss.add_delta_hps()->set_serial(21);
    loss.mutable_delta_hps(0)->set_delta_hp(5);
    Receive(loss);
    // The hit has landed by now and the shot still runs, so neither the next turn nor the loss of
    // 5 may show yet.
    Wait(0.8);
    EXPECT_EQ(Arena().CurrentTurnTeam(), TeamType::Black);
    EXPECT_EQ(ActorOf(21).Hp(), hp - 100);

    WaitUntil([&] { return Arena().CurrentTurnTeam() == TeamType::White; });
    EXPECT_EQ(ActorOf(21).Hp(), hp - 155);
    EXPECT_EQ(Sent<Wire::FinishTurn>().at(0).turn_count(), 1);
    EXPECT_FALSE(Arena().ShotAllowable());
}

TEST_F(TurnTest, ASkillHoldsTheTurnAndActsAroundTheSummonersStrike) {
    Receive(Turn(TeamType::White, 21));
    Wire::ShotResult shot = ShotBuilder(21);
    shot.add_active_skill_infos()->set_id(90002);
    shot.mutable_active_skill_infos(0)->set_serial(5);
    // The first key is 4294967301, which has 5 in its low 32 bits and a 1 above them. The second,
    // 77, belongs to no active skill of this shot. Both results last 120 frames.
    for (const int64_t key : {(int64_t{1} << 32) + 5, int64_t{77}})
        (*shot.mutable_skill_results())[key].add_skill_result_infos()->set_frame_count(120);
    shot.add_interval_actions(77);
    shot.add_interval_actions(5);
    Receive(shot);
    WaitUntil([&] { return bool(Arena().Skills().GetActiveSkill(5)); });
    const auto& skill = dynamic_cast<ProbeSkill&>(*Arena().Skills().GetActiveSkill(5));
    // These 110 frames are fewer than the 120 of the skill, so its diary must still be empty. The
    // full order of calls is checked when the turn has finished.
    Step(110);
    EXPECT_EQ(skill.Diary, "");
    WaitForFinishedTurns(1);
    EXPECT_EQ(skill.Diary, "interval cleanup after turnend released ");
}

TEST_F(TurnTest, TheTurnPausesForASkillThoughAMonsterComesToRestAfterIt) {
    Receive(Turn(TeamType::White, 21));
    Wire::ShotResult shot = ShotBuilder(21).Way(0, {0, 9}, {0, -1}, 10).Stop(60, {0, 0});
    shot.add_active_skill_infos()->set_id(90002);
    shot.mutable_active_skill_infos(0)->set_serial(5);
    (*shot.mutable_skill_results())[5].add_skill_result_infos()->set_frame_count(20);
    Receive(shot);
    WaitForFinishedTurns(1);
    EXPECT_GT(Arena().Skills().PostDelay(), 0);
}

TEST_F(TurnTest, AnInstantSkillIsPickedAskedForAndPaid) {
    BeginMyTurn();
    Screen().OnPressActiveSkill(90003);
    Do(Flinger::Tap(ActorOf(21).Position()));
    // Monster 21 is the opponent's and no target for this skill, so nothing is sent. The tap on
    // the player's own monster 13 sends the request.
    EXPECT_TRUE(Sent<Wire::ActiveInstanceSkill>().empty());
    Do(Flinger::Tap(ActorOf(13).Position()));
    EXPECT_EQ(Sent<Wire::ActiveInstanceSkill>().at(0).owner_serial(), 13);

    Wire::ActiveInstanceSkillResult result;
    result.set_owner_serial(13);
    result.set_skill_id(90003);
    result.set_skill_serial(4);
    Receive(result);
    // The mana falls from 10 to 7 only with the server's answer, which also ends the choice and
    // counts the skill on monster 13.
    EXPECT_EQ(Arena().GetMp(), 7);
    EXPECT_EQ(Arena().GetToggledInstantSkillId(), 0);
    EXPECT_TRUE(Arena().GetReservedSkillIds().empty());
    EXPECT_EQ(ActorOf(13).GetSkillStackCount(90003), 1);
}

TEST_F(TurnTest, WhoeverUsesAnInstantSkillWithoutAConnectionIsToldOfIt) {
    BeginMyTurn();
    Screen().OnPressActiveSkill(90003);
    Client->Connected = false;
    // The loss alone shows no box. It appears when the player tries to send something.
    EXPECT_FALSE(IsShown("ReconnectMessageBox"));
    Do(Flinger::Tap(ActorOf(13).Position()));
    EXPECT_TRUE(IsShown("ReconnectMessageBox"));
}

TEST_F(TurnTest, ARefusedInstantSkillGivesTheFieldBack) {
    BeginMyTurn();
    Screen().OnPressActiveSkill(90003);
    Do(Flinger::Tap(ActorOf(13).Position()));
    // An answer with no fields set is a refusal. It must clear both the choice and the
    // reservation, or the aim below would not become a shot.
    Receive(Wire::ActiveInstanceSkillResult());
    EXPECT_EQ(Arena().GetToggledInstantSkillId(), 0);
    EXPECT_TRUE(Arena().GetReservedSkillIds().empty());
    Do(Flinger::Aim({&ActorOf(13), {0, 0, 1}}));
    Flinger::LetGo();
    Step(2);
    ASSERT_EQ(Sent<Wire::ShotInfo>().size(), 1u);
    EXPECT_EQ(Sent<Wire::ShotInfo>()[0].monster_serial(), 13);
}

TEST_F(TurnTest, TheEchoOfAnOlderPickDoesNotUndoTheLatest) {
    BeginMyTurn();
    for (const int serial : {12, 13})
        Do(Flinger::Tap(ActorOf(serial).Position()));
    const auto picks = Sent<Wire::ChangeShotActor>();
    ASSERT_EQ(picks.size(), 2u);
    for (const Wire::ChangeShotActor& echo : picks) {
        // The first echo names 12, which is older than the pick of 13, and must not bring it back.
        // In the opponent's turn the same kind of message is a real pick and does change the
        // shooter.
        Receive(echo);
        EXPECT_EQ(Arena().CurrentTurnActor()->Serial(), 13);
    }
    Receive(Turn(TeamType::White, 21));
    Wait(3);
    Receive(MakeFromText<Wire::ChangeShotActor>("monster_serial: 22"));
    EXPECT_EQ(Arena().CurrentTurnActor()->Serial(), 22);
}

TEST_F(TurnTest, ADamagePreviewThatComesAfterTheReleaseShowsNothing) {
    BeginMyTurn();
    HeardEvents<OnShowSummonerPreviewHp> shown;
    const auto preview = MakeFromText<Wire::DamagePreviewResult>("damages { serial: 2 damage: 50 }");
    Do(Flinger::Aim({&ActorOf(12), {0, 0, 1}}));
    Wait(1);
    Receive(preview);
    // This shows that the preview is visible during the aim. Without it, the empty list after the
    // release would prove nothing.
    EXPECT_EQ(shown.Take().size(), 1u);
    Flinger::LetGo();
    Step();
    Receive(preview);
    EXPECT_TRUE(shown.Take().empty());
}

TEST_F(TurnTest, OfTwoDamagePreviewsOnlyTheLastIsShown) {
    BeginMyTurn();
    HeardRecords<OnActiveSummonerPreviewHp, Events::OnActiveSummonerPreviewHpParam> shown;
    Do(Flinger::Aim({&ActorOf(12), {0, 0, 1}}));
    Wait(1);
    Receive(MakeFromText<Wire::DamagePreviewResult>("damages { serial: 2 damage: 50 }"));
    EXPECT_TRUE(shown.Last().active);
    // The new preview names monster 21 and not the summoner with serial 2, so the summoner's mark
    // from the first preview has to go out.
    Receive(MakeFromText<Wire::DamagePreviewResult>("damages { serial: 21 damage: 50 }"));
    EXPECT_FALSE(shown.Last().active);
}

class JoystickTurnTest : public ScriptedSessionTest {
protected:
    JoystickTurnTest() {
        // The input type is chosen before the arena begins, so that the controls are made for it.
        Lobby::UserConfig::SetInputType(Lobby::InputType::TypeA);
        Begin();
    }
};

TEST_F(JoystickTurnTest, TheAnchorIsThereAlsoWhenTheOpponentsAimOutlivedTheirTurn) {
    Receive(Turn(TeamType::White, 21));
    Wait(2);
    Receive(MakeFromText<Wire::SyncArrow>("monster_serial: 21 state: 1 world_position { x: 0 y: 0 }"));
    Receive(MakeFromText<Wire::SyncArrow>("monster_serial: 21 state: 2 world_position { x: 0 y: 9 }"));
    // No release ever came for the opponent's aim, and the player's turn begins on top of it. What
    // remains of that aim must not hide the player's anchor.
    Receive(Turn(TeamType::Black, 11));
    Wait(2);
    EXPECT_TRUE(Scenes::FindComponent<Battle::DragRenderer>()->IsShown());
}

TEST_F(TurnTest, WhoeverFellTooEarlyOnScreenRisesAsTheServerHasThem) {
    BeginMyTurn();
    HeardRecords<OnRevive, Events::OnReviveParam> revived;
    for (const int serial : {ArenaBuilder::WhiteSummoner, 22})
        ActorOf(serial).Suicide();
    ShotBuilder shot = LongShot();
    shot.Sync(ArenaBuilder::WhiteSummoner, 100, {0, 19}).Sync(22, 50, {5, 5});
    // Both fallen ones appear in the final state with health left, but the summoner has turns to
    // lie down. So monster 22 is the only one to be revived.
    shot.Result.set_team_white_faint_turn(2);
    Receive(shot);
    WaitForFinishedTurns(1);
    ASSERT_EQ(revived.All.size(), 1u);
    EXPECT_EQ(revived.Last().Serial, 22);
    EXPECT_EQ(ActorOf(ArenaBuilder::WhiteSummoner).SummonerFaintTurn(), 2);
}

TEST_F(TurnTest, TheAnswerToAnInstantSkillLeavesAPullAlone) {
    BeginMyTurn();
    Do(Flinger::Tap(ActorOf(12).Position()));
    Screen().OnPressActiveSkill(90003);
    Do(Flinger::Tap(ActorOf(13).Position()));
    // The pull of monster 12 begins while the answer for monster 13 is still under way. The late
    // answer must neither stop the pull nor put its skill into the shot.
    Do(Flinger::Aim({&ActorOf(12), {0, 0, 1}}));
    Wire::ActiveInstanceSkillResult late;
    late.set_owner_serial(13);
    late.set_skill_id(90003);
    late.set_skill_serial(4);
    Receive(late);
    Flinger::LetGo();
    Step(2);
    ASSERT_EQ(Sent<Wire::ShotInfo>().size(), 1u);
    EXPECT_EQ(Sent<Wire::ShotInfo>()[0].skill_ids_size(), 0);
}

TEST_F(TurnTest, NobodyIsMarkedAsAShooterWhileATargetIsPicked) {
    const auto isMarked = [&] {
        return std::ranges::any_of(
            Battle::ModelMaterialController::GetMaterials(*ActorOf(13).CurrentModel()),
            [](const auto& material) { return material->GetFloat("_FrameWidth") > 0; });
    };
    BeginMyTurn();
    Wait(1.2);
    EXPECT_TRUE(isMarked());
    Screen().OnPressActiveSkill(90003);
    Wait(0.5);
    EXPECT_FALSE(isMarked());
    // Pressing the same skill again takes the choice back, so the shooters are marked as before.
    Screen().OnPressActiveSkill(90003);
    Wait(0.5);
    EXPECT_TRUE(isMarked());
    Receive(Wire::ArenaResult());
    Wait(1.5);
    EXPECT_FALSE(isMarked()) << "nor under the end";
}

TEST_F(TurnTest, ASkippedTurnIsReportedWithoutAShot) {
    Wire::BeginNextTurn skipped = Turn(TeamType::Black, 0);
    skipped.set_turn_skipped(true);
    Receive(skipped);
    // A skipped turn stays on screen for a while, so nothing is reported after one second. The
    // report follows by itself.
    Wait(1);
    EXPECT_TRUE(Sent<Wire::FinishTurn>().empty());
    WaitForFinishedTurns(1);
    EXPECT_TRUE(Arena().IsBetweenPlays());
}

TEST_F(TurnTest, AScriptThatNamesStrangersStillEndsItsTurn) {
    const CaughtLog log;
    BeginMyTurn();
    // Serial 404 belongs to nobody in the arena, and it stands in the combo, the sling, the final
    // state and the summoner's action. The turn still has to reach its end.
    Wire::ShotResult strangers = LongShot().Combo(5, 404).Sling(6, 404).Sync(404, 1, {0, 0});
    strangers.add_active_skill_infos()->set_id(90005);
    strangers.add_summoner_action_results()->set_target_serial(404);
    Receive(strangers);
    WaitForFinishedTurns(1);
    Receive(LongShot(404).Result);
    WaitForFinishedTurns(2);
    EXPECT_TRUE(log.Has("Invalid Monster Serial on shot, Original : 11, Shot : 404"));

    Wire::BeginNextTurn odd = Turn(static_cast<TeamType>(9), 11);
    Receive(odd);
    odd.set_current_turn_team(Wire::White);
    odd.set_current_turn_serial(404);
    odd.set_utc_start_time(std::numeric_limits<int64_t>::max());
    Receive(odd);
    Wait(1);
    // The proper turn was the first, so of the two odd ones after it just one has been counted.
    EXPECT_EQ(Arena().TurnCount(), 2);
    EXPECT_TRUE(Arena().IsBetweenPlays());
}

TEST_F(TurnTest, TheCountdownStartsLateAndAPenaltyWindsItBack) {
    HeardEvents<OnChangeTurnRemainTime> heard;
    std::vector<int> shown;
    heard.Look = [&](auto* record) {
        shown.push_back(dynamic_cast<Events::OnChangeTurnRemainTimeParam&>(*record).RemainSecond);
    };
    Clock::Set(DateTime(2026, 1, 1));
    Wire::BeginNextTurn late = Turn(TeamType::Black, 11);
    late.set_utc_start_time(Common::Protocol::ToTickDate(Clock::UtcNow() - TimeSpan::FromSeconds(3.7)));
    Receive(late);
    // A turn has 30 seconds. The message is 3.7 seconds old, so 26.3 are left and 26 is shown,
    // right after the opening 29.
    EXPECT_EQ(shown, (std::vector{29, 26}));
    Wait(26.5);
    EXPECT_EQ(shown.back(), 0);

    Receive(Penalty);
    // The penalty grants ten seconds more, which show as 9 as soon as they run. The box comes not
    // at their end but between 10.5 and 11.5 seconds after the penalty.
    EXPECT_EQ(shown.back(), 9);
    Wait(10.5);
    EXPECT_FALSE(IsShown("ReconnectMessageBox"));
    Wait(1);
    EXPECT_TRUE(IsShown("ReconnectMessageBox"));
}

// Keeps the last countdown event, so that a test can ask at any moment what the player sees. Here
// too a limit of zero seconds means that no countdown is shown, which Shown reports as -1.
class CountdownTest : public TurnTest {
protected:
    CountdownTest() {
        _heard.Look = [this](auto* record) {
            _shown = dynamic_cast<Events::OnChangeTurnRemainTimeParam&>(*record);
        };
    }
    int Shown() const { return _shown.LimitSecond == 0 ? -1 : _shown.RemainSecond; }

    // In another app, while this one stands still.
    static void BeAway(double seconds) {
        // The clock is pinned to the present, so that Advance moves it by exactly the given
        // seconds however long the test itself takes.
        Clock::Set(Clock::UtcNow());
        Time::SetLongestFrame(1.0 / 3);
        SetPaused(true);
        Clock::Advance(seconds);
        MainThread::Post([] { SetPaused(false); }); // in the frame that lasts as long as that
    }

private:
    HeardEvents<OnChangeTurnRemainTime> _heard;
    Events::OnChangeTurnRemainTimeParam _shown{0, 0, TeamType::Black};
};

TEST_F(CountdownTest, KeepsTheServersTimeHoweverFastTheBattleRuns) {
    Receive(Turn(TeamType::Black, 11));
    Battle::FrameController::Instance()->SpeedUp(10);
    Wait(5.1);
    // After 5.1 real seconds 24.9 are left, so 24 is shown. Counted at tenfold speed, the turn
    // would already be over. The 20 seconds of the pause below do not count, and two more after it
    // leave 22.
    EXPECT_EQ(Shown(), 24);
    Battle::FrameController::Instance()->SpeedUp(1);
    Receive(MakeFromText<Wire::PauseInfo>("remaining_time: 30"));
    Wait(20);
    EXPECT_EQ(Shown(), 24);
    Receive(Wire::ResumeInfo());
    Wait(2);
    EXPECT_EQ(Shown(), 22);
}

TEST_F(CountdownTest, TellsWhatIsLeftAlsoWhenPenaltiesAreHeardOfLate) {
    // In one round the penalties are waiting when the app wakes up, in the other they come after
    // some frames have run. Both have to end with the same number.
    for (const bool isReadAtOnce : {true, false}) {
        Receive(Turn(TeamType::Black, 11));
        Wait(5);
        BeAway(40);
        if (!isReadAtOnce)
            Engine::Step(40);
        Enqueue(Penalty); // of the 30th second
        Enqueue(Penalty); // of the 40th
        isReadAtOnce ? Engine::Step(40) : Step();
        // The 5 and 40 seconds make 45. The second penalty fell at 40 and lasts until 50, so a
        // little under 5 seconds are left and 4 is shown.
        EXPECT_EQ(Shown(), 4);
        Wait(1);
    }
}

TEST_F(CountdownTest, APenaltyTellsTheTimeOfAServerThatHasWaitedForBothPlayers) {
    Receive(Turn(TeamType::Black, 11));
    Wait(42); // for 12 of them neither had a line
    Receive(Penalty);
    // Counted from the start of the turn, the extra time would have ended at 40 and nothing would
    // be left after 42 seconds. A penalty that is heard live therefore starts its ten seconds on
    // arrival.
    EXPECT_EQ(Shown(), 9);
}

TEST_F(CountdownTest, APenaltyThatWasMissedOnADeadLineLeavesWhatIsLeft) {
    Receive(Turn(TeamType::Black, 11));
    Wait(35);
    Enqueue(Wire::StartRecovery());
    Enqueue(Penalty);
    Receive(Wire::WaitForRecovery());
    // This penalty comes within a catch-up, so it counts from the 30th second and not from its
    // arrival. Its time ends at 40, and after 35 seconds 4 is shown.
    EXPECT_EQ(Shown(), 4);
}

TEST_F(CountdownTest, StopsWithTheShotAndRunsOnWhenThatIsLost) {
    BeginMyTurn();
    Do(Flinger::Aim({&ActorOf(12), {0, 0, 1}}));
    Flinger::LetGo();
    Step(2);
    EXPECT_EQ(Shown(), -1);
    Wait(4);
    EXPECT_EQ(Shown(), -1);
    // The shot gets no answer through two recoveries and is taken for lost. The turn is the
    // player's again, and the countdown returns with the time that is left.
    for (int recoveries = 0; recoveries < 2; ++recoveries)
        Session->Resend.Recovery();
    EXPECT_GT(Shown(), 10);
    Receive(Wire::ArenaResult());
    EXPECT_EQ(Shown(), -1);
}

TEST_F(CountdownTest, TheOpponentsShotAtTheLastMomentIsNoSilence) {
    constexpr int grandSkill = 90013; // for which the summoner winds up longest
    Arena().AddSkill(TeamType::White, grandSkill, 1);
    Receive(Turn(TeamType::White, 21));
    Wait(30.5);
    ShotBuilder shot = LongShot(21);
    shot.Result.set_pid(MyPid + 1);
    shot.Result.add_active_skill_infos()->set_id(grandSkill);
    Receive(shot);
    EXPECT_EQ(Shown(), -1);
    // Now 31.7 seconds have passed since the turn began. In the test of the late countdown the box
    // came at most 1.5 seconds after the time was up, so it would be here by now if the shot had
    // not stopped the count. The monster still stands because of the long wind-up.
    Wait(1.2);
    EXPECT_FALSE(ActorOf(21).IsMoving());
    EXPECT_FALSE(IsShown("ReconnectMessageBox"));
}

TEST_F(TurnTest, ThePlayerPicksOnlyAfterTheBannerAndOnlyWhoMayShoot) {
    ExpectRefusals();
    HeardEvents<OnSetCurrentActor, OnFailPickMonster> heard;
    Wire::BeginNextTurn turn = Turn(TeamType::Black, 11);
    // The third of Black's monsters, 13, has to wait one more turn before it may shoot.
    turn.mutable_shot_remain_turn()->mutable_black_team(2)->set_turn(1);
    Receive(turn);
    WaitUntil([&] { return Arena().IsBetweenPlays(); });
    Do(Flinger::Tap(ActorOf(12).Position()));
    EXPECT_TRUE(heard.Take().empty());
    EXPECT_TRUE(Sent<Wire::ChangeShotActor>().empty());

    Wait(1.5);
    for (const int serial : {21, 13, 12})
        Do(Flinger::Tap(ActorOf(serial).Position()));
    // The tap on the opponent's 21 raises neither event, 13 fails because it must wait, and 12 is
    // picked.
    EXPECT_EQ(heard.Take(), (std::vector{OnFailPickMonster, OnSetCurrentActor}));
    EXPECT_EQ(Arena().CurrentTurnActor()->Serial(), 12);
}

TEST_F(TurnTest, TheResultWaitsForTheShot) {
    HeardEvents<OnHaveDoneAllDamage, OnArenaResult, OnArenaResultUI> heard;
    BeginMyTurn();
    Receive(LongShot().Result);
    Receive(Wire::ArenaResult());
    Wait(12);
    // The result came while the shot was playing, yet its events follow the one that tells of the
    // last damage.
    EXPECT_EQ(heard.Take(), (std::vector{OnHaveDoneAllDamage, OnArenaResult, OnArenaResultUI}));
}

TEST_F(TurnTest, AServerThatHangsUpAfterItsResultIsNotLookedForWhileTheLastShotPlays) {
    HeardEvents<OnHaveDoneAllDamage, OnArenaResult, OnArenaResultUI> heard;
    ReconnectOnLoss();
    BeginMyTurn();
    Receive(LongShot().Result);
    Receive(Wire::ArenaResult());
    Client->Connected = false;
    Receive(Wire::SessionClosed());
    Wait(12);
    EXPECT_EQ(heard.Take(), (std::vector{OnHaveDoneAllDamage, OnArenaResult, OnArenaResultUI}));
    // The result already waits behind the shot, so the closed session is the normal end and no
    // reconnection may be tried.
    EXPECT_TRUE(Sent<Wire::ReconnectInfo>().empty());
}

TEST_F(TurnTest, ASlowOpponentIsNoLostAnswer) {
    ReconnectOnLoss();
    BeginMyTurn();
    Session->Pings.StartCheck();
    Receive(LongShot().Result);
    WaitForFinishedTurns(1);
    EchoPingsUntilAnAnswerIsMissed();
    Receive(Sent<Wire::Ping>().back());
    // Against another player, silence after a finished turn may just mean that they are thinking.
    // Against the computer the same silence counts as a loss, as the tests that call PlayAlone
    // show.
    EXPECT_TRUE(Client->Connected);
}

TEST_F(TurnTest, WhatComesLateRightBehindAnEchoIsNotAskedForAgain) {
    PlayAlone();
    ReconnectOnLoss();
    const Wire::BeginNextTurn turn = Turn(TeamType::White, 21);
    const Wire::AddBuffInfo itsBuffs;
    const Wire::ResetSingleArenaResult aStep;
    size_t losses = 0;
    // What arrives last behind the echo is a turn, its buffs or a reset in different rounds. For
    // the latter two the turn is queued before them, so White's turn has begun in each round.
    for (const Common::Protocol::Message* last :
         std::initializer_list<const Common::Protocol::Message*>{&turn, &itsBuffs, &aStep}) {
        SCOPED_TRACE(Common::Protocol::NameOf(*last));
        BeginMyTurn();
        Session->Pings.StartCheck();
        Receive(LongShot().Result);
        // The counts of finished turns and of requests run on through the rounds, so losses serves
        // as the expected number for both.
        WaitForFinishedTurns(++losses);
        EchoPingsUntilAnAnswerIsMissed();
        Enqueue(Sent<Wire::Ping>().back());
        if (last != &turn)
            Enqueue(turn);
        Receive(*last);
        EXPECT_FALSE(Client->Connected);
        EXPECT_EQ(Arena().CurrentTurnTeam(), TeamType::White);

        const int played = Session->Dispatcher->LastReceivedIndex();
        Client->Connected = true;
        Receive(MakeFromText<Wire::ReconnectResult>("result: Success"));
        ASSERT_EQ(Sent<Wire::RequestArenaInfo>().size(), losses);
        // The request names the last message that the client has. An index below the one played
        // would bring back what it has already shown.
        EXPECT_GE(Sent<Wire::RequestArenaInfo>().back().last_received_index(), played);
        Enqueue(Wire::StartRecovery());
        Receive(Wire::WaitForRecovery());
        // The next round may begin only when the catch-up is over, since its checks expect a live
        // session.
        WaitUntil([&] { return Session->IsLive(); });
    }
}

TEST_F(TurnTest, ATurnThatIsLostIsAskedForThoughItsBuffsHaveCome) {
    PlayAlone();
    ReconnectOnLoss();
    BeginMyTurn();
    Session->Pings.StartCheck();
    Receive(LongShot().Result);
    WaitForFinishedTurns(1);
    // The index is noted before the buffs arrive. The request must not go beyond it, or the server
    // would skip the lost turn that belongs in front of them.
    const int played = Session->Dispatcher->LastReceivedIndex();
    Receive(Wire::AddBuffInfo());
    EchoPingsUntilAnAnswerIsMissed();
    Receive(Sent<Wire::Ping>().back());
    EXPECT_FALSE(Client->Connected);
    Client->Connected = true;
    Receive(MakeFromText<Wire::ReconnectResult>("result: Success"));
    EXPECT_LE(Sent<Wire::RequestArenaInfo>().at(0).last_received_index(), played);
}

TEST_F(TurnTest, ATurnThatBeginsDuringACatchUpIsNotMissedAfterwards) {
    PlayAlone();
    ReconnectOnLoss();
    BeginMyTurn();
    Enqueue(Wire::StartRecovery());
    Enqueue(LongShot().Result);
    Enqueue(Turn(TeamType::Black, 11));
    Enqueue(Wire::WaitForRecovery());
    WaitForFinishedTurns(1);
    EchoPingsUntilAnAnswerIsMissed();
    Receive(Sent<Wire::Ping>().back());
    // The shot and the next turn both came within the catch-up. The turn counts as the answer to
    // the finished one, so the connection is kept although an answer to a ping is missed.
    EXPECT_EQ(Arena().TurnCount(), 2);
    EXPECT_TRUE(Client->Connected);
}

TEST_F(TurnTest, WhatCameBeforeALostAnswerIsNotAskedForAgain) {
    ReconnectOnLoss();
    BeginMyTurn();
    Session->Pings.StartCheck();
    Do(Flinger::Aim({&ActorOf(12), {0, 0, 1}}));
    Flinger::LetGo();
    Step();
    // This is the moment of the shot, from which the wait for its answer is measured. The messages
    // below come later but do not answer it.
    const double askedAt = Time::RealNow();
    Receive(
        MakeFromText<Wire::ActiveInstanceSkillResult>("owner_serial: 13 skill_id: 90003 skill_serial: 4"));
    Receive(MakeFromText<Wire::ChangeHp>("delta_hps { serial: 1 delta_hp: 5 }"));
    // The index covers the skill and the lost health, both of which have been played. The speech
    // that follows is not included, and the request later has to name exactly this index.
    const int played = Session->Dispatcher->LastReceivedIndex();
    Receive(Wire::SpeechInfo());
    EchoPingsUntilAnAnswerIsMissed(askedAt);
    Receive(Sent<Wire::Ping>().back());
    EXPECT_FALSE(Client->Connected);
    Client->Connected = true;
    Receive(MakeFromText<Wire::ReconnectResult>("result: Success"));
    ASSERT_EQ(Sent<Wire::RequestArenaInfo>().size(), 1u);
    EXPECT_EQ(Sent<Wire::RequestArenaInfo>()[0].last_received_index(), played);
}

// Else each penalty for the turn that nobody sees here would load the match once more.
TEST_F(TurnTest, OnlyAMatchThatWasEnteredAnewInVainIsGivenUp) {
    ReconnectOnLoss();
    const auto missATurn = [&] {
        Receive(Wire::WaitForRecovery());
        // No side has the number 9, so this turn cannot be shown. The penalty for it then reveals
        // that the client has missed something.
        Receive(Turn(static_cast<TeamType>(9), 11));
        Receive(Penalty);
        // Hands over the scenes loaded so far and empties the list, so that the next call reports
        // just its own.
        return std::exchange(Game->Loaded, {});
    };
    // The app was started again, and the lobby has led back.
    Lobby::MyInfo::Instance()->ReturnToBattle();
    EXPECT_EQ(missATurn(), std::vector{App::GameContextType::MatchGame});
    EXPECT_FALSE(IsShown("MessageBox"));
    // The first miss loaded the match again. The second shows that this did not help, so nothing
    // is loaded and a box tells the player.
    EXPECT_TRUE(missATurn().empty());
    EXPECT_TRUE(IsShown("MessageBox"));
}

TEST_F(TurnTest, WhatAReturningPlayerIsToldOfTheirSideWaitsForTheShotBeforeIt) {
    BeginMyTurn();
    Receive(LongShot().Result);
    Receive(MakeFromText<Wire::PlayerSyncInfo>("mana: 3"));
    // The 10 from the beginning of the turn must stand while the shot plays. The 3 may be set once
    // the turn is finished.
    EXPECT_EQ(Arena().GetMp(), 10);
    WaitForFinishedTurns(1);
    Wait(0.1);
    EXPECT_EQ(Arena().GetMp(), 3);
}

TEST_F(TurnTest, ASurrenderCutsTheShotShort) {
    HeardEvents<OnHaveDoneAllDamage, OnArenaResult, OnEnemySurrender> heard;
    BeginMyTurn();
    Receive(LongShot().Result);
    Receive(Wire::Surrender());
    EXPECT_TRUE(heard.Take().empty());
    Receive(Wire::ArenaResult());
    // The event for the last damage is missing here, unlike after a shot that plays to its end.
    // The surrender by itself raises nothing, and the events come with the result.
    EXPECT_EQ(heard.Take(), (std::vector{OnArenaResult, OnEnemySurrender}));
}

TEST_F(TurnTest, ASurrenderUnderTheWindUpLeavesTheMonsterWhereItIs) {
    Receive(Turn(TeamType::White, 21));
    Wait(3);
    const glm::vec3 place = ActorOf(21).Position();
    ShotBuilder shot = LongShot(21);
    shot.Result.set_pid(MyPid + 1);
    Receive(shot);
    Receive(Wire::Surrender());
    Receive(Wire::ArenaResult());
    Wait(3);
    // The shot was stopped before the monster left its place, so the position must be exactly
    // equal and not just near.
    EXPECT_EQ(ActorOf(21).Position(), place);
    EXPECT_TRUE(Arena().IsBetweenPlays());
}

TEST_F(TurnTest, AResultInTheMiddleOfAChoiceEndsTheChoice) {
    BeginMyTurn();
    for (const int skill : {90001, 90003})
        Screen().OnPressActiveSkill(skill);
    ASSERT_EQ(Arena().GetReservedSkillIds(), (std::vector{90001, 90003}));
    HeardEvents<OnToggleSkillResult, OnArenaResult> heard;
    Receive(Wire::ArenaResult());
    // Two skills were reserved, so two events take them back, and both come before the result.
    EXPECT_EQ(heard.Take(), (std::vector{OnToggleSkillResult, OnToggleSkillResult, OnArenaResult}));
    EXPECT_EQ(Arena().GetToggledInstantSkillId(), 0);
    EXPECT_TRUE(Arena().GetReservedSkillIds().empty());
}

TEST_F(TurnTest, WhoComesBackHurriesThroughWhatWaitsAndNoMore) {
    BeginMyTurn();
    Clock::Set(Clock::UtcNow());
    SetPaused(true);
    Clock::Advance(60);
    SetPaused(false);
    // Being away for 60 seconds is no reason to hurry as long as nothing waits to be played. With
    // the shot in the queue the speed rises to 10, and it falls to 1 again when the turn is done.
    EXPECT_EQ(Time::Scale(), 1);
    Receive(LongShot().Result);
    Step();
    EXPECT_EQ(Time::Scale(), 10);
    WaitForFinishedTurns(1);
    Step(2);
    EXPECT_EQ(Time::Scale(), 1);
    // The clock is shared by the tests, so it runs normally again before the next one starts.
    Clock::UseReal();
}

TEST_F(TurnTest, WhoComesBackToAResultSeesItAtItsUsualSpeed) {
    BeginMyTurn();
    Receive(Wire::ArenaResult());
    Wait(5);
    Clock::Set(Clock::UtcNow());
    SetPaused(true);
    Clock::Advance(60);
    SetPaused(false);
    EXPECT_EQ(Time::Scale(), 1);
    Clock::UseReal();
}

TEST_F(TurnTest, AChoiceThatOutlastsItsTurnDoesNotHoldUpTheNext) {
    BeginMyTurn();
    Screen().OnPressActiveSkill(90003);
    ASSERT_EQ(Arena().GetToggledInstantSkillId(), 90003);
    Receive(Turn(TeamType::White, 21));
    // The chosen skill was never given a target, and a whole turn of the opponent has passed. If
    // the choice were still open, the aim below would meet the picking of a target and no shot
    // would be sent.
    BeginMyTurn();
    Do(Flinger::Aim({&ActorOf(12), {0, 0, 1}}));
    Flinger::LetGo();
    Step(2);
    EXPECT_EQ(Sent<Wire::ShotInfo>().size(), 1u);
}

TEST_F(TurnTest, AResultOfALostConnectionEndsNothing) {
    HeardEvents<OnArenaResult> heard;
    Wire::ArenaResult lost;
    lost.set_connection_lost(true);
    Receive(lost);
    EXPECT_TRUE(heard.Take().empty());
    EXPECT_FALSE(Client->Connected) << "a new one tells how the battle stands";
}

TEST_F(TurnTest, WhoeverLeavesAStageWithoutAConnectionHasLeftItWhenThereIsOne) {
    BeginMyTurn();
    Client->Connected = false;
    Screen().OnEndMission(Common::Types::EndMissionType::Exit);
    EXPECT_TRUE(IsShown("ReconnectMessageBox"));
    EXPECT_TRUE(Session->IsGivenUp);
    Client->Connected = true;
    // The wish to leave could not be sent without a connection. It is kept, and goes out once when
    // the recovery is complete.
    Receive(Wire::WaitForRecovery());
    EXPECT_EQ(Sent<Wire::EndSingleArena>().size(), 1u);
}

TEST_F(TurnTest, TheEmotionThatIsTappedIsThatOfTheSummonerInTheArena) {
    const int summoner = ActorOf(ArenaBuilder::BlackSummoner).Id();
    ChangeData({{"EmotionInfo.xml", fmt::format(R"(<EmotionInfos>
        <EmotionInfo Id="{}"><State Id="Mine"/></EmotionInfo>
        <EmotionInfo Id="{}"><State Id="OfTheLastLogin"/></EmotionInfo></EmotionInfos>)",
                                                summoner, summoner + 1)}});
    Lobby::MyInfo::Instance()->Playerinfo = std::make_shared<::Lobby::PlayerInfoModel>();
    // The player's record names another summoner than the arena does. Both have an emotion in the
    // table, so the text sent shows which of the two was used.
    Lobby::MyInfo::Instance()->Playerinfo->SummonerId = summoner + 1;
    Screen().OnEmotionButtonDown(0);
    EXPECT_EQ(Sent<Wire::SpeechInfo>().at(0).speech(), "Mine");
}

TEST_F(TurnTest, OfManyEmotionsAtOnceEachSideShowsItsLast) {
    ChangeData({{"EmotionInfo.xml", R"(<EmotionInfos>
        <EmotionInfo Id="1"><State Id="Joy"/><State Id="Sad"/></EmotionInfo>
        <EmotionInfo Id="2"><State Id="Joy"/><State Id="Sad"/></EmotionInfo></EmotionInfos>)"}});
    HeardRecords<OnEmotionSpeech, Events::OnEmotionSpeechParam> heard;
    for (const char* emotion : {"team: White speech: 'Joy'", "team: Black speech: 'Joy'",
                                "team: White speech: 'Joy'", "team: White speech: 'Sad'"})
        Enqueue(MakeFromText<Wire::SpeechInfo>(emotion));
    Step(2);
    // Of the four messages White's two earlier ones are dropped. Black's Joy and White's Sad
    // remain, in this order.
    ASSERT_EQ(heard.All.size(), 2u);
    EXPECT_EQ(heard.All[0].StateInfo->Id, "Joy");
    EXPECT_EQ(heard.All[1].StateInfo->Id, "Sad");
    const auto sad = MakeFromText<Wire::SpeechInfo>("team: White speech: 'Sad'");
    Receive(sad);
    Step();
    // The same word sent again in a later frame is a new message and is shown, so dropping applies
    // to what arrives together.
    EXPECT_EQ(heard.All.size(), 3u);

    Enqueue(Wire::StartRecovery());
    Enqueue(sad);
    Receive(Wire::WaitForRecovery());
    Step();
    EXPECT_EQ(heard.All.size(), 3u) << "said while nobody could hear it";
}

TEST_F(TurnTest, LeavingInMidShotLeavesNothingRunning) {
    BeginMyTurn();
    Receive(LongShot().Result);
    Wait(0.3);
    // The log is caught from here on, with the shot still in flight. What the new scene or a
    // routine of the old one reports afterwards would be found in it.
    const CaughtLog log;
    LoadScene("packaged:InGame_summoner_2");
    Wait(5);
    EXPECT_FALSE(log.Has("[error]")) << log.Text();
}

}
