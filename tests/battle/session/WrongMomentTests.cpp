/*
 * Feeds a scripted battle session with server messages at awkward moments and checks that the
 * player can still shoot and that the result closes everything. Each round goes through
 * BeginMoment, one event and Shoot, which answers the shot and waits for the turn to be finished,
 * so the next round can begin. All rounds of a test share one battle, so whatever an event leaves
 * behind meets the next one. A separate test ends the battle while the versus display is still up.
 */
#include "battle/core/world/MotionAnimationController.h"
#include "battle/hud/screen/InGameController.h"
#include "battle/mission/overlay/TutorialMessage.h"
#include "engine/base/Clock.h"
#include "engine/routine/Routines.h"
#include "engine/scene/Time.h"
#include "online/player/MyInfo.h"
#include "practice/flinger/Flinger.h"
#include "protocol/TickDate.h"
#include "protocol/battle/ActiveInstantSkill.pb.h"
#include "protocol/battle/ArenaReady.pb.h"
#include "protocol/battle/ArenaResult.pb.h"
#include "protocol/battle/DamagePreview.pb.h"
#include "protocol/battle/FinishTurn.pb.h"
#include "protocol/battle/PauseInfo.pb.h"
#include "protocol/battle/RecordedArenaInfo.pb.h"
#include "protocol/battle/ResumeInfo.pb.h"
#include "protocol/battle/SessionClosed.pb.h"
#include "protocol/battle/ShotInfo.pb.h"
#include "protocol/battle/Surrender.pb.h"
#include "protocol/battle/TeamInfo.pb.h"
#include "tests/battle/live/ScriptedSessionTest.h"
#include "tests/protocol/MakeFromText.h"
#include "tests/support/HeardEvents.h"
#include "ui/popups/OpenPopups.h"

namespace {

using namespace Engine;
namespace Wire = Battle::Wire;
namespace Flinger = Practice::Flinger;
using Common::Protocol::MakeFromText;
using enum Events::EventAttributeType;

// What comes from outside has no sense of the right moment. Each moment of the player's turn meets all that
// may come, one after the other, and at last the opponent gives up.
class WrongMomentTest : public ScriptedSessionTest, public testing::WithParamInterface<std::string> {
protected:
    WrongMomentTest() {
        HasScreen = true;
        Begin(ArenaBuilder::Usual().Skill(TeamType::Black, 90001).Skill(TeamType::Black, 90003));
        ReconnectOnLoss();
    }

    Wire::BeginNextTurn MyTurn() const {
        Wire::BeginNextTurn turn = Turn(TeamType::Black, 11);
        turn.add_black_team_mp_delta()->set_current(10);
        return turn;
    }
    // Runs a routine to its end, for at most 10. The predicate owns the running routine and so
    // keeps hold of it during the wait.
    static void Do(Routine routine) {
        WaitUntil([running = Routines::Start(std::move(routine))] { return running->IsEnded(); }, 10);
    }

    void BeginMoment() {
        // TurnChange sends its own turns in ReviveInMyTurn. The other moments need a turn in which
        // shooting is already allowed.
        if (GetParam() != "TurnChange") {
            Receive(MyTurn());
            WaitUntil([&] { return Flinger::MayShoot(Arena()); }, 10);
        }
        if (GetParam() == "Line")
            Battle::TutorialMessage::Instance()->OnShowNpcMessage("Mind the wall!", 2);
        else if (GetParam() == "Pull")
            Do(Flinger::Aim({&ActorOf(12), {0, 0, 1}}));
        else if (GetParam() == "WaitingSkill")
            Hud::InGameController::Instance()->OnPressActiveSkill(90003);
        else if (GetParam() == "TurnChange")
            ReviveInMyTurn();
        else
            Battle::MotionAnimationController::Instance()->Animate("FinalBlow");
        // The check proves that the moment was really reached: a turn change must still be running
        // for TurnChange and for no other moment.
        Step(6);
        EXPECT_EQ(Arena().IsChangeTurnProcessing(), GetParam() == "TurnChange");
    }
    // Who has fallen is caught at the side's next turn, and comes back with the one after it.
    void ReviveInMyTurn() {
        Receive(Turn(TeamType::White, 21));
        Play(ShotBuilder(21).Way(0, {0, 9}, {0, -1}, 10).Hit(5, 12, 99999).Stop(10, {0, 5}));
        Receive(MyTurn());
        Wait(2);
        // Nothing waits for this turn to open, because the event has to arrive while the change is
        // still going on.
        Receive(MyTurn());
    }
    void Play(const Wire::ShotResult& shot) {
        // Counted before the shot is received, so a finish sent at once is not missed. With 2 sent
        // so far, the wait ends at the third.
        const size_t finished = Sent<Wire::FinishTurn>().size();
        Receive(shot);
        WaitUntil([&] { return Sent<Wire::FinishTurn>().size() > finished; }, 20);
    }

    // With the finger that is down already, if the pull still counts.
    void Shoot() {
        const size_t shots = Sent<Wire::ShotInfo>().size();
        Flinger::LetGo();
        Step(2);
        if (Sent<Wire::ShotInfo>().size() == shots) {
            // A skill that is still toggled is pressed once more before the wait for permission to
            // shoot; 0 means there is none.
            if (const int skill = Arena().GetToggledInstantSkillId(); skill != 0)
                Hud::InGameController::Instance()->OnPressActiveSkill(skill);
            WaitUntil([&] { return Flinger::MayShoot(Arena()); }, 10);
            Do(Flinger::Aim({&ActorOf(13), {0, 0, 1}}));
            Flinger::LetGo();
            Step(2);
        }
        ASSERT_EQ(Sent<Wire::ShotInfo>().size(), shots + 1);
        // The answer carries the monster, player and serial of the shot just sent, so it belongs
        // to that shot and not to an earlier one.
        Wire::ShotResult answer = ShotBuilder(Sent<Wire::ShotInfo>().back().monster_serial())
                                      .Way(0, {0, -9}, {0, 1}, 10)
                                      .Stop(10, {0, -7});
        answer.set_pid(MyPid);
        answer.set_serial(Sent<Wire::ShotInfo>().back().serial());
        Play(answer);
    }
};

TEST_P(WrongMomentTest, LeavesThePlayerTheirTurnAndTheResultEndsAll) {
    const std::pair<std::string, std::function<void()>> events[] = {
        {"a preview",
         [&] { Receive(MakeFromText<Wire::DamagePreviewResult>("damages { serial: 21 damage: 50 }")); }},
        {"a refusal", [&] { Receive(Wire::ActiveInstanceSkillResult()); }},
        {"a pause",
         [&] {
             // The resume comes after 2 of the 30, so it is the message that ends the pause and
             // not the time running out.
             Receive(MakeFromText<Wire::PauseInfo>("remaining_time: 30"));
             Wait(2);
             Receive(Wire::ResumeInfo());
         }},
        {"a lost line",
         [&] {
             Receive(Wire::SessionClosed());
             Wait(1);
             Wire::StartRecovery start;
             start.set_utc_server_time(Common::Protocol::ToTickDate(Clock::UtcNow()));
             Receive(start);
             Receive(Wire::WaitForRecovery());
         }},
    };
    for (const auto& [name, happen] : events) {
        SCOPED_TRACE(name);
        BeginMoment();
        happen();
        Wait(3);
        // Neither a pause nor slow motion may leave time scaled, and no popup may still be shown.
        // Popups that are listed but hidden pass, and so does an empty list.
        EXPECT_EQ(Time::Scale(), 1);
        EXPECT_TRUE(std::ranges::none_of(UI2::OpenPopups::All(), &SceneObject::IsShown));
        Shoot();
    }

    // The moment is set up a fifth time, but now the battle ends in it without a shot.
    BeginMoment();
    Receive(Wire::Surrender());
    Receive(Wire::ArenaResult());
    // Taken after both messages, so only what is sent later counts. In the next 8 the client must
    // stay silent, and none of the four turn events may be raised.
    const size_t sent = Client->Messages.size();
    HeardEvents<OnChangeTurn, OnStartChangeTurnAnim, OnShowRemainShotTimer, OnSetCurrentActor> opened;
    Wait(8);
    EXPECT_TRUE(IsShown("Buttons/OK"));
    EXPECT_EQ(Client->Messages.size(), sent);
    EXPECT_EQ(opened.Take(), std::vector<Events::EventAttributeType>());
    EXPECT_EQ(Time::Scale(), 1);
    SavePicture("WrongMoment" + GetParam());
}

class VersusDisplayTest : public ScriptedSessionTest {};

// The messages are sent by hand up to the versus display, so that the result arrives while it is
// showing. The display must be gone with no time passing in between, and ArenaReady must never
// have been sent.
TEST_F(VersusDisplayTest, EndsWithTheBattle) {
    HasScreen = true;
    Open();
    Receive(Wire::TeamInfo());
    Receive(ArenaBuilder::Usual());
    WaitUntil([] { return IsShown("FightMotion/Blue"); }, 10);
    Receive(Wire::Surrender());
    Receive(Wire::ArenaResult());
    EXPECT_FALSE(IsShown("FightMotion"));
    Wait(8);
    EXPECT_TRUE(IsShown("Buttons/OK"));
    SavePicture("VersusEnd");
    EXPECT_TRUE(Sent<Wire::ArenaReady>().empty());
}

// The names choose the branch in BeginMoment and end up in the test and picture names, so they
// must be unique and hold only letters, digits or underscores. SlowMotion is matched by the final
// else, where a misspelt name would land as well.
INSTANTIATE_TEST_SUITE_P(Moments, WrongMomentTest,
                         testing::Values("Line", "Pull", "WaitingSkill", "TurnChange", "SlowMotion"),
                         [](const auto& moment) { return moment.param; });

}
