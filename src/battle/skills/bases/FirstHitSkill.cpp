/*
 * Drives a skill through Ready, Hit and Active: a strike or the owner's coming to rest sets the
 * target, and UpdateAction attacks once the Attack frame is reached.
 */
#include "battle/skills/bases/FirstHitSkill.h"

#include "battle/core/actors/Actor.h"

namespace Skill {

using namespace Engine;
using Battle::Actor;
using Battle::ActorBase;

void FirstHitSkill::ActiveSkill(Ref<Actor> owner) {
    SkillImpl::ActiveSkill(owner);
    _currentState = State::Ready;
    _target = nullptr;
}

void FirstHitSkill::Hit(Ref<ActorBase> defender) {
    // Only the first strike counts, as SetTarget leaves Ready.
    if (_currentState != State::Ready)
        return;
    SetTarget(defender);
    Mark();
}

void FirstHitSkill::Arrived() {
    if (_currentState == State::Ready)
        SetTarget(OwnerActor());
}

void FirstHitSkill::SetTarget(Ref<ActorBase> target) {
    // Set even for a null target, so the attack still goes ahead; overrides must call this to
    // advance the state.
    _currentState = State::Hit;
    _target = target;
    if (target)
        _takenAt = target->Position();
}

glm::vec3 FirstHitSkill::TargetPosition() const {
    return _target ? _target->Position() : _takenAt;
}

void FirstHitSkill::UpdateAction(int frameCount) {
    if (!IsDoing)
        return;
    if (_currentState != State::Active && frameCount < _script.FrameOf(ResultType::Attack))
        return;
    if (_currentState == State::Ready && !OwnerActor()->IsMoving()) // one that never set out does not arrive
        Arrived();
    if (_currentState == State::Hit) {
        // Set before Attack so that it runs once; UpdateAttack follows in the same frame.
        _currentState = State::Active;
        Attack();
    }
    if (_currentState == State::Active)
        UpdateAttack(frameCount);
}

}
