#pragma once

#include "battle/skills/projectiles/ProjectileBase.h"
#include "engine/base/Signal.h"

namespace Projectile {

// An area effect at a point or on an actor, as wide as its radius says.
class Explosion final : public ProjectileBase {
public:
    Engine::Signal<> OnEffectAttached;
    Engine::Signal<> OnDone; // never for a duration of 0: that effect is left to run out

    void Init(const VAPathInfo& effectPath) { _effectPath = effectPath; }
    // Does nothing while it is active.
    void Active(Engine::Ref<Battle::ActorBase> owner, bool follow, float startTime, float duration,
                float radius, glm::vec3 position, glm::vec3 offset = glm::vec3(0));
    // Ends it without OnDone.
    void SetDone();

private:
    Engine::Routine Burn(Engine::Ref<Battle::ActorBase> followed, float startTime, float duration,
                         glm::vec3 position, glm::vec3 offset);

    VAPathInfo _effectPath;
};

}
