#pragma once

#include "foundation/core/SingletonComponent.h"
#include "presentation/effects/EffectAttachInfo.h"
#include "presentation/effects/EffectPool.h"
#include "presentation/effects/VaPool.h"
#include "presentation/sound/AudioDuplicationManager.h"

#include <map>

namespace Presentation {

class AudioController;
class EffectController;
class EffectEntity;
namespace Effect {
class IController;
}

// Plays every visual effect, effect sound and interface sound. A play has a picture half and a sound half,
// and one serial to stop it by; 0 means that nothing was started. Whoever has to stop it holds it in a
// StoppableEffect.
//
//     EffectManager::Instance()->Attach(&Owner(), info->Effect->ShotEndEffectPath);
class EffectManager final : public Foundation::SingletonComponent<EffectManager> {
public:
    using ObjectRef = Engine::Ref<Engine::SceneObject>;
    using VAHeader = Common::StaticData::VAHeader;
    using VAPathInfo = Common::StaticData::VAPathInfo;

    // Hangs on the parent and moves with it. A header without a key plays nothing.
    int Attach(ObjectRef parent, const VAHeader& effect);
    int Attach(ObjectRef parent, const VAPathInfo& paths);
    // Stays at a place of the world. The owner, which may be none, only decides the team colour.
    int Attach(ObjectRef owner, glm::vec3 position, const VAHeader& effect);
    int Attach(ObjectRef owner, glm::vec3 position, const VAPathInfo& paths);
    int Attach(const EffectAttachInfo& info);
    int AttachVisualOnly(glm::vec3 position, Engine::Ref<EffectController> effect);
    int AttachAudioOnly(glm::vec3 position, Engine::Ref<AudioController> audio);
    int PlayUISound(const std::string& path);

    // The picture ends at once; a sound plays to its end unless it was authored otherwise.
    void Detach(int serial);
    void DetachAll(ObjectRef parent);
    // Ends and forgets everything; every context does so when its scenes are in.
    void Clear();

    // Of the pictures that hang on the object.
    void SetSpeed(ObjectRef parent, float speed);
    void TryApplyTeamColor(int serial, ObjectRef member);

    bool Exist(int serial) const { return _effects.contains(serial); }
    // None when that half is not there, or no longer.
    template <class T = EffectController>
    Engine::Ref<T> GetController(int serial) const {
        const auto found = _effects.find(serial);
        if (found == _effects.end())
            return nullptr;
        if constexpr (std::same_as<T, AudioController>)
            return found->second.Audio;
        else
            return found->second.Effect;
    }

    // Gives how many templates are loaded now.
    int Preload(const VAPathInfo& paths);
    // For a battle that catches up with many steps in one frame.
    void UpdateControllers();
    Engine::RoutineHandle StartWaitDestroy(Engine::Ref<EffectEntity> entity, float seconds);

protected:
    void Init() override;
    void Destroyed() override;

private:
    struct VaContext {
        uint64_t Parent = 0; // its identity
        ObjectRef Holder;    // made for this play, and gone with it
        Engine::Ref<EffectController> Effect;
        Engine::Ref<AudioController> Audio;
    };

    ObjectRef MakeHolder(int serial, const char* name, glm::vec3 position);
    void StartHalves(int serial, ObjectRef target, const VAPathInfo& paths);
    void StartVisual(int serial, Engine::Ref<EffectController> effect, ObjectRef target);
    void StartAudio(int serial, Engine::Ref<AudioController> audio, ObjectRef target);
    void OnFinishEffect(EffectController& effect);
    void OnFinishAudio(AudioController& audio);
    template <class Half>
    void EndHalf(int serial, Engine::Ref<Half> VaContext::* half);
    void Remove(int serial);
    std::vector<int> SerialsOn(ObjectRef parent) const;

    int _currentSerial = 0;
    std::map<int, VaContext> _effects; // in the order of starting
    ObjectRef _unmanagedParent;
    VaPool _pool;
    EffectPool _effectPool;
    AudioDuplicationManager _audioDuplicationManager;
    bool _playsUISounds = false;
};

}
