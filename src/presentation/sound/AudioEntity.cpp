/*
 * Plays one clip from start to end. Init copies the mutation into the sound source, Attach
 * reserves a start, and the next UpdateAudio carries it out through StartEffect. Later steps count
 * the time and call Detach when the clip is over, which destroys the whole owner object. Nothing
 * starts or ends by itself, so the holder has to keep stepping it.
 */
#include "presentation/sound/AudioEntity.h"

#include "engine/reflect/Describe.h"
#include "engine/sound/SoundClip.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/core/Debug.h"
#include "services/BundleManager.h"

DESCRIBE_RECORD(Presentation::AudioMutation, (),
                (Clip, LocalizableClipPath, DelayTime, StartTime, PlayTime, IsLoop, Volume, Pitch,
                 OutputMixer))

namespace Presentation {

using namespace Engine;

void AudioEntity::Init(const AudioMutation& mutation) {
    _mutationInfo = mutation;
    auto clip = mutation.Clip;
    // A direct clip wins over the path. If neither gives one, Init still completes, and
    // StartEffect later detaches the entity.
    if (!clip && !mutation.LocalizableClipPath.empty()) {
        clip = BundleManager::LoadLocalizable<SoundClip>(mutation.LocalizableClipPath);
        if (!clip)
            Debug::LogWarning("Localizable Audio clip not found, Path : " + mutation.LocalizableClipPath);
    }
    _audio.SetClip(std::move(clip));
    _audio.Group = mutation.OutputMixer;
    _audio.Loop = mutation.IsLoop;
    _audio.Volume = mutation.Volume;
    _audio.Pitch = mutation.Pitch;
}

void AudioEntity::Attach(Ref<SceneObject> target) {
    // Marked as attached even without a target, because Detach destroys only attached entities. A
    // second call changes nothing.
    if (std::exchange(_attached, true) || !target)
        return;
    Owner().SetParent(target, SceneObject::Keep::Local);
    _reserved = true;
}

void AudioEntity::Attach(glm::vec3 position) {
    Owner().Transform.SetWorldPosition(position);
    _reserved = _attached = true;
}

void AudioEntity::UpdateAudio(float seconds) {
    if (std::exchange(_reserved, false))
        return StartEffect();
    // A paused source could pass for a finished one in the test below, so the step ends here and
    // the time stands still.
    if (_isPaused)
        return;
    _elapsedTime += seconds;
    const AudioMutation& info = _mutationInfo;
    // The count begins when the start is requested, so the delay is added: PlayTime 2 with
    // DelayTime 0.5 ends after 2.5 seconds. A loop does not end here even then; it needs a Detach
    // from outside.
    const bool isOver =
        info.PlayTime != 0 ? _elapsedTime > info.PlayTime + info.DelayTime : !_audio.IsPlaying();
    if (isOver && !info.IsLoop)
        Detach();
}

void AudioEntity::StartEffect() {
    // While a battle is caught up with, the sounds of many turns would begin in one moment.
    if (!_audio.Clip() || (Foundation::CoroutineManager::ManuallyUpdate && !_mutationInfo.IsLoop))
        return Detach();
    const bool startsInClip = _mutationInfo.StartTime < _audio.Clip()->Length();
    if (!startsInClip)
        Debug::LogWarning("StartTime must smaller then AudioClip length. Entity Name : " + Owner().Name());
    _elapsedTime = 0;
    // A StartTime at or beyond the clip's length falls back to the beginning.
    _audio.SetPosition(startsInClip ? _mutationInfo.StartTime : 0);
    _audio.Play(_mutationInfo.DelayTime);
}

void AudioEntity::Detach() {
    if (std::exchange(_attached, false))
        SceneObject::Destroy(&Owner());
}

void AudioEntity::Pause() {
    if (!_audio.IsPlaying())
        return;
    _audio.Pause();
    _isPaused = true;
}

void AudioEntity::Resume() {
    if (std::exchange(_isPaused, false))
        _audio.Unpause();
}

}
