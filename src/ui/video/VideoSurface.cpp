/*
 * Steps its video player by real frame time and, when the player names another still, puts that
 * texture on the raw picture beside it.
 */
#include "ui/video/VideoSurface.h"

#include "engine/assets/Packaged.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/RawPicture.h"
#include "foundation/core/Debug.h"

#include <utility>

namespace UI2 {

using namespace Engine;

VideoSurface::VideoSurface() : _player(MakeVideoPlayer()) {
    _player->Active = false;
}

void VideoSurface::FrameStep() {
    _player->Step(Time::RealFrameSeconds());
    const std::string still = _player->Still();
    // The name is stored before loading, so a still that is missing is tried and logged once, not
    // in each frame.
    if (std::exchange(_still, still) == still || still.empty())
        return;
    if (auto texture = Packaged::Load<Texture>(still))
        Get<RawPicture>()->SetTexture(std::move(texture));
    else
        Debug::LogWarning("A video has no still " + still);
}

}
