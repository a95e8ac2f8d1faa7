#pragma once

#include "engine/animation/AnimatedComponent.h"
#include "engine/animation/ClipPlayback.h"

namespace Engine {

// Plays a single clip on its object, without states. With `playsAtOnce` it begins whenever it is shown.
class ClipPlayer final : public AnimatedComponent {
public:
    ClipPlayer() : _playback(*this) {}

    const std::shared_ptr<const AnimationClip>& Clip() const { return _clip; }
    void SetClip(std::shared_ptr<const AnimationClip> clip) { _clip = std::move(clip); }

    void Play(); // from its beginning
    void Stop() { _plays = false; }
    bool IsPlaying() const { return _plays; }
    float Speed() const { return _speed; }
    void SetSpeed(float speed) { _speed = speed; }

protected:
    void Shown() override;
    void Animate(float seconds) override;

private:
    DESCRIBED_FIELDS(ClipPlayer)

    std::shared_ptr<const AnimationClip> _clip;
    float _speed = 1;
    bool _playsAtOnce = true;

    ClipPlayback _playback;
    bool _plays = false;
    uint64_t _startedInFrame = 0;
};

}
