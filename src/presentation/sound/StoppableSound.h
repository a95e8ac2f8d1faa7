#pragma once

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
    StoppableSound() = default;
    StoppableSound(const StoppableSound&) = delete;
    ~StoppableSound() { Stop(); }

    // In place of the one before.
    void Play(std::string Common::StaticData::SoundInfo::* path);
    void Stop();

private:
    int _serial = 0;
};

}
