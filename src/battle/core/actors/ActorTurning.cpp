/*
 * Turns an actor's model and keeps the direction it faces in step, which the movement controller
 * holds as a vector. Rotate turns at once; a turn that takes time is handed to the rotation
 * controller, while the final direction is set straight away and locked until a coroutine lifts
 * the lock. Further turns are ignored as long as it is locked. Relative offsets are laid out along
 * the same direction.
 */
#include "battle/core/actors/ActorParts.h"
#include "battle/core/queries/UtilityTool.h"
#include "engine/math/Rotation.h"
#include "engine/math/Vectors.h"
#include "staticdata/records/battle/actions/ActionParts.h"

namespace Battle {

using namespace Engine;
using Common::Types::ActionRotateType;
using Common::Types::OffsetType;

glm::vec3 Actor::TowardDir() const {
    return _moveCont ? _moveCont->TowardDir() : UtilityTool::ForwardOf(Team());
}

void Actor::SetTowardDir(glm::vec3 direction) {
    if (_moveCont)
        _moveCont->SetTowardDir(direction);
}

bool Actor::LockDirection() const {
    return _moveCont && _moveCont->LockDirection;
}

void Actor::SetLockDirection(bool locked) {
    if (_moveCont)
        _moveCont->LockDirection = locked;
}

glm::quat Actor::DefaultRotation() const {
    return About(Up, Team() == TeamType::Black ? 0 : 180);
}

void Actor::Rotate(const glm::quat& rotation) {
    if (LockDirection())
        return;
    const ObjectRef model = CurrentModel();
    if (_rotationCont)
        _rotationCont->Rotate(rotation, model);
    else if (model)
        model->Transform.SetWorldRotation(rotation);
    // Comes after the turn, since it reads the angles that the model has now.
    if (ShakeCont())
        ShakeCont()->OriginRotationChanged(model ? model->Transform.LocalEuler() : glm::vec3(0));
    SetTowardDir(rotation * Forward);
}

void Actor::RotateInSeconds(const glm::quat& endRotation, float time) {
    // Without a rotation controller the direction stays as it was too, whereas Rotate still
    // changes it.
    if (LockDirection() || !_rotationCont)
        return;
    _rotationCont->RotateInSeconds(endRotation, time, CurrentModel());
    LockDirectionFor(endRotation, time);
}

void Actor::RotateByCurve(const glm::quat& endRotation, const Curve& curve, float rotateTime) {
    if (LockDirection() || !_rotationCont)
        return;
    _rotationCont->RotateByCurve(CurrentModel(), endRotation, curve, rotateTime);
    LockDirectionFor(endRotation, rotateTime);
}

void Actor::LockDirectionFor(const glm::quat& endRotation, float time) {
    // With no movement controller there is nowhere to keep a lock, so a later turn may begin
    // before this one ends.
    if (!_moveCont)
        return;
    SetTowardDir(endRotation * Forward);
    SetLockDirection(true);
    Foundation::CoroutineManager::StartCoroutine(this, UnlockDirection(time));
}

Routine Actor::UnlockDirection(float time) {
    co_yield Seconds{time};
    SetLockDirection(false);
}

void Actor::RotateToTarget(ObjectRef target, float time) {
    // A missing target gives the actor's own position, which the check below takes as no turn.
    const glm::vec3 goal = target ? target->Transform.WorldPosition() : Position();
    if (!IsNear(goal, Position())) // one that aims at itself, as a healer may, keeps its facing
        RotateInSeconds(LookRotation(goal - Position()), time);
}

void Actor::RotateByInfo(const Common::StaticData::Action::ActionRotateInfo& rotateInfo, ObjectRef target) {
    if (rotateInfo.Type == ActionRotateType::Target)
        RotateToTarget(target, rotateInfo.Time);
    else if (rotateInfo.Type == ActionRotateType::Forward)
        RotateForward(rotateInfo.Time);
}

glm::vec3 Actor::GetOffset(const OffsetInfo& offsetInfo) const {
    return GetOffset(offsetInfo, TowardDir());
}

glm::vec3 Actor::GetOffset(const OffsetInfo& offsetInfo, glm::vec3 dir) {
    const auto [type, x, y, z] = offsetInfo;
    if (type == OffsetType::World)
        return {x, y, z};
    // z runs along dir, x to its side, and y is dropped. With x = 2 and z = 3, dir (0, 0, 1) gives
    // (2, 0, 3) and dir (1, 0, 0) gives (3, 0, -2).
    return {dir.x * z + dir.z * x, 0, dir.z * z - dir.x * x};
}

}
