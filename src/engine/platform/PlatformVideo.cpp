#include "engine/device/VideoPlayer.h"

namespace Engine {

// A desk has no decoder that every machine brings along; a phone does.
std::unique_ptr<IVideoPlayer> MakeVideoPlayer() {
    return std::make_unique<StillVideoPlayer>();
}

}
