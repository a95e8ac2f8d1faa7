/*
 * Plays a finger over a small arena and checks what the battle makes of it. The fixture stands two
 * black monsters and a white enemy and begins black's turn; a test then pulls, taps or posts raw
 * touches and steps the engine, since posted touches wait for a frame. Results are read from
 * Arena, which records shots, syncs and skill targets, from the events caught by HeardEvents, and
 * from the state of Input. HeardEvents has to exist before the touches it is to hear, and Take
 * empties it, so successive checks do not see each other's events.
 */
#include "battle/input/touch/UIRaycaster.h"
#include "engine/device/Device.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Time.h"
#include "engine/world/Camera.h"
#include "tests/battle/input/AimTest.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/HeardEvents.h"
#include "tests/support/SlowPhone.h"
#include "ui/popups/MessageBox.h"

namespace {

using namespace Battle;
using namespace Engine;
using testing::ElementsAre;
using testing::IsEmpty;
using State = InputHandler::State;
using enum Events::EventAttributeType;

class InputHandlerTest : public AimTest {
protected:
    // The turn belongs to a side, not to one monster: First is handed over, yet Second, black as
    // well, can be picked and shot.
    InputHandlerTest() {
        OpenArena();
        First = Stand(910, Black, {-8, -8});
        Second = Stand(910, Black, {8, -8});
        Enemy = Stand(910, White, {0, 8});
        BeginTurn(First);
    }

    Ref<Actor> First, Second, Enemy;
};

TEST_F(InputHandlerTest, OneDragPicksAimsAndShoots) {
    auto& phone = UseDevice<PracticeDevice>();
    HeardEvents<OnInputRelease, OnHideShotDragUI> heard;
    EXPECT_EQ(Input->CurrentState(), State::NothingSelected);

    // Pull takes the direction of the shot, so the finger travels the opposite way. (-0.6, 0.8)
    // has length 1 and can be compared directly with the recorded direction.
    Pull(Second, {-0.6f, 0.8f});
    EXPECT_EQ(Input->CurrentState(), State::Sliding);
    LetGo();

    ASSERT_EQ(Arena.Shots.size(), 1u);
    EXPECT_THAT(Arena.Shots[0].Direction, IsAt(-0.6f, 0.8f));
    EXPECT_EQ(Arena.Shots[0].SpeedRate, 1);
    EXPECT_EQ(Arena.Shooter, Second->Serial());
    EXPECT_EQ(Input->CurrentState(), State::Cant);
    // ElementsAre checks the order too: the drag display is hidden before the release is
    // announced.
    EXPECT_THAT(heard.Take(), ElementsAre(OnHideShotDragUI, OnInputRelease));
    EXPECT_THAT(phone.PlayedHaptics, ElementsAre(HapticKind::Success));

    // The shot left the state at Cant, so this pull adds nothing and the count stays at 1.
    Pull(First, {0, 1});
    LetGo();
    EXPECT_EQ(Arena.Shots.size(), 1u) << "until the next turn";
}

TEST_F(InputHandlerTest, APullThatFitsIntoOneLongFrameFlingsTheMonsterUnderIt) {
    Tap(First->Position());
    // No step lies between these posts, so the first long frame meets the press, both moves and
    // the lift together. The finger ends at (12.8, -14.4), 8 units from Second, and Second must
    // shoot although the tap before picked First.
    Post(TouchKind::PointerDown, Second->Position());
    for (const float way : {4.f, 8.f})
        Post(TouchKind::PointerMove, Second->Position() - glm::vec3(-0.6f, 0, 0.8f) * way);
    Post(TouchKind::PointerUp, Second->Position() - glm::vec3(-0.6f, 0, 0.8f) * 8.f);
    for (int frame = 0; frame < 3; ++frame)
        Engine::Step(0.25);

    ASSERT_EQ(Arena.Shots.size(), 1u);
    EXPECT_EQ(Arena.Shooter, Second->Serial());
    EXPECT_THAT(Arena.Shots[0].Direction, IsAt(-0.6f, 0.8f));
}

TEST_F(InputHandlerTest, TheOpponentIsSentThePressADragInEachIntervalAndTheRelease) {
    FingerDown(First->Position());
    // Twelve frames of 0.03 s make 0.36 s. A move is posted in each, but only three drags may go
    // out in that time, so syncs are bound to an interval and not to the frame rate.
    for (int frame = 0; frame < 12; ++frame) {
        Post(TouchKind::PointerMove, {-8, 0, -16});
        Engine::Step(0.03);
    }
    LetGo();

    using enum Common::Types::SyncArrowState;
    EXPECT_THAT(Arena.Syncs, ElementsAre(Press, Drag, Drag, Drag, Release));
}

// From it their client reckons the aim. The line may come back while the finger still pulls.
TEST_F(InputHandlerTest, AnOpponentWhoHasMissedThePressIsToldOfItAgain) {
    for (const bool heardThePress : {false, true}) {
        SCOPED_TRACE(heardThePress);
        BeginTurn(First);
        Arena.HearsAims = heardThePress;
        Pull(First, {0, 1});
        // In both rounds the line is down for this move. Even an opponent who heard the press has
        // then missed something, and must get the press again before the next drag.
        Arena.HearsAims = false;
        FingerTo({-9, 0, -16});
        Arena.HearsAims = true;
        // Cleared just before the finger moves again, so the lists hold only what is sent once the
        // line is back.
        Arena.Syncs.clear();
        Arena.SyncPlaces.clear();
        FingerTo({-8, 0, -16});
        LetGo();

        using enum Common::Types::SyncArrowState;
        EXPECT_THAT(Arena.Syncs, ElementsAre(Press, Drag, Release));
        // The repeated press carries First's place, (-8, -8), and not the finger's current one,
        // (-8, -16).
        EXPECT_THAT(Arena.SyncPlaces.front(), IsAt(-8, -8));
    }
}

TEST_F(InputHandlerTest, NothingIsShotUntilAMonsterOfTheOwnSideIsPicked) {
    ExpectRefusals();
    HeardEvents<OnMonsterNotSelected, OnInputDrag> heard;
    // One start is bare ground, the other the enemy. Each drag must give a single refusal and no
    // OnInputDrag, which would show up as a second element.
    for (const glm::vec3 start : {glm::vec3(0), Enemy->Position()}) {
        FingerDown(start);
        FingerTo(start + glm::vec3(0, 0, -8));
        LetGo();
        EXPECT_THAT(heard.Take(), ElementsAre(OnMonsterNotSelected));
    }
    EXPECT_THAT(Arena.Shots, IsEmpty());

    // Once one is picked, the pull may begin anywhere.
    Tap(First->Position());
    // The direction comes from the finger's own travel: from (0, 0) to (-8, 0) gives a shot along
    // (1, 0), wherever First stands.
    FingerDown({0, 0, 0});
    FingerTo({-8, 0, 0});
    LetGo();
    ASSERT_EQ(Arena.Shots.size(), 1u);
    EXPECT_THAT(Arena.Shots[0].Direction, IsAt(1, 0));
}

TEST_F(InputHandlerTest, ATapOnAnEnemyDoesNotKeepTheFirstMonsterFromBeingPicked) {
    ExpectRefusals();
    Tap(Enemy->Position());
    Pull(First, {0, 1});
    LetGo();
    EXPECT_EQ(Arena.Shots.size(), 1u);
}

TEST_F(InputHandlerTest, TheNearerOfTwoIsPickedAlsoThroughATiltedCamera) {
    // First is at x -8 and Second now at -4, so the border between them is x -6. A tap at -5.8 is
    // 1.8 from Second and 2.2 from First; one at -6.2 is the reverse.
    Second->SetPosition({-4, 0, -8});
    Transform& camera = Camera::Main()->Owner().Transform;
    camera.SetWorldPosition({0, 60, -60});
    camera.LookAlong({0, -1, 1});

    Tap({-5.8f, 0, -8});
    EXPECT_EQ(Arena.Shooter, Second->Serial());
    Tap({-6.2f, 0, -8});
    EXPECT_EQ(Arena.Shooter, First->Serial());
}

TEST_F(InputHandlerTest, ACameraThatMovesUnderARestingFingerShootsNothing) {
    // Taken before the camera moves. The ground under this screen point then shifts by 4 units,
    // which would look like a pull if it were measured in the world. The lift is posted as a
    // screen point for the same reason, 2 off the press on each axis.
    const glm::vec2 finger = ScreenPoint(First->Position());
    FingerDown(First->Position());
    Transform& camera = Camera::Main()->Owner().Transform;
    camera.SetWorldPosition(camera.WorldPosition() - Right * 4.f);
    Step(10);
    Engine::Input::Post({.What = TouchKind::PointerUp, .Point = finger + 2.f});
    Step();

    EXPECT_THAT(Arena.Shots, IsEmpty());
    EXPECT_EQ(Input->CurrentState(), State::Ready);
}

TEST_F(InputHandlerTest, AHandlerMayRewriteAShotOrRefuseIt) {
    struct Lesson : Recorder {
        bool OnShotReleased(const InputReleaseData&, InputReleaseData& outData) override {
            outData.Direction = Right;
            return Accepts;
        }
    } lesson;
    // Arena is taken out and put back behind the lesson, because handlers are asked in the order
    // they were added and Arena has to receive the rewritten shot.
    Input->RemoveTouchHandler(&Arena);
    Input->AddTouchHandler(&lesson);
    Input->AddTouchHandler(&Arena);
    const CaughtLog log;
    // A second add of the same handler is logged and has no effect: the accepted pull further down
    // is recorded once, not twice.
    Input->AddTouchHandler(&Arena);
    EXPECT_TRUE(log.Has("touchHandlers already contain touchHandler"));

    // A refused shot does not use up the turn. The state returns to Ready, which is what lets the
    // next pull succeed.
    lesson.Accepts = false;
    Pull(First, {0, 1});
    LetGo();
    EXPECT_THAT(Arena.Shots, IsEmpty());
    EXPECT_EQ(Input->CurrentState(), State::Ready);

    lesson.Accepts = true;
    Pull(First, {0, 1});
    LetGo();
    ASSERT_EQ(Arena.Shots.size(), 1u);
    EXPECT_EQ(Arena.Shots[0].Direction, Right);
}

TEST_F(InputHandlerTest, AFingerThatRestsOnAMonsterOpensItsTipOnceAndShootsNothing) {
    HeardEvents<OnMonsterLongPressed> heard;
    FingerDown(First->Position());
    // A drift of 1.5 units still counts as resting, whereas 2.6 is already a pull in the test of
    // the short pull below.
    FingerTo(First->Position() + glm::vec3(0, 0, -1.5f));
    Wait(2);
    EXPECT_EQ(heard.Take().size(), 1u);
    LetGo();
    EXPECT_THAT(Arena.Shots, IsEmpty());
    EXPECT_EQ(Input->CurrentState(), State::Ready);

    // The card must also open with input switched off and time standing still, so the hold is
    // measured in unscaled time.
    Input->InputEnable = false;
    Time::SetScale(0);
    FingerDown(Enemy->Position());
    Wait(1);
    EXPECT_EQ(heard.Take().size(), 1u) << "as in a replay that is paused";
    LetGo();
    // At ten times the speed 0.2 s of real time is 2 s of battle time, which would open the card
    // if the hold were timed by the battle's clock.
    Time::SetScale(10);
    FingerDown(Enemy->Position());
    Wait(0.2);
    LetGo();
    EXPECT_TRUE(heard.Take().empty()) << "a tap, while the battle catches up";
}

TEST_F(InputHandlerTest, ATapOpensNoCardHoweverLongTheFramesAre) {
    HeardEvents<OnMonsterLongPressed> heard;
    for (const double frame : {0.1, 0.33, 0.7, 3.}) {
        SCOPED_TRACE(frame);
        const glm::vec2 place = ScreenPoint(First->Position());
        // MadeAt carries the moment of each touch, apart from the frame that handles it. This tap
        // lasts 0.14 s even when a single frame lasts 3 s, and has to be judged by those stamps.
        PlayFinger(frame, {{.What = TouchKind::PointerDown, .Point = place, .MadeAt = 0.01},
                           {.What = TouchKind::PointerMove, .Point = place + 1.f, .MadeAt = 0.05},
                           {.What = TouchKind::PointerUp, .Point = place + 1.f, .MadeAt = 0.15}});
        EXPECT_THAT(heard.Take(), IsEmpty());
        // The lift comes several frames later: for frames of 0.1 s at 1.4 s, for frames of 3 s at
        // 13 s.
        PlayFinger(frame, {{.What = TouchKind::PointerDown, .Point = place, .MadeAt = 0.01},
                           {.What = TouchKind::PointerUp, .Point = place, .MadeAt = 4 * frame + 1}});
        EXPECT_EQ(heard.Take().size(), 1u) << "held";
    }
}

TEST_F(InputHandlerTest, AShortPullMayBeHeldForLongAndStillShoots) {
    HeardEvents<OnMonsterLongPressed> heard;
    FingerDown(First->Position());
    FingerTo(First->Position() + glm::vec3(0, 0, -2.6f));
    Wait(2);
    EXPECT_THAT(heard.Take(), IsEmpty());
    EXPECT_TRUE(Line().IsActivated());
    LetGo();
    EXPECT_EQ(Arena.Shots.size(), 1u);
}

TEST_F(InputHandlerTest, ScreensAndTheSwitchKeepTouchesFromTheArenaAndWhatLiesInItOnlyIfMarked) {
    Tap(First->Position());
    // SetReady undoes the Cant that an earlier shot leaves behind; First stays picked from the tap
    // above. The press lands on the middle of the arena, where the panels lie.
    const auto shoots = [&] {
        const size_t before = Arena.Shots.size();
        Input->SetReady();
        FingerDown({0, 0, 0});
        FingerTo({0, 0, -12});
        LetGo();
        return Arena.Shots.size() > before;
    };

    // The last closing tag belongs to the object that each case opens in front of this text.
    const std::string content = R"(<Object size="200 200"><Picture/></Object></Object>)";
    // Turned by 90 degrees the panel lies flat in the arena, and 200 at a scale of 0.04 makes it 8
    // units wide, enough to cover the press.
    const std::string inWorld = R"(<Object rotation="90 0 0" scale="0.04"><Canvas mode="World"/>)";
    const std::pair<std::string, bool> cases[] = {
        {R"(<Object fill="parent"><Canvas/>)" + content, false},
        {R"(<Object fill="parent"><Canvas/><Object><Canvas overridesOrder="true" order="3"/><CanvasRaycaster/>)" +
             content + "</Object>",
         false},
        {inWorld + content, true},
        {inWorld + "<UIRaycastTarget/>" + content, false},
    };
    for (const auto& [canvas, lets] : cases) {
        const auto panel = Build(canvas);
        Step();
        EXPECT_EQ(shoots(), lets) << canvas;
        SceneObject::Destroy(panel);
        // With the panel gone the same pull shoots again, which shows that the panel was what
        // stopped it.
        EXPECT_TRUE(shoots());
    }
    UIRaycaster::Instance()->Block(this, true);
    EXPECT_FALSE(shoots());
}

TEST_F(InputHandlerTest, ASkillWaitsUntilOneOfItsTargetsIsTapped) {
    using Common::Types::InstantSkillType;
    Tap(First->Position());
    // While a skill waits for its target, pulls are held back. The layer set on the enemy marks it
    // as one that may be chosen.
    Input->SetMonsterPickSkillType(InstantSkillType::Enemy_Monster);
    Enemy->Owner().SetLayer(Layers::Index("ActorSkillPick"));

    Pull(First, {0, 1});
    LetGo();
    EXPECT_THAT(Arena.Shots, IsEmpty());
    EXPECT_EQ(Arena.SkillTarget, 0);

    // Neither a finger that reads the target's card nor one that has slipped off a button is meant for it.
    HeardEvents<OnMonsterLongPressed> heard;
    FingerDown(Enemy->Position());
    Wait(1);
    LetGo();
    EXPECT_EQ(heard.Take().size(), 1u);
    const auto button =
        Build(R"(<Object fill="parent"><Canvas/><Object size="80 80"><Picture/></Object></Object>)");
    FingerDown({0, 0, 0});
    FingerTo(Enemy->Position());
    LetGo();
    SceneObject::Destroy(button);
    EXPECT_EQ(Arena.SkillTarget, 0);

    Tap(Enemy->Position());
    EXPECT_EQ(Arena.SkillTarget, Enemy->Serial());
    // The tap that names the target also ends the waiting, so the type falls back to None.
    EXPECT_EQ(Input->MonsterPickSkillType(), InstantSkillType::None);
}

TEST_F(InputHandlerTest, ATargetMayBeTappedBeforeAShooter) {
    Input->SetMonsterPickSkillType(Common::Types::InstantSkillType::Enemy_Monster);
    Enemy->Owner().SetLayer(Layers::Index("ActorSkillPick"));
    Tap(Enemy->Position());
    EXPECT_EQ(Arena.SkillTarget, Enemy->Serial());
}

TEST_F(InputHandlerTest, ATouchThatTheSystemTakesAwayShootsNothing) {
    Pull(First, {0, 1});
    // Listens from after the pull on, so the one release it hears comes from the cancelled touch.
    HeardEvents<OnInputRelease> heard;
    Post(TouchKind::PointerCancelled, {-8, 0, -16});
    Step();
    EXPECT_THAT(heard.Take(), ElementsAre(OnInputRelease)) << "the camera and the damage preview go back";
    EXPECT_FALSE(Line().IsActivated());
    EXPECT_EQ(Arena.Syncs.back(), Common::Types::SyncArrowState::Release);
    EXPECT_THAT(Arena.Shots, IsEmpty());

    Pull(Second, {0, 1});
    LetGo();
    EXPECT_EQ(Arena.Shots.size(), 1u);
}

TEST_F(InputHandlerTest, AQuestionThatOpensOverAPullCallsItOff) {
    Pull(First, {0, 1});
    UI2::MessageBox::Instance()->Open("Give up?", "");
    LetGo();
    EXPECT_THAT(Arena.Shots, IsEmpty());
    EXPECT_FALSE(First->IsAimed());
    // The box has to go before the second pull, since an open screen keeps touches from the arena.
    SceneObject::Destroy(Find("MessageBox"));
    Pull(First, {0, 1});
    LetGo();
    EXPECT_EQ(Arena.Shots.size(), 1u);
}

TEST_F(InputHandlerTest, APullThatTheBattleInterruptsLeavesNoGuides) {
    const std::function<void()> interruptions[] = {[&] { Input->SetCant(); }, [&] { Input->SetReady(); },
                                                   [&] { BeginTurn(Enemy); }};
    HeardEvents<OnInputRelease> heard;
    for (const auto& interrupt : interruptions) {
        // Each round starts a fresh black turn, because the one before ended in Cant, in Ready or
        // in the enemy's turn.
        BeginTurn(First);
        Pull(First, {0, 1});
        ASSERT_TRUE(Line().IsActivated());
        interrupt();
        Step();
        EXPECT_FALSE(Line().IsActivated());
        EXPECT_FALSE(IsShown("Knob"));
        EXPECT_EQ(Arena.Syncs.back(), Common::Types::SyncArrowState::Release)
            << "the opponent sees the aim go";
        EXPECT_THAT(heard.Take(), ElementsAre(OnInputRelease)) << "the camera and the damage preview go back";
        // The finger is still down after the interruption. Lifting it must not shoot, and the next
        // round needs it lifted.
        LetGo();
    }
    EXPECT_THAT(Arena.Shots, IsEmpty());
}

TEST_F(InputHandlerTest, AMonsterThatIsTakenAwayWhileItIsPulledLeavesNoGuides) {
    Pull(First, {0, 1});
    ASSERT_TRUE(Line().IsActivated());
    // The pulled monster vanishes between two frames. One step has to clear the guides, and the
    // lift afterwards must cope with having no shooter.
    Actors().RemoveMonster(First);
    Step();
    EXPECT_FALSE(Line().IsActivated());
    EXPECT_FALSE(IsShown("Knob"));
    LetGo();
    EXPECT_THAT(Arena.Shots, IsEmpty());
}

TEST_F(InputHandlerTest, TheOtherSideIsThePlayersOnlyInSinglePlay) {
    BeginTurn(Enemy);
    EXPECT_EQ(Input->CurrentState(), State::Cant);

    Lobby::MyInfo::Instance()->PrepareBattle(Common::Types::ArenaMatchType::Single);
    // The turn is begun anew so that it is judged under the single match; white may then shoot,
    // while a tap on black picks nobody.
    BeginTurn(Enemy);
    Tap(First->Position());
    EXPECT_EQ(Arena.Shooter, 0) << "it is not that side's turn";
    Pull(Enemy, {0, -1});
    LetGo();
    EXPECT_EQ(Arena.Shots.size(), 1u);
}

}
