#pragma once

#include <memory>
#include <string_view>

namespace Engine {

class SoundSource;
namespace Platform {
class ISoundDevice;
class ISoundVoice;
}

enum class SoundGroup { Music, Effects };

// The mixer and the way out to the loudspeaker. Without a sound device all goes on, in silence and on time.
namespace Sounds {

// Once a frame, with the real time since the last: sounds ignore the time scale.
void Step(double realSeconds);

// The mixer's parameters, in decibels: "BgmVolume" for music, "SfxVolume" for all else. Others throw
// KeyNotFoundError.
void SetVolume(std::string_view parameter, float decibels);
float Volume(std::string_view parameter);
void SetMuted(SoundGroup group, bool muted);

// Whether anyone listens; sounds play on unheard.
void SetListening(bool listening);
// In the background all sounds stand still.
void SetPaused(bool paused);
bool IsPaused();

// The machine's own device is opened with the first sound; a test may bring another, or none. Sounds that
// play move over.
void UseDevice(std::unique_ptr<Platform::ISoundDevice> device);
// Lets the device go until the next sound.
void Close();

// For the sources.
void Join(SoundSource& source);
void Leave(SoundSource& source);
float GainOf(SoundGroup group);
std::unique_ptr<Platform::ISoundVoice> MakeVoice(); // none without a device
void LetFinish(std::unique_ptr<Platform::ISoundVoice> voice);

}

}
