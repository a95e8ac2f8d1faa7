#pragma once

#include "engine/platform/SoundDevice.h"

#include <AL/alc.h>

namespace Engine::Platform {

class OpenAlDevice : public ISoundDevice {
public:
    // Takes over an open device and closes it at the end. The attributes are those of its context.
    explicit OpenAlDevice(ALCdevice* device, const ALCint* attributes = nullptr);
    ~OpenAlDevice() override;
    OpenAlDevice(const OpenAlDevice&) = delete;
    OpenAlDevice& operator=(const OpenAlDevice&) = delete;

    std::unique_ptr<ISoundVoice> MakeVoice() override;
    void SetPaused(bool paused) override;
    bool IsLost() override;

private:
    ALCdevice* _device;
    ALCcontext* _context;
};

}
