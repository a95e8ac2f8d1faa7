#pragma once

#include "battle/skills/projectiles/ProjectileBase.h"
#include "engine/base/Signal.h"

namespace Projectile {

// A beam that stays on an actor for a while. It points where its object points, and its user turns that.
class Laser final : public ProjectileBase {
public:
    Engine::Signal<> OnDone;

    // Takes the owner's place and heading.
    void Init(Engine::Ref<Battle::ActorBase> owner, const VAPathInfo& effectPath);
    void Active(float duration, float length, float radius);
    void RotateToTarget(glm::vec3 position);

    // What it covers: so far ahead, and so far to each side.
    float Length() const { return _length; }
    float Radius() const { return _radius; }

private:
    Engine::Routine Shine(float duration);

    Engine::Ref<Battle::ActorBase> _anchor;
    VAPathInfo _effectPath;
    float _length = 0;
    float _radius = 0;
};

}
