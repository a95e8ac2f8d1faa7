/*
 * Gives projectiles one routine at a time, one effect, and access to their object's place and
 * heading. Routines end themselves through Finish, while Stop cuts them off from outside.
 */
#include "battle/skills/projectiles/ProjectileBase.h"

#include "battle/core/movers/MoverTools.h"

namespace Projectile {

using namespace Engine;

float ProjectileBase::StepSeconds() {
    return Battle::Movers::RoutineSeconds();
}

void ProjectileBase::Run(Routine routine) {
    _routine.EndAll();
    _routine.Start(std::move(routine));
}

// The routine is ended before it gets to its last lines, so the signal that it would fire there
// stays silent.
void ProjectileBase::Stop() {
    _routine.EndAll();
    Finish();
}

void ProjectileBase::Destroyed() {
    _routine.EndAll();
}

void ProjectileBase::ShowEffect(const VAPathInfo& effect, Ref<Component> member) {
    _effectSerial.Attach(&Owner(), effect, member ? &member->Owner() : nullptr);
}

// Leaves the routine alone, since routines call this on themselves and still have their signal to
// fire afterwards.
void ProjectileBase::Finish() {
    _isActive = false;
    _effectSerial.Stop();
}

glm::vec3 ProjectileBase::Position() const {
    return Owner().Transform.WorldPosition();
}

void ProjectileBase::SetPosition(glm::vec3 position) {
    Owner().Transform.SetWorldPosition(position);
}

void ProjectileBase::StandAt(Ref<Component> owner) {
    if (!owner)
        return;
    SetPosition(owner->Owner().Transform.WorldPosition());
    Owner().Transform.SetWorldRotation(owner->Owner().Transform.WorldRotation());
}

}
