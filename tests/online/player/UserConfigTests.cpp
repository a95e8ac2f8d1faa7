#include "online/player/UserConfig.h"

#include "engine/device/Device.h"
#include "engine/ui/Screen.h"
#include "tests/support/ClientTest.h"

using Lobby::UserConfig;

namespace {

using UserConfigTest = ClientTest;

TEST_F(UserConfigTest, VolumesAreClampedAndMutingIsNotStored) {
    EXPECT_NEAR(UserConfig::LinearToDecibel(UserConfig::SfxVolume()), 9.54, 0.01);
    EXPECT_NEAR(UserConfig::LinearToDecibel(UserConfig::BgmVolume()), 6.44, 0.01);
    EXPECT_EQ(UserConfig::LinearToDecibel(0), -144);
    UserConfig::SetBgmVolume(1.5f);
    UserConfig::SetBgmMuted(true);
    EXPECT_EQ(UserConfig::BgmVolume(), 1);
    UserConfig::SetBgmMuted(false);
}

TEST_F(UserConfigTest, GraphicsLevelsAreClampedAndDoNotCompound) {
    Engine::Screen::SetSize({1440, 2560});
    for (const auto& [asked, level, width] : {std::tuple(-1, 0, 720), {1, 1, 1080}, {5, 2, 1440}}) {
        UserConfig::SetGraphic(asked);
        EXPECT_EQ(UserConfig::Graphic(), level);
        EXPECT_EQ(Engine::Screen::WorldResolution().x, width);
    }
}

TEST_F(UserConfigTest, ACurvedScreenMovesTheCameraBackUntilThePlayerChooses) {
    EXPECT_EQ(UserConfig::CameraPositionMultiflier(), 1);
    Engine::Device().Facts().Model = "SM-G935";
    EXPECT_EQ(UserConfig::CameraPositionMultiflier(), 1.1f);
    UserConfig::SetCameraPositionMultiflier(1);
    EXPECT_EQ(UserConfig::CameraPositionMultiflier(), 1);
}

}
