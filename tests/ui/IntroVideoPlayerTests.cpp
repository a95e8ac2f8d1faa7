/*
 * Plays an intro video on a picture and checks what the picture shows and in which order the
 * started and finished callbacks come. The fixture paints the picture white first, so white means
 * that no video frame is there. The callbacks go into Heard, and the waits are laid around the end
 * of the clip at 12 s and its replay 2 s later.
 */
#include "engine/draw/Texture.h"
#include "engine/scene/Time.h"
#include "engine/ui/RawPicture.h"
#include "tests/ui/UiTest.h"
#include "ui/video/IntroVideoPlayer.h"

using namespace Engine;
using namespace UI2;
using testing::ElementsAre;

namespace {

class IntroVideoPlayerTest : public UiTest {
protected:
    static constexpr double Length = 12;

    IntroVideoPlayerTest() {
        Image->SetTexture(Texture::White());
        Player.emplace(Image, IntroVideoPlayer::AudioOutputMode::Direct);
        Player->OnVideoStarted = Say("started");
        Player->OnVideoFinished = Say("finished");
    }

    // Stands before Player, so it is set when the constructor hands it over and is destroyed after
    // the player.
    const Ref<RawPicture> Image = Build(R"(<Object name="Video"><RawPicture/></Object>)")->Get<RawPicture>();
    std::optional<IntroVideoPlayer> Player;
};

TEST_F(IntroVideoPlayerTest, PlaysAgainAfterTwoRealSeconds) {
    const CaughtLog log;
    Time::SetScale(0);
    Player->Play();
    Wait(0.2);
    const auto opening = Image->GetTexture();
    EXPECT_NE(opening, Texture::White());
    // This ends 13.7 s in: the clip was over at 12 and the replay is due at 14, which the next 0.6
    // s passes.
    Wait(Length + 1.5);
    EXPECT_NE(Image->GetTexture(), opening);
    EXPECT_THAT(Heard, ElementsAre("started", "finished"));
    Wait(0.6);
    EXPECT_THAT(Heard, ElementsAre("started", "finished", "started"));
    EXPECT_EQ(Image->GetTexture()->Source().Pixels, opening->Source().Pixels);
    EXPECT_FALSE(log.Has("[warning]")) << log.Text();
}

TEST_F(IntroVideoPlayerTest, GoesOnWhereItWasPausedAndStaysPausedThroughTheWait) {
    Player->Play();
    Wait(Length - 1);
    Player->Pause();
    Wait(3);
    Player->Play();
    EXPECT_THAT(Heard, ElementsAre("started"));
    Wait(1.2);
    Player->Pause();
    // The pause fell 0.2 s after the end. Were the replay running, it would finish within these 15
    // s and be heard a second time.
    Wait(2 + Length + 1);
    EXPECT_THAT(Heard, ElementsAre("started", "finished", "started"));
}

TEST_F(IntroVideoPlayerTest, PausedBeforeItsFirstPlayItStillStarts) {
    Player->Pause();
    Player->Play();
    Wait(0.2);
    EXPECT_NE(Image->GetTexture(), Texture::White());
}

TEST_F(IntroVideoPlayerTest, StoppedItGivesTheImageBack) {
    Player->Play();
    Wait(1);
    Player->Stop();
    Wait(1);
    EXPECT_EQ(Image->GetTexture(), Texture::White());
    EXPECT_FALSE(IsShown("Video"));
}

TEST_F(IntroVideoPlayerTest, MayBeDroppedDuringTheWait) {
    Player->Play();
    Wait(Length + 1);
    // 13 s in, one second before the replay is due.
    Player.reset();
    Wait(2);
    EXPECT_THAT(Heard, ElementsAre("started", "finished"));
}

TEST_F(IntroVideoPlayerTest, WithoutAnImageItOnlyWarns) {
    const CaughtLog log;
    IntroVideoPlayer blind(nullptr, IntroVideoPlayer::AudioOutputMode::None);
    blind.Play();
    blind.Pause();
    blind.Stop();
    EXPECT_EQ(log.Text(), "[warning] Video image is null\n");
}

}
