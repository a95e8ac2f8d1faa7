/*
 * Moves a projectile toward its target at a pace fixed once at take-off, and takes its height from
 * a curve over the share of the air time that has passed. A target that moves in flight changes
 * the direction, but not the pace.
 */
#include "battle/skills/projectiles/Parabolic.h"

#include "battle/core/actors/ActorBase.h"
#include "battle/core/queries/UtilityTool.h"
#include "engine/math/Vectors.h"
#include "services/BundleManager.h"
#include "staticdata/records/battle/skills/ProjectileMove.h"

#include <glm/geometric.hpp>

namespace Projectile {

using namespace Engine;

constexpr float ArrivalDistance = 1;

void Parabolic::Init(std::shared_ptr<const Move> info) {
    TargetProjectile::Init(info);
    const auto& lob = dynamic_cast<const Common::StaticData::Skill::Projectile::Parabolic&>(*info);
    _airTime = lob.AirTime;
    // Without a path, or when nothing is loaded, _height stays the default curve.
    if (lob.HeightGraphPrefabPath.empty())
        return;
    if (const auto curve = BundleManager::Load<Curve>(lob.HeightGraphPrefabPath))
        _height = *curve;
}

void Parabolic::TakeOff() {
    Owner().Transform.LookAlong(_target->Position() - Position());
    // Measured from the launcher while it is there. A distance of 12 with an air time of 2 gives a
    // speed of 6; without air time, Fly reports arrival in its first frame.
    const float distance = glm::distance(_launcher ? _launcher->Position() : Position(), _target->Position());
    _speed = _airTime > 0 ? distance / _airTime : 0;
}

bool Parabolic::Fly(float seconds) {
    if (_airTime <= 0)
        return true;
    // Never past the target: in long frames it would jump to and fro over it.
    const glm::vec3 flat = Battle::UtilityTool::YZeroVector(_target->Position() - Position());
    const glm::vec3 next = Position() + Normalise(flat) * std::min(_speed * seconds, glm::length(flat));
    // The height here is still that of the last frame, as the curve is applied only below.
    if (glm::distance(next, _target->Position()) < ArrivalDistance)
        return true;
    SetPosition({next.x, _height(_duration / _airTime), next.z});
    return false;
}

glm::vec3 Parabolic::ArrivalPosition() const {
    return _target->Position();
}

}
