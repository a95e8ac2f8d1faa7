#pragma once

#include "battle/skills/projectiles/ProjectileBase.h"
#include "engine/base/Signal.h"

namespace Projectile {

// Spare: no card has it now. A straight shot to a point. Its speed is in units a frame, and grows by the
// seconds of each.
class PenetrationMissile final : public ProjectileBase {
public:
    Engine::Signal<> OnDone;

    // Takes the owner's place and heading.
    void Init(Engine::Ref<Battle::Actor> owner, const VAPathInfo& effectPath);
    void Active(float length, float radius, float speed, glm::vec3 targetPosition);

private:
    Engine::Routine Fly(float speed, glm::vec3 direction, glm::vec3 targetPosition);

    Engine::Ref<Battle::Actor> _launcher;
    VAPathInfo _effectPath;
};

}
