/*
 * Runs the engine's frame loop for a few frames at a time and checks its pacing, its clock and how
 * it passes on what the system says. System events go in through SDL's own queue, so they take the
 * way of real ones through the loop or a single Step. What comes out is read from Time, Input, the
 * screen's pixels and a component that counts and notes its callbacks. The callback given to Run
 * decides after how many frames the loop ends.
 */
#include "engine/Frame.h"
#include "engine/MainLoop.h"
#include "engine/device/Device.h"
#include "engine/device/Folders.h"
#include "engine/device/SettingsStore.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/Time.h"
#include "engine/ui/Input.h"
#include "engine/ui/Screen.h"
#include "tests/support/ClientTest.h"

#include <SDL_events.h>
#include <SDL_video.h>

#include <thread>

namespace Engine {
namespace {

class Witness : public Component {
public:
    std::string Diary;
    int FixedSteps = 0;

protected:
    void FixedStep() override { ++FixedSteps; }
    // Each notice leaves a word behind, so one that is told twice or not at all shows in the text.
    void Paused(bool paused) override { Diary += paused ? "away " : "back "; }
};

class MainLoopTest : public ClientTest {
protected:
    void TearDown() override {
        ClientTest::TearDown();
        // Some tests open a screen and others do not; closing it here and going back to the
        // practice device leaves the next test nothing of either.
        Screen::Close();
        UseDevice<PracticeDevice>();
    }
    static void SystemSays(SDL_EventType what) {
        SDL_Event event{.type = what};
        // SDL copies the event into its queue, so the local one may go out of scope.
        SDL_PushEvent(&event);
    }

    const Ref<Witness> witness = SceneObject::Create("Witness")->Add<Witness>();
};

TEST_F(MainLoopTest, FramesComeNoFasterThanTheTargetRate) {
    MainLoop::SetTargetFrameRate(30);
    MainLoop::Run([] { return Time::FrameCount() < 7; });
    EXPECT_EQ(Time::FrameCount(), 7u);
    // Seven frames have six gaps between them, 6 / 30 = 0.2 s. There is no upper bound, as a busy
    // machine may take longer.
    EXPECT_GE(Time::RealNow(), 6 / 30.0);
}

TEST_F(MainLoopTest, ATouchThatWaitsForALongFrameKeepsItsMoment) {
    Screen::Open({.Width = 72, .Height = 128, .Offscreen = true});
    MainLoop::Run([] {
        // The touch is queued before the sleep and can be picked up only by a later frame. Its
        // MadeAt must still lie about 0.3 s back, at the push and not at the pick-up. The limit of
        // 10 frames ends the run if the touch never comes.
        if (Time::FrameCount() == 1) {
            SystemSays(SDL_FINGERDOWN);
            std::this_thread::sleep_for(std::chrono::milliseconds(300));
        }
        return Input::Events().empty() && Time::FrameCount() < 10;
    });
    ASSERT_EQ(Input::Events().size(), 1u);
    EXPECT_NEAR(Time::RealNow() - Input::Events().front().MadeAt, 0.3, 0.1);
}

TEST_F(MainLoopTest, NobodyCanTellWhereAMouseWasBefore) {
    Screen::Open({.Width = 72, .Height = 128, .Offscreen = true});
    for (const auto [down, isKnown] : {std::pair(SDL_FINGERDOWN, true), {SDL_MOUSEBUTTONDOWN, false}}) {
        Input::Reset();
        // SDL_Event is a union whose members all begin with the type, so filling in the button
        // member serves for the finger event too.
        SDL_Event event{.button = {.type = Uint32(down), .button = SDL_BUTTON_LEFT}};
        SDL_PushEvent(&event);
        Step();
        ASSERT_TRUE(Input::PointerWentDown());
        EXPECT_EQ(Input::PointerPointBefore(0).has_value(), isKnown);
    }
}

TEST_F(MainLoopTest, ARunThatNobodyWatchesIsFasterThanTheClock) {
    MainLoop::SetFramesToAPicture(5);
    int pictures = 0;
    MainLoop::Run([&] { return ++pictures < 7; });
    // The callback is asked once for 5 frames, so seven calls make 35. Six gaps of 5 frames at 60
    // a second are 0.5 s.
    EXPECT_EQ(Time::FrameCount(), 35u);
    EXPECT_GE(Time::RealNow(), 5 * 6 / 60.0);
}

TEST_F(MainLoopTest, AfterAHitchTheGameDoesNotRaceButRealTimeIsTrue) {
    MainLoop::Run([] {
        if (Time::FrameCount() == 1)
            std::this_thread::sleep_for(std::chrono::milliseconds(600));
        return Time::FrameCount() < 2;
    });
    EXPECT_GE(Time::RealNow(), 0.6);
    // At 60 steps a second the whole 0.6 s would give 36 steps, which lies outside the 12 to 28
    // allowed here.
    EXPECT_NEAR(witness->FixedSteps, 20, 8); // a third of a second
}

TEST_F(MainLoopTest, EndsWhenTheClientQuits) {
    MainLoop::Run([] {
        Device().RequestQuit();
        return Time::FrameCount() < 10;
    });
    // The callback would have gone on to 10, so it is the request that ends the loop at 2.
    EXPECT_EQ(Time::FrameCount(), 2u);
}

TEST_F(MainLoopTest, EndsWhenThePlayerClosesTheWindow) {
    Screen::Open({.Width = 64, .Height = 64, .Offscreen = true});
    EXPECT_FALSE(Device().Facts().Graphics.Version.empty());
    SystemSays(SDL_QUIT);
    MainLoop::Run([] { return Time::FrameCount() < 10; });
    EXPECT_EQ(Time::FrameCount(), 1u);
}

TEST_F(MainLoopTest, GoingToTheBackgroundIsToldOnceAndSavesTheSettings) {
    Screen::Open({.Width = 64, .Height = 64, .Offscreen = true});
    SettingsStore::Shared().Set("Trophies", 7);
    // The first event changes nothing, as the game is in front already, and the second background
    // event repeats the first. One "away" must be all that is noted.
    for (const auto what :
         {SDL_APP_DIDENTERFOREGROUND, SDL_APP_WILLENTERBACKGROUND, SDL_APP_WILLENTERBACKGROUND})
        SystemSays(what);
    Step();
    EXPECT_EQ(witness->Diary, "away ");
    // A second store reads the file itself, so the 7 must have reached the disk; otherwise the
    // default 0 would come back.
    EXPECT_EQ(SettingsStore(Folders::PersistentData() + "/settings.json").Get("Trophies", 0), 7);

    SystemSays(SDL_APP_DIDENTERFOREGROUND);
    Step();
    EXPECT_EQ(witness->Diary, "away back ");
}

TEST_F(MainLoopTest, AStillScreenIsDrawnAnewWhenTheSystemHasTakenItsContext) {
    Screen::Open({.Width = 64, .Height = 64, .Offscreen = true});
    Step();
    // From here on the window has no current context. The white picture is built afterwards, so
    // finding it at the centre proves that drawing has found its way back.
    SDL_GL_MakeCurrent(SDL_GL_GetCurrentWindow(), nullptr);
    Build(R"(<Object fill="parent"><Picture color="#FFFFFF"/></Object>)");
    Step(2);
    EXPECT_EQ(Screen::GetRenderer()->Read().At(32, 32), Colour::White);
}

}
}
