/*
 * Plays streams of sample blocks through OpenAL. OpenSoundDevice opens the default device and
 * hands it to an OpenAlDevice, which makes its context current; MakeVoice then gives out voices
 * with one source each. A voice queues blocks with Add and takes back the buffers already played
 * to fill them again. Voices act on the current context, so they must be gone before their device
 * is.
 */
#include "engine/platform/OpenAlDevice.h"

#include "engine/base/Errors.h"
#include "engine/base/Log.h"

#include <AL/al.h>
#include <AL/alext.h>
#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <vector>

namespace Engine::Platform {
namespace {

// A source goes no louder than 1, while players may turn sounds up to three times that: so the listener hears
// everything louder and each source starts from a part of it.
constexpr float MostGain = 8;

class OpenAlVoice : public ISoundVoice {
public:
    explicit OpenAlVoice(ALuint source) : _source(source) {
        alSourcei(_source, AL_SOURCE_RELATIVE, AL_TRUE);
        alSourcei(_source, AL_DIRECT_CHANNELS_SOFT, AL_TRUE); // left is left: no room, no headphone effects
    }
    OpenAlVoice(const OpenAlVoice&) = delete;
    OpenAlVoice& operator=(const OpenAlVoice&) = delete;
    ~OpenAlVoice() override {
        // A playing source counts its whole queue as played once stopped, so the buffers can be
        // taken back. The source goes before them, because OpenAL deletes no buffer that a source
        // still holds.
        alSourceStop(_source);
        TakeBackPlayed();
        alDeleteSources(1, &_source);
        alDeleteBuffers(ALsizei(_free.size()), _free.data());
    }

    void Add(std::span<const int16_t> samples, int rate) override {
        TakeBackPlayed();
        if (_free.empty())
            alGenBuffers(1, &_free.emplace_back());
        const ALuint buffer = _free.back();
        _free.pop_back();
        // OpenAL copies the samples, so the span need only last for this call. They are
        // interleaved left and right.
        alBufferData(buffer, AL_FORMAT_STEREO16, samples.data(), ALsizei(samples.size_bytes()), rate);
        alSourceQueueBuffers(_source, 1, &buffer);
    }

    int WaitingBlocks() override {
        TakeBackPlayed();
        // The block that is sounding now is counted too.
        return Read(AL_BUFFERS_QUEUED);
    }

    void SetGain(float gain) override {
        // A gain of 3 becomes 3 / 8 = 0.375 here, and the listener's 8 makes it 3 again; above 8
        // nothing gets louder.
        alSourcef(_source, AL_GAIN, std::clamp(gain / MostGain, 0.0f, 1.0f));
    }
    void SetPitch(float pitch) override { alSourcef(_source, AL_PITCH, std::max(pitch, 0.0f)); }

    void Play() override {
        // Playing a source that already plays would start its queue over. One that ran dry does
        // not resume by itself when blocks are added; it needs this call.
        if (Read(AL_SOURCE_STATE) != AL_PLAYING)
            alSourcePlay(_source);
    }
    void Pause() override { alSourcePause(_source); }

private:
    ALint Read(ALenum what) const {
        ALint value = 0;
        alGetSourcei(_source, what, &value);
        return value;
    }

    void TakeBackPlayed() {
        // Read before the count: a source that has already stopped is through with its whole
        // queue, so the rewind leaves no block to be played twice.
        const bool dry = Read(AL_SOURCE_STATE) == AL_STOPPED;
        const ALint played = Read(AL_BUFFERS_PROCESSED);
        _free.resize(_free.size() + played);
        // The names land in the new tail: with 2 free and 3 played, the list grows to 5 and is
        // written from index 2.
        alSourceUnqueueBuffers(_source, played, _free.data() + _free.size() - played);
        if (dry)
            alSourceRewind(_source); // or it would count what comes next as played already
    }

    ALuint _source;
    std::vector<ALuint> _free;
};

}

OpenAlDevice::OpenAlDevice(ALCdevice* device, const ALCint* attributes)
    : _device(device), _context(alcCreateContext(device, attributes)) {
    if (_context == nullptr || !alcMakeContextCurrent(_context)) {
        // No destructor runs for an object whose constructor throws, so the device it took over is
        // closed here.
        alcDestroyContext(_context);
        alcCloseDevice(_device);
        throw NotSupportedError("The sound device gives no context");
    }
    alListenerf(AL_GAIN, MostGain);
}

OpenAlDevice::~OpenAlDevice() {
    // The order matters: a context is released before it is destroyed, and destroyed before its
    // device closes.
    alcMakeContextCurrent(nullptr);
    alcDestroyContext(_context);
    alcCloseDevice(_device);
}

std::unique_ptr<ISoundVoice> OpenAlDevice::MakeVoice() {
    ALuint source = 0;
    // Clears an older error, which would otherwise be taken for a failure to make the source.
    alGetError();
    alGenSources(1, &source);
    if (alGetError() != AL_NO_ERROR)
        return nullptr;
    return std::make_unique<OpenAlVoice>(source);
}

void OpenAlDevice::SetPaused(bool paused) {
    const char* name = paused ? "alcDevicePauseSOFT" : "alcDeviceResumeSOFT";
    // Without the extension there is no such function, and the call does nothing.
    if (const auto call = reinterpret_cast<LPALCDEVICEPAUSESOFT>(alcGetProcAddress(_device, name)))
        call(_device);
}

bool OpenAlDevice::IsLost() {
    ALCint connected = 1;
    // Where the extension is missing, the device counts as connected.
    if (alcIsExtensionPresent(_device, "ALC_EXT_disconnect"))
        alcGetIntegerv(_device, ALC_CONNECTED, 1, &connected);
    return !connected;
}

namespace {

// Where there is no sound card, the libraries say so in nine lines of their own. Ours says it in one.
ALCdevice* OpenQuietly() {
    // Text still buffered is written out before the stream is turned away. The descriptor belongs
    // to the whole process, so other threads are silent too until it is put back.
    std::fflush(stderr);
    const int kept = dup(STDERR_FILENO);
    if (kept < 0) // they may speak, then
        return alcOpenDevice(nullptr);
    if (const int nowhere = open("/dev/null", O_WRONLY | O_CLOEXEC); nowhere >= 0) {
        dup2(nowhere, STDERR_FILENO);
        close(nowhere);
    }
    ALCdevice* device = alcOpenDevice(nullptr);
    dup2(kept, STDERR_FILENO);
    close(kept);
    return device;
}

}

std::unique_ptr<ISoundDevice> OpenSoundDevice() {
    ALCdevice* device = OpenQuietly();
    if (device == nullptr)
        return nullptr;
    try {
        return std::make_unique<OpenAlDevice>(device);
    } catch (const Error& error) {
        Log::Error("{}", error.what());
        return nullptr;
    }
}

}
