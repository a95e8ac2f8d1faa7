/*
 * Drives a playback with scaled frame time until it is stopped or a clip that doesn't loop has run
 * through.
 */
#include "engine/animation/ClipPlayer.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/Time.h"

DESCRIBE_COMPONENT(Engine::ClipPlayer, (), (_clip, _speed, _playsAtOnce), (Play, Stop), PlainNames())

namespace Engine {

void ClipPlayer::Play() {
    _playback.Start(_clip);
    _plays = _clip != nullptr;
    _startedInFrame = Time::FrameCount();
}

void ClipPlayer::Shown() {
    AnimatedComponent::Shown();
    if (_playsAtOnce)
        Play();
}

void ClipPlayer::Animate(float seconds) {
    // Zero in the starting frame shows the pose at time 0. After false, _playback may hold another
    // clip, so the end check is skipped.
    if (!_plays || !_playback.Advance(_startedInFrame == Time::FrameCount() ? 0 : seconds * _speed))
        return;
    if (!_playback.Clip()->Loops && _playback.HasEnded())
        _plays = false;
}

}
