#pragma once

#include "engine/device/VideoPlayer.h"
#include "engine/scene/Component.h"

namespace UI2 {

// Beside a raw picture: keeps a video player running while the object is shown, and puts what it plays on the
// picture. The stills of its clips are those that came with the app.
class VideoSurface final : public Engine::Component {
public:
    VideoSurface();

    Engine::IVideoPlayer& Player() { return *_player; }

protected:
    void Shown() override { _player->Active = true; }
    void Hidden() override { _player->Active = false; }
    void FrameStep() override;

private:
    const std::unique_ptr<Engine::IVideoPlayer> _player;
    std::string _still; // that the picture shows
};

}
