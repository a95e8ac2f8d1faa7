/*
 * Flies an effect in a straight line to a point that is fixed when Active is called, then takes
 * the effect off and fires OnDone. Init must come first, since it sets the place from which the
 * direction is worked out.
 */
#include "battle/skills/projectiles/spare/PenetrationMissile.h"

#include "battle/core/actors/Actor.h"
#include "engine/math/Rotation.h"
#include "engine/math/Vectors.h"

#include <glm/geometric.hpp>

namespace Projectile {

using namespace Engine;

// Compared with a squared length, so it means about 1.41 units.
constexpr float SquaredArrivalDistance = 2;

void PenetrationMissile::Init(Ref<Battle::Actor> owner, const VAPathInfo& effectPath) {
    _launcher = owner;
    _effectPath = effectPath;
    StandAt(owner);
}

void PenetrationMissile::Active(float length, float radius, float speed, glm::vec3 targetPosition) {
    _isActive = true;
    const glm::vec3 direction = Normalise(targetPosition - Position());
    Owner().Transform.SetWorldRotation(ShortestArc(Forward, direction));
    ShowEffect(_effectPath, _launcher);
    Run(Fly(speed, direction, targetPosition));
}

Routine PenetrationMissile::Fly(float speed, glm::vec3 direction, glm::vec3 targetPosition) {
    glm::vec3 left;
    do {
        co_yield NextFrame{};
        // With frames of 0.02 s, a speed of 0.5 moves it by 0.52, then by 0.54.
        speed += StepSeconds();
        // Taken before the move, so the loop judges the place where this frame began.
        left = targetPosition - Position();
        SetPosition(Position() + direction * speed);
        // A fast one may leap over the point without ever being near it.
    } while (glm::dot(left, left) >= SquaredArrivalDistance && glm::dot(left, direction) > 0);
    Finish();
    OnDone();
}

}
