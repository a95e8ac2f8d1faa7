#pragma once

#include "engine/base/Action.h"
#include "engine/routine/Routine.h"

#include <memory>

namespace Engine {
class RawPicture;
class Texture;
}

namespace UI2 {

class VideoSurface;

// Plays the game's intro on a raw picture while the content is downloaded, again and again with two seconds
// in between.
class IntroVideoPlayer final : public Engine::Object {
public:
    enum class AudioOutputMode { None, Direct };

    // Without an image it does nothing, ever.
    IntroVideoPlayer(Engine::Ref<Engine::RawPicture> image, AudioOutputMode audioOutputMode);
    ~IntroVideoPlayer() override;

    Engine::Action<> OnVideoStarted;
    Engine::Action<> OnVideoFinished;

    // From the beginning, or on from where it was paused.
    void Play();
    // What is prepared, unless it is paused.
    void PlayVideo();
    void Pause();
    // The image gets its own texture back and is hidden.
    void Stop();

private:
    void Ended();
    Engine::Routine PlayAgain();

    Engine::Ref<Engine::RawPicture> _videoImage;
    Engine::Ref<VideoSurface> _video;
    std::shared_ptr<Engine::Texture> _videoOriginTexture;
    bool isPause = false;
};

}
