/*
 * Keeps an effect at the anchor's place for a given time, then takes it off and fires OnDone. Init
 * must come before Active, which shows the effect stored there.
 */
#include "battle/skills/projectiles/Laser.h"

#include "battle/core/actors/ActorBase.h"

namespace Projectile {

using namespace Engine;

void Laser::Init(Ref<Battle::ActorBase> owner, const VAPathInfo& effectPath) {
    _anchor = owner;
    _effectPath = effectPath;
    StandAt(owner);
}

void Laser::Active(float duration, float length, float radius) {
    _isActive = true;
    _length = length;
    _radius = radius;
    ShowEffect(_effectPath, _anchor);
    Run(Shine(duration));
}

void Laser::RotateToTarget(glm::vec3 position) {
    Owner().Transform.LookAlong(position - Position());
}

Routine Laser::Shine(float duration) {
    float time = 0;
    // Even a duration of 0 lasts one frame.
    do {
        co_yield NextFrame{};
        time += StepSeconds();
        // If the anchor is gone, the beam stays where it last stood until its time is up.
        if (_anchor)
            SetPosition(_anchor->Position());
    } while (time <= duration);
    Finish();
    OnDone();
}

}
