/*
 * Checks when a lack of input lowers the game to its energy-saving frame rate, and what ends that
 * state. The fixture starts a game, sets the idle limit to 30 seconds and touches the screen, so
 * its tests begin with a new count. They let time pass with Idle and then ask IsSaving. The limit
 * lives in shared static data, so one test without a started game covers the time before those
 * data are loaded.
 */
#include "app/idle/PauseWhenNoInput.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/DropDown.h"
#include "staticdata/records/battle/DirectingInfo.h"
#include "tests/app/GameTest.h"
#include "ui/popups/BackButtonController.h"
#include "ui/popups/PlainMessage.h"

using App::GameContextType;

namespace {

class IdleSavingTest : public GameTest {
protected:
    IdleSavingTest() {
        StartGame();
        // Short enough to step through, and the base of the counts below: 29 seconds must not be
        // enough, 31 must.
        Settings().PauseWhenNoInputCheckSeconds = 30;
        Touch();
    }

    static Common::StaticData::DirectingInfo& Settings() {
        return *Common::StaticInfo::StaticInfoManager::Instance().DirectingInfo();
    }
    static void Touch() { PressAt({360, 640}); }
    static void Idle(int seconds) {
        for (int second = 0; second < seconds; ++second)
            Engine::Step(1);
    }
    // The frame rate decides the answer, and the Sleeper object must agree with it. A mismatch is
    // reported here, yet the test goes on with what the rate says.
    static bool IsSaving() {
        const bool slow = FPSRateTuner::FPS() == FPSRateTuner::EnergySaveFPS;
        EXPECT_EQ(IsShown("Sleeper"), slow);
        return slow;
    }
};

TEST_F(IdleSavingTest, BeginsAfterTheIdleTimeAndEndsWithATouchThatPressesNothing) {
    bool pressed = false;
    Build<Engine::Button>(R"(<Use asset="BlueButton"/>)")->Clicked.Add([&] { pressed = true; });
    // With the time scale at zero, the count can only reach the limit if it runs on unscaled time.
    Engine::Time::SetScale(0);
    Idle(29);
    EXPECT_FALSE(IsSaving());
    Idle(2);
    EXPECT_TRUE(IsSaving());
    SavePicture("LowFpsPopup");

    // A request for the high rate must not end the saving; the touch after it does.
    FPSRateTuner::ToHigh();
    EXPECT_TRUE(IsSaving());
    Touch();
    EXPECT_FALSE(IsSaving());
    EXPECT_EQ(FPSRateTuner::FPS(), FPSRateTuner::High);
    EXPECT_FALSE(pressed);

    // 20 + 20 is 40 seconds, over the limit, but the touch between them starts the count again, so
    // neither stretch reaches 30.
    Idle(20);
    Touch();
    EXPECT_TRUE(pressed);
    Idle(20);
    EXPECT_FALSE(IsSaving());
}

TEST_F(IdleSavingTest, TheWakingTouchChoosesNothingFromAListThatWasLeftOpen) {
    const auto list = Build<Engine::DropDown>(R"(<Use asset="DropDown" options="Low, High"/>)");
    list->Open();
    Idle(31);
    ASSERT_TRUE(IsSaving());
    PressAt(PlaceOf("Item1"));
    EXPECT_EQ(list->Value(), 0);
    Wait(0.7); // a second tap of the same finger would not count either
    PressAt(PlaceOf("Item1"));
    EXPECT_EQ(list->Value(), 1);
}

TEST_F(IdleSavingTest, EndsWithoutATouchToo) {
    // The ways run one after the other in the same game, so each must also leave a watcher that
    // can count up to the limit again for the next.
    const std::pair<const char*, std::function<void()>> ways[] = {
        {"background", [] { Engine::World::Pause(true), Engine::World::Pause(false); }},
        {"the back key", [] { PressBack(); }},
        {"other scenes", [] { Game().LoadGameContext(GameContextType::Lobby), WaitForTheCurtain(); }},
        {"a new watcher", [] { Load("dev:OfflineGameManager"); }},
    };
    for (const auto& [name, way] : ways) {
        SCOPED_TRACE(name);
        Idle(31);
        ASSERT_TRUE(IsSaving());
        way();
        EXPECT_FALSE(IsSaving());
        EXPECT_FALSE(IsShown("MessageBox"));
    }
}

TEST_F(IdleSavingTest, TheBackKeyThatEndsItClosesNothingThatCameMeanwhile) {
    Idle(31);
    UI2::OpenPlainMessage("Nobody has seen it yet");
    PressBack();
    EXPECT_FALSE(IsSaving());
    EXPECT_TRUE(IsShown("MessageBox"));
}

TEST_F(IdleSavingTest, TheKeyThatEndsItCancelsNoSearch) {
    int cancels = 0;
    UI2::BackButtonController::Current()->OnAddCover([&] { ++cancels; });
    Idle(31);
    PressBack();
    EXPECT_FALSE(IsSaving());
    EXPECT_EQ(cancels, 0);
    PressBack();
    EXPECT_EQ(cancels, 1);
}

TEST_F(IdleSavingTest, NeedsNoGameManager) {
    Engine::SceneObject::Destroy(&Game().Owner());
    Build("<Object><PauseWhenNoInput/></Object>");
    Touch();
    Idle(31);
    EXPECT_TRUE(IsSaving());
}

using IdleSavingAtTheStartTest = ClientTest;

TEST_F(IdleSavingAtTheStartTest, CountsNoTimeUntilTheGameDataSayHowLong) {
    auto& data = Common::StaticInfo::StaticInfoManager::Instance(); // it outlives the tests before this one
    // Rebuilding the object in place puts it back to its unloaded state, while the address that
    // others refer to stays the same.
    std::destroy_at(&data);
    std::construct_at(&data);
    ASSERT_EQ(data.DirectingInfo(), nullptr);

    const CaughtLog log;
    Build("<Object><PauseWhenNoInput/></Object>");
    PressAt({360, 640});
    LoadScene("scene/lobby:Lobby");
    Engine::World::Pause(true);
    Engine::World::Pause(false);
    for (int minute = 0; minute < 60; ++minute)
        Engine::Step(60);
    EXPECT_NE(FPSRateTuner::FPS(), FPSRateTuner::EnergySaveFPS);
    EXPECT_THAT(log.Text(), testing::Not(testing::HasSubstr("[error]")));
}

TEST_F(IdleSavingTest, NeverInAReplayNorWhenTheDataForbidIt) {
    Game().LoadGameContext(GameContextType::Replay);
    WaitForTheCurtain();
    // More than three times the limit, so the wait is long enough to show that the context is what
    // prevents the saving.
    Idle(100);
    EXPECT_FALSE(IsSaving());

    Settings().ActivePauseWhenNoInput = false;
    Game().LoadGameContext(GameContextType::Lobby);
    WaitForTheCurtain();
    Idle(100);
    EXPECT_FALSE(IsSaving());
}

}
