#include "engine/base/Errors.h"
#include "engine/device/Files.h"
#include "engine/device/VideoPlayer.h"
#include "tests/support/TemporaryFolder.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

class VideoPlayerTest : public testing::Test {
protected:
    VideoPlayerTest() {
        _player->Failed.Add([this](const std::string& reason) { _events += "failed: " + reason + " "; });
        _player->Prepared.Add([this] { _events += "prepared "; });
        _player->Started.Add([this] { _events += "started "; });
        _player->Ended.Add([this] { _events += "ended "; });
    }

    std::string Step(int frames, double seconds = 0.1) {
        _events.clear();
        for (int i = 0; i < frames; ++i)
            _player->Step(seconds);
        return _events;
    }

    const std::shared_ptr<const VideoClip> _intro =
        std::make_shared<VideoClip>(VideoClip::FromText(R"(<Video length="1" rate="20" stills="one two"/>)"));
    std::unique_ptr<IVideoPlayer> _player = MakeVideoPlayer();
    std::string _events;
};

TEST_F(VideoPlayerTest, PlaysFromBeginningToEnd) {
    _player->StartsByItself = false;
    _player->SetClip(_intro);
    EXPECT_EQ(Step(3), "");
    _player->Prepare();
    EXPECT_FALSE(_player->IsPrepared());
    EXPECT_EQ(Step(3), "prepared ");
    EXPECT_EQ(_player->Still(), "one");
    _player->Play();
    EXPECT_EQ(Step(6), "started ");
    EXPECT_EQ(_player->Frame(), 10);
    EXPECT_EQ(_player->Still(), "two");

    _player->Pause();
    EXPECT_EQ(Step(10), "");
    EXPECT_EQ(_player->Frame(), 10);
    _player->Play();
    EXPECT_EQ(Step(9), "started ended ");
    EXPECT_FALSE(_player->IsPlaying());
    EXPECT_EQ(_player->Frame(), 19);
    _player->Play();
    Step(1);
    EXPECT_EQ(_player->Frame(), 0);
}

TEST_F(VideoPlayerTest, StopsForGoodWhenWhatShowsItIsHidden) {
    _player->SetClip(_intro);
    EXPECT_EQ(Step(3), "prepared started ");
    _player->Stop();
    _player->Active = false;
    _player->Play(); // a wait that ended too late
    EXPECT_EQ(Step(5), "");
    _player->Active = true;
    EXPECT_EQ(Step(5), "");
    _player->Play();
    EXPECT_EQ(Step(5), "prepared started ");
}

TEST_F(VideoPlayerTest, AThumbnailIsAFrameThatStands) {
    const TemporaryFolder folder;
    Files::Write(folder / "clip.video", R"(<Video length="2" stills="a b c d"/>)");
    _player->Loop = true;
    _player->SetAddress(folder / "clip.video");
    Step(2);
    EXPECT_TRUE(_player->IsPlaying());
    _player->SetFrame(29);
    _player->Pause();
    Step(100);
    EXPECT_EQ(_player->Frame(), 29);
    EXPECT_EQ(_player->Still(), "b");
    _player->Play();
    EXPECT_EQ(Step(42), "started ended ended ");
    EXPECT_TRUE(_player->IsPlaying());
}

TEST_F(VideoPlayerTest, SaysWhyItCannot) {
    const TemporaryFolder folder;
    Files::Write(folder / "broken", "<Video length=");
    Files::Write(folder / "endless", "<Video/>");
    _player->Prepare();
    EXPECT_EQ(Step(3), "failed: There is no video to show ");
    for (const char* name : {"missing", "broken", "endless"}) {
        _player->SetAddress(folder / name);
        EXPECT_EQ(Step(3).find("failed: "), 0u) << name;
        EXPECT_FALSE(_player->IsPlaying());
    }
}

TEST_F(VideoPlayerTest, AListenerMayDestroyThePlayer) {
    _player->SetClip(_intro);
    _player->Ended.Add([this] { _player = nullptr; });
    for (int i = 0; i < 20 && _player != nullptr; ++i)
        _player->Step(0.1);
    EXPECT_EQ(_events, "prepared started ended ");
}

}
}
