/*
 * Shows an area effect for a set time: Active scales the object and starts Burn, which waits,
 * shows the effect, keeps it in place or on its actor, and reports the end.
 */
#include "battle/skills/projectiles/Explosion.h"

#include "battle/core/actors/ActorBase.h"

namespace Projectile {

using namespace Engine;
using Battle::ActorBase;

void Explosion::Active(Ref<ActorBase> owner, bool follow, float startTime, float duration, float radius,
                       glm::vec3 position, glm::vec3 offset) {
    if (_isActive)
        return;
    // The scale is a diameter: a radius of 3 gives a width of 6.
    Owner().Transform.SetLocalScale({2 * radius, 1, 2 * radius});
    Run(Burn(follow ? owner : nullptr, startTime, duration, position, offset));
}

void Explosion::SetDone() {
    Stop();
    Owner().SetParent(nullptr);
}

Routine Explosion::Burn(Ref<ActorBase> followed, float startTime, float duration, glm::vec3 position,
                        glm::vec3 offset) {
    co_yield Seconds{startTime};
    _isActive = true;
    SetPosition(position);
    ShowEffect(_effectPath, this);
    OnEffectAttached();

    float time = 0;
    // The body runs once even for a duration of 0, which applies the offset before the routine
    // leaves without OnDone.
    do {
        co_yield NextFrame{};
        time += StepSeconds();
        if (followed)
            position = followed->Position();
        SetPosition(position + offset);
    } while (duration != 0 && time <= duration);

    if (duration == 0) {
        _isActive = false;
        co_return;
    }
    Finish();
    Owner().SetParent(nullptr);
    OnDone();
}

}
