#pragma once

#include "battle/skills/projectiles/ProjectileBase.h"
#include "engine/base/Signal.h"

namespace Common::StaticData::Skill::Projectile {
struct IProjectileMove;
}

namespace Projectile {

// Flies from one actor to another, and hands its damage back when it is there. Every flight reports once: one
// whose target is gone does so without a target, and one that cannot get there after ten seconds.
class TargetProjectile : public ProjectileBase {
public:
    using Move = Common::StaticData::Skill::Projectile::IProjectileMove;
    using ActorRef = Engine::Ref<Battle::ActorBase>;

    // On a new child of `parent`, of the kind that the record is, and initialised. None without a record.
    static Engine::Ref<TargetProjectile> Create(std::string name, Engine::SceneObject& parent,
                                                const std::shared_ptr<const Move>& info);

    Engine::Signal<ActorRef, glm::vec3, float> OnArrived; // target, position, damage

    virtual void Init(std::shared_ptr<const Move> info);
    // Leaves after the record's start time, in place of a flight that is not over.
    virtual void Active(ActorRef owner, ActorRef target, float damage = 0, glm::vec3 dir = {0, 0, -1});

protected:
    virtual void TakeOff() {}
    // One frame of the flight; true when it is there.
    virtual bool Fly(float seconds) = 0;
    virtual glm::vec3 ArrivalPosition() const { return glm::vec3(0); }

    ActorRef _launcher;
    ActorRef _target;    // is there in TakeOff, Fly and ArrivalPosition
    float _duration = 0; // flown

private:
    Engine::Routine Flight();

    std::shared_ptr<const Move> _move;
    float _damage = 0;
};

}

namespace Skill::Helper {

// The projectile for that class of record; none for any other.
Engine::Ref<::Projectile::TargetProjectile>
AddComponentByType(Engine::SceneObject& object, const ::Projectile::TargetProjectile::Move& info);

}
