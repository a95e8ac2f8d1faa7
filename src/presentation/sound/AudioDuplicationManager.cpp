/*
 * Remembers the last controller for each path and compares its elapsed time with its own
 * IgnoreDuplicateTime. Callers ask CanPlay first and then hand over the new controller, since
 * AddPlayingController throws while the path is held back.
 */
#include "presentation/sound/AudioDuplicationManager.h"

#include "presentation/sound/AudioController.h"

namespace Presentation {

Engine::Ref<AudioController> AudioDuplicationManager::LastPlayOf(const std::string& path) const {
    const auto found = _playingControllers.find(path);
    return found != _playingControllers.end() ? found->second : nullptr;
}

bool AudioDuplicationManager::CanPlay(const std::string& path) const {
    const auto last = LastPlayOf(path);
    return !last || last->IgnoreDuplicateTime == 0 || last->ElapsedTime() > last->IgnoreDuplicateTime;
}

void AudioDuplicationManager::AddPlayingController(const std::string& path,
                                                   Engine::Ref<AudioController> controller) {
    // Without such a time the controller is neither checked nor kept, and an earlier entry for the
    // path stays.
    if (controller->IgnoreDuplicateTime == 0)
        return;
    if (const auto last = LastPlayOf(path); last && last->ElapsedTime() < last->IgnoreDuplicateTime)
        throw Engine::InvalidOperationError(path + " has only just been played");
    _playingControllers[path] = controller;
}

}
