/*
 * Plays a video on a raw picture through a surface on the same object, which is added if there is
 * none. Prepare picks the source; when the player reports that it is ready, playing begins and the
 * listeners are told. Stopping puts back the texture that was noted at construction.
 */
#include "collection/tooltips/widgets/TooltipVideoPlayer.h"

#include "engine/assets/Packaged.h"
#include "engine/assets/TextAsset.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RawPicture.h"
#include "foundation/core/Debug.h"
#include "services/BundleManager.h"
#include "ui/video/VideoSurface.h"

namespace UI2 {

using namespace Engine;

TooltipVideoPlayer::TooltipVideoPlayer(Ref<RawPicture> image)
    : _videoImage(image), _video(image->Owner().GetOrAdd<VideoSurface>()),
      _videoOriginTexture(image->GetTexture()) {
    Player().Loop = true;
    Player().Muted = true;
    Player().Failed.Add(
        {this, [](const std::string& message) { Debug::LogWarning("Video error : " + message); }});
    Player().Prepared.Add({this, &TooltipVideoPlayer::Prepared});
}

IVideoPlayer& TooltipVideoPlayer::Player() const {
    return _video->Player();
}

void TooltipVideoPlayer::Prepare(const std::string& path) {
    if (path.empty())
        return Stop();
    // Built-in clips are looked up without their extension: "intro.mp4" is sought as "intro". A
    // path without a dot is used whole. If nothing is found, the full path goes to the bundle
    // manager.
    if (const auto builtIn = Packaged::Load<TextAsset>(path.substr(0, path.rfind('.'))))
        Player().SetClip(std::make_shared<VideoClip>(VideoClip::FromText(builtIn->Text)));
    else
        Player().SetAddress(BundleManager::GetPath(path));
}

void TooltipVideoPlayer::Prepared() {
    // Playing comes before the signal, since TooltipVideo takes its thumbnail only from a player
    // that is playing.
    Play();
    videoPrepareCompleted();
}

void TooltipVideoPlayer::Stop() {
    Player().Stop();
    _videoImage->SetTexture(_videoOriginTexture);
    _videoImage->Owner().SetShown(true);
}

void TooltipVideoPlayer::Play() {
    Player().Play();
}

void TooltipVideoPlayer::Pause() {
    Player().Pause();
}

bool TooltipVideoPlayer::GetIsPlay() const {
    return Player().IsPlaying();
}

void TooltipVideoPlayer::SetFrame(int frame) {
    Player().SetFrame(frame);
}

}
