#pragma once

#include "engine/base/Signal.h"
#include "presentation/effects/IController.h"
#include "presentation/sound/AudioEntity.h"

namespace Presentation {

// A sound or a piece of music, of one clip or several.
//
//     <AudioController><AudioMutationList Clip="Lobby" IsLoop="true" OutputMixer="Music"/></AudioController>
class AudioController final : public Effect::IController {
public:
    std::vector<AudioMutation> AudioMutationList;
    float PlayTime = 0;            // with 0 it ends with its last clip
    float IgnoreDuplicateTime = 0; // for so long after its start, the same effect sound is not played again
    bool DetachWhenFinish = true;  // plays on when its effect is ended
    bool RandomPlay = false;       // one of the clips, not all

    Engine::Signal<AudioController&> OnStartAudio;
    Engine::Signal<AudioController&> OnFinishAudio;

    // Plays this one clip, once.
    void Wrap(std::shared_ptr<Engine::SoundClip> clip);
    bool IsBareClip() const { return _isBareClip; }

    void InitAudio(int serial);
    void Attach(Engine::Ref<Engine::SceneObject> target);
    void Attach(glm::vec3 position);
    void UpdateByTime(float seconds) override;
    bool CheckEnded();
    void FinishAudio();

    // As the pitch of all its clips.
    void SetSpeed(float speed);
    void Pause();
    void Resume();

    const std::vector<Engine::Ref<AudioEntity>>& AudioList();

private:
    DESCRIBED_FIELDS(AudioController)

    void InitEntity(const AudioMutation& mutation);

    std::vector<Engine::Ref<AudioEntity>> _audioList;
    bool _isBareClip = false;
    bool _isPaused = false;
};

}
