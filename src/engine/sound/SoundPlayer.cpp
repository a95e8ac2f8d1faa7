/*
 * Hands its authored fields to its sound source at each Play, so changes made to these on the
 * source last only until the next one.
 */
#include "engine/sound/SoundPlayer.h"

#include "engine/reflect/Describe.h"

DESCRIBE_COMPONENT(Engine::SoundPlayer, (), (_clip, _group, _volume, _pitch, _loop, _playsAtOnce),
                   (Play, Stop), PlainNames())

namespace Engine {

void SoundPlayer::Play() {
    _source.SetClip(_clip);
    _source.Group = _group;
    _source.Volume = _volume;
    _source.Pitch = _pitch;
    _source.Loop = _loop;
    _source.Play();
}

void SoundPlayer::Shown() {
    if (_playsAtOnce)
        Play();
}

}
