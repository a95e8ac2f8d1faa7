/*
 * Makes the projectile that fits a record's class and runs its flight. Create adds the component
 * and calls Init; Active stores who, whom and how much, then starts the routine. That waits for
 * the start time, calls TakeOff once and Fly each frame, and reports through OnArrived.
 */
#include "battle/skills/projectiles/TargetProjectile.h"

#include "battle/core/actors/ActorBase.h"
#include "battle/skills/projectiles/HomingMissile.h"
#include "battle/skills/projectiles/Parabolic.h"
#include "staticdata/records/battle/skills/ProjectileMove.h"

using namespace Engine;

namespace Projectile {

constexpr float TimeoutSeconds = 10;

Ref<TargetProjectile> TargetProjectile::Create(std::string name, SceneObject& parent,
                                               const std::shared_ptr<const Move>& info) {
    if (info == nullptr)
        return nullptr;
    const auto projectile =
        Skill::Helper::AddComponentByType(*SceneObject::Create(std::move(name), &parent), *info);
    if (projectile)
        projectile->Init(info);
    return projectile;
}

void TargetProjectile::Init(std::shared_ptr<const Move> info) {
    _move = std::move(info);
}

void TargetProjectile::Active(ActorRef owner, ActorRef target, float damage, glm::vec3 dir) {
    _launcher = owner;
    _target = target;
    _damage = damage;
    if (owner)
        SetPosition(owner->Position());
    Run(Flight());
}

Routine TargetProjectile::Flight() {
    // The wait is not part of _duration, which starts from 0 after it.
    co_yield Seconds{_move->StartTime};
    _isActive = true;
    _duration = 0;
    if (_target) {
        ShowEffect(_move->EffectPath.GetValue(), _launcher);
        TakeOff();
    }
    // The target may vanish between frames, so it is tested before Fly, which uses it unchecked.
    // Without a target the loop ends after one frame, and the flight still reports.
    do {
        co_yield NextFrame{};
        _duration += StepSeconds();
    } while (_target && _duration < TimeoutSeconds && !Fly(StepSeconds()));
    Finish();
    // A zero position does not prove that the target is gone: a class that does not override
    // ArrivalPosition, such as HomingMissile, reports zero too.
    OnArrived(_target, _target ? ArrivalPosition() : glm::vec3(0), _damage);
}

}

namespace Skill::Helper {

// A new class of record needs its own branch here, or Create returns null for it.
Ref<::Projectile::TargetProjectile> AddComponentByType(SceneObject& object,
                                                       const ::Projectile::TargetProjectile::Move& info) {
    namespace Moves = Common::StaticData::Skill::Projectile;
    if (dynamic_cast<const Moves::Parabolic*>(&info) != nullptr)
        return object.Add<::Projectile::Parabolic>();
    if (dynamic_cast<const Moves::Homing*>(&info) != nullptr)
        return object.Add<::Projectile::HomingMissile>();
    return nullptr;
}

}
