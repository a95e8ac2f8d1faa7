/*
 * Takes an intro clip through loading, preparing, playing and replaying. Play hands the clip to
 * the VideoSurface that was added to the image; the player's Prepared signal leads to PlayVideo,
 * and its Ended signal starts a routine on that surface which waits and plays again. isPause is
 * shared by these paths and holds back playback until Play is called.
 */
#include "ui/video/IntroVideoPlayer.h"

#include "engine/assets/Packaged.h"
#include "engine/assets/TextAsset.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RawPicture.h"
#include "foundation/core/Debug.h"
#include "ui/video/VideoSurface.h"

namespace UI2 {

using namespace Engine;

namespace {

// Without a clip the player reports an error of its own.
std::shared_ptr<const VideoClip> LoadIntro() {
    const auto file = Packaged::Load<TextAsset>("Video/Intro");
    return file != nullptr ? std::make_shared<VideoClip>(VideoClip::FromText(file->Text)) : nullptr;
}

}

IntroVideoPlayer::IntroVideoPlayer(Ref<RawPicture> image, AudioOutputMode audioOutputMode)
    : _videoImage(image) {
    if (!image) {
        Debug::LogWarning("Video image is null");
        // _video stays null here, which is what makes the public methods return at once.
        return;
    }
    // Kept for Stop, since the surface replaces the picture's texture with stills.
    _videoOriginTexture = image->GetTexture();
    _video = image->Owner().Add<VideoSurface>();
    IVideoPlayer& player = _video->Player();
    player.StartsByItself = false;
    player.Muted = audioOutputMode == AudioOutputMode::None;
    player.Failed.Add([](std::string reason) { Debug::LogWarning("Video error : " + reason); });
    player.Prepared.Add({this, &IntroVideoPlayer::PlayVideo});
    player.Ended.Add({this, &IntroVideoPlayer::Ended});
}

IntroVideoPlayer::~IntroVideoPlayer() {
    SceneObject::Destroy(Ref<Component>(_video)); // and the wait for the next round with it
}

void IntroVideoPlayer::Play() {
    if (!_video)
        return;
    // Paused before it was ever played, there is nothing to go on with.
    if (std::exchange(isPause, false) && _video->Player().IsPrepared())
        return PlayVideo();
    OnVideoStarted();
    // A replay still waiting out its two seconds is dropped before the clip is prepared afresh.
    _video->StopRoutines();
    _video->Player().SetClip(LoadIntro());
    _video->Player().Prepare();
}

void IntroVideoPlayer::PlayVideo() {
    // A clip that becomes ready after Pause is not started; the next Play finds it prepared and
    // comes back here.
    if (_video && !isPause)
        _video->Player().Play();
}

void IntroVideoPlayer::Pause() {
    if (!_video)
        return;
    isPause = true;
    _video->Player().Pause();
}

void IntroVideoPlayer::Stop() {
    if (!_video)
        return;
    _video->StopRoutines();
    _video->Player().Stop();
    _videoImage->SetTexture(_videoOriginTexture);
    _videoImage->Owner().SetShown(false);
}

void IntroVideoPlayer::Ended() {
    // Started before the listeners hear of the end, so that a Stop from one of them also cancels
    // this wait.
    _video->StartRoutine(PlayAgain());
    OnVideoFinished();
}

Routine IntroVideoPlayer::PlayAgain() {
    co_yield RealSeconds{2};
    PlayVideo();
    OnVideoStarted();
}

}
