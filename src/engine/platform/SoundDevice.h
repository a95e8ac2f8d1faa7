#pragma once

#include <cstdint>
#include <memory>
#include <span>

namespace Engine::Platform {

// One sound on its way to the loudspeaker. It plays blocks of samples, left and right in turn, in the order
// in which they were added, and falls silent when it has none left.
class ISoundVoice {
public:
    virtual ~ISoundVoice() = default;

    virtual void Add(std::span<const int16_t> samples, int rate) = 0;
    virtual int WaitingBlocks() = 0;      // not yet played to their end
    virtual void SetGain(float gain) = 0; // up to 8
    virtual void SetPitch(float pitch) = 0;
    virtual void Play() = 0; // also goes on after a pause or after running dry
    virtual void Pause() = 0;
};

class ISoundDevice {
public:
    virtual ~ISoundDevice() = default;

    virtual std::unique_ptr<ISoundVoice> MakeVoice() = 0; // none when too many play already
    virtual void SetPaused(bool paused) = 0;
    virtual bool IsLost() = 0; // its headphones were pulled out, for one
};

// None when the machine has no sound.
std::unique_ptr<ISoundDevice> OpenSoundDevice();

}
