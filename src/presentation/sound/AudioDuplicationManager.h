#pragma once

#include "engine/base/Ref.h"

#include <string>
#include <unordered_map>

namespace Presentation {

class AudioController;

// Keeps a sound from piling up when it is asked for many times in a moment.
class AudioDuplicationManager {
public:
    bool CanPlay(const std::string& path) const;
    // InvalidOperationError while the last play of the path still holds the next one back.
    void AddPlayingController(const std::string& path, Engine::Ref<AudioController> controller);

private:
    Engine::Ref<AudioController> LastPlayOf(const std::string& path) const;

    std::unordered_map<std::string, Engine::Ref<AudioController>> _playingControllers;
};

}
