#pragma once

#include "presentation/effects/StoppableEffect.h"

#include <string>

namespace Common::StaticData {
struct SoundInfo;
}

namespace Presentation {

// A sound of a screen that can be cut short, as it is when its owner goes.
//
//     _sound.Play(&SoundInfo::UpgradeUseCardSfxPath);
class StoppableSound {
public:
    // In place of the one before.
    void Play(std::string Common::StaticData::SoundInfo::* path);
    void Stop() { _playing.Stop(); }

private:
    StoppableEffect _playing;
};

}
