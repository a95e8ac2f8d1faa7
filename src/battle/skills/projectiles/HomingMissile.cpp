/*
 * Steers a projectile that flies along its own heading and turns that heading toward the target
 * frame by frame. Active sets the first heading; the base class's routine then calls Fly once a
 * frame until it returns true. Init must come before Active, which reads the record.
 */
#include "battle/skills/projectiles/HomingMissile.h"

#include "battle/core/actors/ActorBase.h"
#include "engine/math/Rotation.h"
#include "engine/math/Vectors.h"
#include "staticdata/records/battle/skills/ProjectileMove.h"

#include <glm/geometric.hpp>

namespace Projectile {

using namespace Engine;

namespace {

// So near, or after so long, it no longer curves.
constexpr float SnapDistance = 3;
constexpr float SnapSeconds = 3;

}

// The index wraps: with 3 directions, n = 4 gives the one at index 1.
glm::vec3 HomingMissile::DeployDir(const Move& info, size_t n) {
    const auto* homing = dynamic_cast<const Homing*>(&info);
    if (homing == nullptr || homing->DeployDirs.empty())
        return -Forward;
    return homing->DeployDirs[n % homing->DeployDirs.size()].Convert();
}

void HomingMissile::Init(std::shared_ptr<const Move> info) {
    TargetProjectile::Init(info);
    _info = std::dynamic_pointer_cast<const Homing>(info);
}

void HomingMissile::Active(ActorRef owner, ActorRef target, float damage, glm::vec3 dir) {
    // The base moves this to the owner first, so Position() below is the place of launch.
    TargetProjectile::Active(owner, target, damage, dir);
    if (_info->IsStraight && target)
        dir = target->Position() - Position();
    else if (owner && owner->Team() != Common::Types::TeamType::Black)
        dir = -dir;
    Owner().Transform.LookAlong(dir);
}

bool HomingMissile::Fly(float seconds) {
    Transform& node = Owner().Transform;
    const float step = _info->Speed * seconds;
    const glm::vec3 toTarget = _target->Position() - Position();
    // What a step straight at the target would leave. With a step of 4, a distance of 9 leaves 5
    // and the flight goes on; 7 leaves 3, less than a step, and it has arrived.
    const float leftAfterStep = glm::distance(Normalise(toTarget) * step, toTarget);
    if (leftAfterStep < step)
        return true;

    SetPosition(Position() + node.Forward() * step);
    // The share of the turn grows with the time flown: after 2 s, a frame of 0.02 s at a
    // RotateSpeed of 5 turns it by 0.2 of the way.
    if (leftAfterStep < SnapDistance || _duration - _info->StartTime > SnapSeconds)
        node.LookAlong(toTarget);
    else
        node.SetWorldRotation(
            Nlerp(node.WorldRotation(), LookRotation(toTarget), _duration * seconds * _info->RotateSpeed));
    return false;
}

}
