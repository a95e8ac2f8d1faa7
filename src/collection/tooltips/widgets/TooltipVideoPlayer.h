#pragma once

#include "engine/base/Ref.h"
#include "engine/base/Signal.h"

#include <memory>
#include <string>

namespace Engine {
class IVideoPlayer;
class RawPicture;
class Texture;
}

namespace UI2 {

class VideoSurface;

// Plays a card's video on a raw picture, round and round and without sound.
class TooltipVideoPlayer final : public Engine::Object {
public:
    explicit TooltipVideoPlayer(Engine::Ref<Engine::RawPicture> image);

    Engine::Signal<> videoPrepareCompleted;

    // A clip that came with the app, else a downloaded file. It starts by itself; an empty path stops.
    void Prepare(const std::string& path);
    // Puts back what the picture showed before.
    void Stop();
    void Play();
    void Pause();
    bool GetIsPlay() const;
    void SetFrame(int frame);

private:
    Engine::IVideoPlayer& Player() const;
    void Prepared();

    Engine::Ref<Engine::RawPicture> _videoImage;
    Engine::Ref<VideoSurface> _video;
    std::shared_ptr<Engine::Texture> _videoOriginTexture;
};

}
