/*
 * Gives the offset of one shake by scaling noise with a level that fades between 0 and 1.
 */
#include "engine/tween/ShakeInstance.h"

#include "engine/math/Numbers.h"
#include "engine/math/Random.h"

namespace Engine {

ShakeInstance::ShakeInstance(float fadeInSeconds, float fadeOutSeconds)
    : _fadeInSeconds(fadeInSeconds), _fadeOutSeconds(fadeOutSeconds), _isSustained(fadeInSeconds > 0),
      _level(_isSustained ? 0 : 1), _place(float(Random::Int(-100, 100))) {}

ShakeInstance::State ShakeInstance::CurrentState() const {
    if (_isSustained)
        return _level < 1 && _fadeInSeconds > 0 ? State::FadingIn : State::Sustained;
    return _level > 0 ? State::FadingOut : State::Inactive;
}

void ShakeInstance::StartFadeIn(float seconds) {
    _isSustained = true;
    _fadeInSeconds = seconds;
    if (seconds <= 0)
        _level = 1;
}

void ShakeInstance::StartFadeOut(float seconds) {
    _isSustained = false;
    _fadeOutSeconds = seconds;
    if (seconds <= 0)
        _level = 0;
}

glm::vec3 ShakeInstance::Update(float seconds) {
    // Fades go on from the present level: from 0.4, a fade-out of 2 seconds is done after 0.8.
    if (_isSustained)
        _level = _fadeInSeconds > 0 ? Clamp01(_level + seconds / _fadeInSeconds) : 1;
    else
        _level = _fadeOutSeconds > 0 ? Clamp01(_level - seconds / _fadeOutSeconds) : 0;
    // While it fades out, the walk through the noise slows with the level, so the shake calms as
    // it shrinks. While it fades in, it already has full pace.
    _place += seconds * Roughness * RoughnessMultiplier * (_isSustained ? 1 : _level);

    // Far apart and off the whole numbers, so that the axes neither move together nor rest together.
    const glm::vec3 noise{Noise(_place + 0.5f), Noise(_place + 311.2f), Noise(_place - 523.2f)};
    return noise * (0.5f * Magnitude * _level);
}

}
