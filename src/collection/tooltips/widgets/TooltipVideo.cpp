/*
 * Prepares a video, halts it on an early frame as a thumbnail, and then lets taps play and pause
 * it. The player starts by itself once prepared; its signal raises a flag, and the next frame step
 * that finds it playing sets the frame and pauses.
 */
#include "collection/tooltips/widgets/TooltipVideo.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/RawPicture.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::TooltipVideo, (), (_controller, _playIcon), ())

namespace UI2 {

using namespace Engine;

constexpr int thumbnailFrame = 10;

void TooltipVideo::Created() {
    _vidoe.emplace(Get<RawPicture>());
    _controller->Clicked.Add({this, &TooltipVideo::Toggle});
}

void TooltipVideo::OnSetInfo(const std::string& videoPath) {
    // Shown first, because the player exists only after Created has run.
    Owner().SetShown(true);
    if (!_vidoe) // something above it is hidden
        return;
    // Drops the handler of an earlier video that never got ready.
    _vidoe->videoPrepareCompleted.Clear();
    _vidoe->videoPrepareCompleted.Add({this, &TooltipVideo::OnShowThumbnail});
    _vidoe->Prepare(videoPath);
    Owner().SetShown(!videoPath.empty());
}

void TooltipVideo::OnShowThumbnail() {
    _vidoe->videoPrepareCompleted.Remove({this, &TooltipVideo::OnShowThumbnail});
    _isInit = true;
}

void TooltipVideo::FrameStep() {
    if (!_isInit || !_vidoe->GetIsPlay())
        return;
    // Lowered at once, or every later frame would pause the video again after a tap.
    _isInit = false;
    _vidoe->SetFrame(thumbnailFrame);
    _vidoe->Pause();
}

void TooltipVideo::Toggle() {
    const bool wasPlaying = _vidoe->GetIsPlay();
    if (wasPlaying)
        _vidoe->Pause();
    else
        _vidoe->Play();
    Show(_playIcon, wasPlaying);
}

void TooltipVideo::OnPause() {
    if (_vidoe)
        _vidoe->Pause();
}

}
