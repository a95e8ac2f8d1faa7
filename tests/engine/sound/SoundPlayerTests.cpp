/*
 * Builds a sound player from markup and follows its source while the owner is hidden and shown
 * again, which must start the sound anew.
 */
#include "engine/sound/SoundPlayer.h"

#include "tests/support/ClientTest.h"

namespace Engine {
namespace {

using SoundPlayerTest = ClientTest;

TEST_F(SoundPlayerTest, PlaysAsAuthoredWheneverItIsShown) {
    const auto player = Build<SoundPlayer>(R"(
        <Object name="Fire"><SoundPlayer pitch="2"><Sound pitch="440" length="1"/></SoundPlayer></Object>)");
    // Pitch 2 halves the authored second, so 0.4 s lies within the sound and 0.6 s beyond it.
    Wait(0.4);
    EXPECT_TRUE(player->Source().IsPlaying());
    player->Owner().SetShown(false);
    EXPECT_FALSE(player->Source().IsPlaying());
    player->Owner().SetShown(true);
    Wait(0.4);
    EXPECT_TRUE(player->Source().IsPlaying());
    Wait(0.2);
    EXPECT_FALSE(player->Source().IsPlaying());
}

}
}
