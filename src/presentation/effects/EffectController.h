#pragma once

#include "engine/base/Signal.h"
#include "presentation/effects/EffectEntity.h"
#include "presentation/effects/IController.h"

namespace Presentation {

class EffectPool;

// The picture half of an effect: some templates, each with its own place and time.
//
//     <EffectController PlayTime="1.2">
//       <EffectMutationList EffectTemplate="FireBlast" StartTime="0.2" PlayTime="1" Offset="0 1 0"/>
//     </EffectController>
class EffectController final : public Effect::IController {
public:
    std::vector<EffectMutation> EffectMutationList;
    float PlayTime = 0; // with 0 it lasts until it is ended

    Engine::Signal<EffectController&> OnStartEffect;
    Engine::Signal<EffectController&> OnFinishEffect;

    // Shows this one template as it was authored, for as long as its particles and its clip last.
    void Wrap(std::shared_ptr<const Engine::Template> bare);

    void InitEffect(EffectPool* pool, int serial);
    void Attach(Engine::Ref<Engine::SceneObject> target);
    void UpdateByTime(float seconds) override;
    void UpdateEffects();
    void FinishEffect();
    // Takes down all but what stands free in the world; the controller itself goes on.
    void Detach();

    // What it hangs on, and two ways to change that object.
    Engine::Ref<Engine::SceneObject> Parent() const { return _parent; }
    void SetActive(bool active);
    void SetPosition(glm::vec3 position);

    const std::vector<Engine::Ref<EffectEntity>>& EffectList() const { return _effectList; }
    // Of particles and clips; the timers go on as they were.
    void SetSpeed(float rate);
    void ApplyTeamColor(Engine::Ref<Engine::SceneObject> member, bool warn);
    // `directly` starts the particles anew.
    void ApplyColor(const Engine::Colour& colour, bool directly);
    void ApplyAlpha(int alpha, bool directly); // 0 to 255

private:
    DESCRIBED_FIELDS(EffectController)

    const std::vector<Engine::Ref<EffectEntity>>& LivingEntities();

    EffectPool* _pool = nullptr;
    std::vector<Engine::Ref<EffectEntity>> _effectList;
    Engine::Ref<Engine::SceneObject> _parent;
    bool _wrapsBareTemplate = false;
};

}
