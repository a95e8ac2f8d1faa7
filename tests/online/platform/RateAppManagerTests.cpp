/*
 * Checks when the rating question may be asked, depending on Elo, platform and the player's
 * earlier answers.
 */
#include "online/platform/RateAppManager.h"

#include "engine/base/Clock.h"
#include "engine/device/Device.h"
#include "tests/support/ClientTest.h"

using namespace Engine;
using namespace Lobby::RateAppManager;

namespace {

using RateAppManagerTest = ClientTest;

TEST_F(RateAppManagerTest, TheRatingIsAskedFromElo500AndAWeekAfterANo) {
    Clock::Set({2024, 1, 1});
    EXPECT_FALSE(ShouldAsk(499));
    EXPECT_TRUE(ShouldAsk(500));
    OnSkip();
    // Exactly seven days is still too soon; the eighth lets the question through.
    Clock::Advance(7 * 86400);
    EXPECT_FALSE(ShouldAsk(500));
    Clock::Advance(86400);
    EXPECT_TRUE(ShouldAsk(500));
    Device().Facts().Platform = PlatformKind::IPhone;
    EXPECT_FALSE(ShouldAsk(500));
    // Back on Android, the final refusal can come from the feedback alone.
    Device().Facts().Platform = PlatformKind::Android;
    OnFeedbackSubmit();
    EXPECT_FALSE(ShouldAsk(500));
}

}
