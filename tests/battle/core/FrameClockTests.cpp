/*
 * Checks how the battle's clock counts frames, how it catches up after the game was paused, and
 * when frame events run. Missed time is made up by raising the time scale, so most tests go away
 * through BeAway and then read Time::Scale. The tests move the clock and the frames separately,
 * which lets them tell time that was missed from time that was played.
 */
#include "battle/core/world/FrameController.h"
#include "battle/core/world/FrameEventController.h"
#include "engine/Frame.h"
#include "engine/base/Clock.h"
#include "engine/scene/Time.h"
#include "foundation/core/CoroutineManager.h"
#include "online/player/MyInfo.h"
#include "tests/battle/core/CoreTest.h"

using namespace Battle;
using namespace Engine;
using namespace testing;
using Common::Types::ArenaMatchType;
using Foundation::CoroutineManager;

class FrameClockTest : public CoreTest {
protected:
    FrameClockTest() { Clock::Set(Clock::UtcNow()); }

    // The clock gains the given seconds while frames run for playedSeconds, so the difference is
    // what was missed. The controller is fetched before the pause because it has to be there to
    // notice it.
    static void BeAway(ArenaMatchType match, double seconds, double playedSeconds = 0) {
        Lobby::MyInfo::Instance()->PrepareBattle(match);
        FrameController::Instance();
        Step();
        SetPaused(true);
        Wait(playedSeconds);
        Clock::Advance(seconds);
        SetPaused(false);
    }
};

TEST_F(FrameClockTest, TheFirstStepAfterAResetIsFrameOne) {
    const auto clock = FrameController::Instance();
    std::vector<int> frames;
    Step(5);
    clock->OnFrameReset.Add([&] { frames.push_back(clock->FrameCount); });
    clock->OnFixedUpdate.Add([&](float, int frame) { frames.push_back(frame); });
    clock->Reset();
    Step();
    clock->ManuallyFixedUpdate();
    // The reset itself reports 0, the step plays frame 1 and the manual update frame 2.
    EXPECT_THAT(frames, ElementsAre(0, 1, 2));
}

TEST_F(FrameClockTest, MissedTimeIsPlayedTenTimesAsFast) {
    BeAway(ArenaMatchType::ELO, 30);
    // 30 missed seconds at ten times the speed take 3 seconds, so it is still fast at 2.9 and
    // normal at 3.1.
    Wait(2.9);
    EXPECT_EQ(Time::Scale(), 10);
    Wait(0.2);
    EXPECT_EQ(Time::Scale(), 1);
}

TEST_F(FrameClockTest, ACatchUpEndsWithWhatWaitedToBePlayed) {
    bool isBehind = false;
    // With this set, the catch-up depends on whether messages are waiting and not on the length of
    // the absence.
    FrameController::Instance()->IsBehind = [&] { return isBehind; };
    BeAway(ArenaMatchType::ELO, 300);
    EXPECT_EQ(Time::Scale(), 1) << "nothing was missed";
    isBehind = true; // the first message comes in
    Step();
    EXPECT_EQ(Time::Scale(), 10);
    isBehind = false;
    Step();
    EXPECT_EQ(Time::Scale(), 1);
    Wait(1);
    // The catch-up is over for good once nothing was waiting, so a later message plays at normal
    // speed.
    isBehind = true; // the opponent's next shot
    Step();
    EXPECT_EQ(Time::Scale(), 1);
}

TEST_F(FrameClockTest, ADateThatIsSetRightMissesNothing) {
    BeAway(ArenaMatchType::ELO, 0);
    SetPaused(true);
    // A corrected date moves the clock by an hour, yet unlike Advance it must not count as time
    // away.
    Clock::Correct(Clock::UtcNow() + TimeSpan::FromSeconds(3600));
    SetPaused(false);
    EXPECT_EQ(Time::Scale(), 1);
}

TEST_F(FrameClockTest, TheLastOfSeveralCatchUpsEndsThem) {
    FrameController::Instance()->SpeedUpForSeconds(10);
    FrameController::Instance()->SpeedUpForSeconds(20);
    // The 10 seconds would be made up after 1 second and the 20 after 2. The end of the first must
    // not stop the second.
    Wait(1.5);
    EXPECT_EQ(Time::Scale(), 10);
    Wait(0.6);
    EXPECT_EQ(Time::Scale(), 1);
}

TEST_F(FrameClockTest, NothingIsCaughtUpThatWasNotMissed) {
    BeAway(ArenaMatchType::AIMatch, 30);
    EXPECT_EQ(Time::Scale(), 1) << "the computer waits";
    BeAway(ArenaMatchType::ELO, 2, 2);
    EXPECT_EQ(Time::Scale(), 1) << "the frames went on";
    Lobby::MyInfo::Instance()->PrepareBattle(ArenaMatchType::Undefined);
    SetPaused(true);
    // The match is set only during the pause, so there was no battle to miss when it began.
    Lobby::MyInfo::Instance()->PrepareBattle(ArenaMatchType::ELO);
    Clock::Advance(30);
    SetPaused(false);
    EXPECT_EQ(Time::Scale(), 1) << "the battle began in the background";
    Game->Context = App::GameContextType::Replay;
    FrameController::Instance()->SpeedUp(0);
    BeAway(ArenaMatchType::ELO, 30);
    EXPECT_EQ(Time::Scale(), 0) << "a replay waits, and stays paused";
}

TEST_F(FrameClockTest, ARecoveryKeepsItsOwnSpeed) {
    BeAway(ArenaMatchType::ELO, 10);
    CoroutineManager::ManuallyUpdate = true; // as the connection was lost too
    FrameController::Instance()->SpeedUp(50);
    // The 10 seconds would be caught up after 1, and that end must not reset the recovery's speed
    // of 50.
    Wait(1.5);
    EXPECT_EQ(Time::Scale(), 50);
    BeAway(ArenaMatchType::ELO, 10);
    EXPECT_EQ(Time::Scale(), 50);
    CoroutineManager::Release();
}

TEST_F(FrameClockTest, TheBattlesSpeedEndsWithItsScene) {
    FrameController::Instance()->SpeedUp(4);
    SceneObject::Destroy(&FrameController::Instance()->Owner());
    EXPECT_EQ(Time::Scale(), 1);
}

TEST_F(FrameClockTest, AnEventRunsOnItsFrameAndMayAddAnother) {
    const auto events = FrameEventController::Instance();
    std::vector<int> frames;
    const auto note = [&] { frames.push_back(Frame()); };
    events->AddEvent(0, note);
    events->AddEvent(3, [&] { note(), events->AddEvent(3, note); });
    // The event for frame 0 never runs, as that frame is past. The one added during frame 3 still
    // runs within frame 3.
    Step(6);
    EXPECT_THAT(frames, ElementsAre(3, 3));
}
