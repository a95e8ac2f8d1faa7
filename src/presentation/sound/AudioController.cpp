/*
 * Runs a group of AudioEntity objects as one sound. InitAudio makes an entity for each mutation,
 * or for one picked at random. Attach then gives them a place, and UpdateByTime steps them until
 * the play time is over or none is left. FinishAudio detaches the rest and raises OnFinishAudio.
 */
#include "presentation/sound/AudioController.h"

#include "engine/math/Random.h"
#include "engine/reflect/Describe.h"

DESCRIBE_COMPONENT(Presentation::AudioController, (),
                   (AudioMutationList, PlayTime, IgnoreDuplicateTime, DetachWhenFinish, RandomPlay), ())

namespace Presentation {

using namespace Engine;

namespace {

// A splash hits many in one frame; their sounds would add up to a bang.
constexpr float bareClipDuplicateTime = 0.04f;

}

// Must come before InitAudio, which makes its entities from the list that is replaced here.
void AudioController::Wrap(std::shared_ptr<SoundClip> clip) {
    AudioMutationList = {{.Clip = std::move(clip)}};
    IgnoreDuplicateTime = bareClipDuplicateTime;
    _isBareClip = true;
}

void AudioController::InitAudio(int serial) {
    _serial = serial;
    _isPlaying = true;
    _elapsedTime = 0;
    _audioList.clear();
    if (RandomPlay && !AudioMutationList.empty())
        InitEntity(Random::Pick(AudioMutationList));
    else
        for (const AudioMutation& mutation : AudioMutationList)
            InitEntity(mutation);
    OnStartAudio(*this);
}

void AudioController::InitEntity(const AudioMutation& mutation) {
    const auto entity = SceneObject::Create(Owner().Name() + "_Audio")->Add<AudioEntity>();
    entity->Init(mutation);
    _audioList.push_back(entity);
}

// Entities destroy their own objects when they end, and their Refs then equal null. Going through
// this method instead of _audioList keeps the loops from calling into one that is gone.
const std::vector<Ref<AudioEntity>>& AudioController::AudioList() {
    std::erase(_audioList, nullptr);
    return _audioList;
}

void AudioController::Attach(Ref<SceneObject> target) {
    for (const auto& entity : AudioList())
        entity->Attach(target);
}

void AudioController::Attach(glm::vec3 position) {
    for (const auto& entity : AudioList())
        entity->Attach(position);
}

void AudioController::UpdateByTime(float seconds) {
    if (!_isPlaying)
        return;
    _elapsedTime += seconds;
    for (const auto& entity : AudioList())
        entity->UpdateAudio(seconds);
    if (CheckEnded())
        FinishAudio();
}

bool AudioController::CheckEnded() {
    // A PlayTime above 0 decides alone: at 3, a one-second clip still leaves the controller
    // running for 3 seconds, and a longer clip is cut off.
    return PlayTime > 0 ? _elapsedTime >= PlayTime : AudioList().empty();
}

void AudioController::FinishAudio() {
    if (!_isPlaying && !_isPaused)
        return;
    for (const auto& entity : AudioList())
        entity->Detach();
    _elapsedTime = 0;
    // Cleared before the signal, so that a listener that calls FinishAudio again returns at once
    // and the end is not announced twice.
    _isPlaying = _isPaused = false;
    OnFinishAudio(*this);
}

void AudioController::SetSpeed(float speed) {
    for (const auto& entity : AudioList())
        entity->SetSpeed(speed);
}

void AudioController::Pause() {
    // Only a sound that plays, or is paused already, counts as paused. Otherwise pausing an ended
    // one would let FinishAudio signal its end again.
    _isPaused = _isPaused || _isPlaying;
    _isPlaying = false;
    for (const auto& entity : AudioList())
        entity->Pause();
}

void AudioController::Resume() {
    _isPlaying = true;
    _isPaused = false;
    for (const auto& entity : AudioList())
        entity->Resume();
}

}
