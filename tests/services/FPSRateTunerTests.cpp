/*
 * Takes the tuner through pause, resume, high, low and a scene change, comparing the engine's
 * target frame rate along the way.
 */
#include "engine/MainLoop.h"
#include "services/FPSRateTuner.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/ClientTest.h"

using Engine::MainLoop::TargetFrameRate;

namespace {

using FPSRateTunerTest = ClientTest;

TEST_F(FPSRateTunerTest, WhileSavingOnlyTheRateToComeBackToChanges) {
    FPSRateTuner::Init();
    EXPECT_EQ(TargetFrameRate(), 30);
    FPSRateTuner::ToPause();
    FPSRateTuner::ToHigh();
    // A second pause must not store 5 as the rate to come back to; the resume still gives the 60
    // asked for meanwhile.
    FPSRateTuner::ToPause();
    EXPECT_EQ(TargetFrameRate(), 5);
    FPSRateTuner::ToResume();
    EXPECT_EQ(TargetFrameRate(), 60);

    FPSRateTuner::ToLow();
    const CaughtLog log;
    FPSRateTuner::ToResume();
    FPSRateTuner::ToLow();
    EXPECT_EQ(TargetFrameRate(), 30);
    EXPECT_EQ(log.Text(), "");
}

TEST_F(FPSRateTunerTest, ANewSceneAsksForHigh) {
    FPSRateTuner::Init();
    Engine::Scenes::ActiveChanged(nullptr, &Engine::Scenes::Active());
    EXPECT_EQ(TargetFrameRate(), 60);
}

}
