#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>

namespace Engine {

struct SoundRecipe;

// A sound or a piece of music, ready to be played by any number of sources.
class SoundClip {
public:
    virtual ~SoundClip() = default;

    // WAV, Ogg, FLAC or MP3. Throws FormatError.
    static std::shared_ptr<SoundClip> FromFile(std::span<const std::byte> bytes);
    // Throws FormatError.
    static std::shared_ptr<SoundClip> FromRecipe(const SoundRecipe& recipe);

    int Rate() const { return _rate; }
    int64_t FrameCount() const { return _frameCount; }
    double Length() const { return double(_frameCount) / _rate; } // seconds

    // Fills it with the samples from this frame on, left and right in turn; silence follows the end.
    virtual void Read(int64_t frame, std::span<int16_t> samples) = 0;

protected:
    SoundClip(int rate, int64_t frameCount) : _rate(rate), _frameCount(frameCount) {}

private:
    int _rate;
    int64_t _frameCount;
};

}
