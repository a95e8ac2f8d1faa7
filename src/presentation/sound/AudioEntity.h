#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/sound/SoundSource.h"

namespace Presentation {

// One clip of a sound, and how it is played. Times are in seconds.
struct AudioMutation {
    std::shared_ptr<Engine::SoundClip> Clip;
    std::string LocalizableClipPath; // in the player's voice language, when there is no Clip
    float DelayTime = 0;
    float StartTime = 0; // in the clip
    float PlayTime = 0;  // with 0 it plays to the clip's end
    bool IsLoop = false;
    float Volume = 1;
    float Pitch = 1;
    Engine::SoundGroup OutputMixer = Engine::SoundGroup::Effects;
};

// Such a clip while it plays. It begins with its first step, and its object goes when it ends.
class AudioEntity final : public Engine::Component {
public:
    void Init(const AudioMutation& mutation);
    // It ends with its target. Without one it never sounds.
    void Attach(Engine::Ref<Engine::SceneObject> target);
    void Attach(glm::vec3 position);
    void UpdateAudio(float seconds);
    void StartEffect();
    void Detach();

    void SetSpeed(float rate) { _audio.Pitch = rate; }
    void Pause();
    void Resume();

    bool IsAttached() const { return _attached; }
    bool IsPaused() const { return _isPaused; }
    float ElapsedTime() const { return _elapsedTime; }
    const Engine::SoundSource& Source() const { return _audio; }

protected:
    void Destroyed() override { _audio.Stop(); }

private:
    AudioMutation _mutationInfo;
    Engine::SoundSource _audio;
    bool _reserved = false;
    bool _attached = false;
    bool _isPaused = false;
    float _elapsedTime = 0;
};

}
