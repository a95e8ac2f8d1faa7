#pragma once

#include "engine/sound/Sounds.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace Engine {

class SoundClip;

// Plays one clip at a time. It keeps its own time, so that it ends when the sound would, whether or not there
// is a device to hear it on.
class SoundSource {
public:
    SoundSource();
    ~SoundSource();
    SoundSource(const SoundSource&) = delete;
    SoundSource& operator=(const SoundSource&) = delete;

    // Another clip stops the one that plays.
    void SetClip(std::shared_ptr<SoundClip> clip);
    const std::shared_ptr<SoundClip>& Clip() const { return _clip; }

    bool Loop = false;
    float Volume = 1; // 0 to 1
    float Pitch = 1;  // also the speed
    SoundGroup Group = SoundGroup::Effects;

    // From the position that is set, after so many seconds; from the beginning if it plays already. While all
    // sounds stand still only a loop begins: the others would all be heard at once afterwards.
    void Play(double delay = 0);
    void Stop(); // and back to the beginning
    void Pause();
    void Unpause();
    // Also true while a start is delayed; false while paused.
    bool IsPlaying() const { return _state == State::Playing; }

    double Position() const { return _position; } // seconds in the clip
    void SetPosition(double seconds);

    // For the frame loop.
    void Advance(double seconds);
    // The device is gone; the next step goes on with another.
    void DropVoice();

private:
    enum class State { Stopped, Playing, Paused };

    float Speed() const;
    void Feed();
    const std::vector<int16_t>& MakeBlock(); // good until the next one of any source

    std::shared_ptr<SoundClip> _clip;
    State _state = State::Stopped;
    double _delay = 0;
    double _position = 0;

    std::unique_ptr<Platform::ISoundVoice> _voice;
    int64_t _nextFrame = 0; // the first that the voice has not got yet
};

}
