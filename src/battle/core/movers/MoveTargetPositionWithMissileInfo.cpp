/*
 * Drives one missile through waiting, standing, flight and splashes. Both Go overloads set the
 * goal and restart the states, and Update then moves through them. The clock goes back to zero in
 * Appear and again in Launch, so StartTime, ActivateTime and the speed steps each count from the
 * beginning of their own phase. Fly hands over to Arrive, which fixes the arrival position and
 * starts the splash holders, and the run ends once no holder is active.
 */
#include "battle/core/movers/MoveTargetPositionWithMissileInfo.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/movers/MoverTools.h"
#include "battle/core/queries/UtilityTool.h"
#include "engine/math/Rotation.h"
#include "engine/math/Vectors.h"

namespace Battle::Movers {

using namespace Engine;
using Common::Types::TeamType;
using UtilityTool::YZeroVector;

namespace {

bool IsBlack(Ref<Actor> actor) {
    // An owner without an actor counts as black, both for the facing in Appear and for the fixed
    // axes.
    return !actor || actor->Team() == TeamType::Black;
}

}

MoveTargetPositionWithMissileInfo::MoveTargetPositionWithMissileInfo(
    Ref<SceneObject> owner, std::shared_ptr<const Common::StaticData::Action::MissileInfo> info, int index)
    : _owner(owner), _ownerActor(owner->Get<Actor>()), _moveObj(SceneObject::Create("mover", owner)),
      _info(std::move(info)), _index(index) {
    // One holder for each splash record and in the same order, since Arrive pairs them by index.
    for (size_t i = 0; i < _info->SplashInfos.size(); ++i)
        _holders.emplace_back(owner);
    _moveObj->SetShown(false);
}

void MoveTargetPositionWithMissileInfo::Go(glm::vec3 targetPosition, bool isStrong) {
    _targetTransform = nullptr;
    _targetPosition = targetPosition;
    // Without an end frame, Fly judges arrival by position and keeps the direction that Appear has
    // set.
    _endFrame.reset();
    Restart(isStrong);
}

void MoveTargetPositionWithMissileInfo::Go(Ref<SceneObject> target, int endFrame, bool isStrong) {
    _targetTransform = target;
    // Without a target, the owner's own position is the goal, and Update does not refresh it.
    _targetPosition = (target ? target : _owner)->Transform.WorldPosition();
    _endFrame = endFrame;
    Restart(isStrong);
}

void MoveTargetPositionWithMissileInfo::ForceEnd() {
    _effectSerial.Stop();
    for (HoldWorldPosition& holder : _holders)
        holder.Stop();
    _currentState = State::Wait;
}

void MoveTargetPositionWithMissileInfo::Finish() {
    if (_currentState == State::Wait)
        return;
    // Cut short before it arrived, it reports the goal as its arrival position. In Hold, Arrive
    // has already stored the real one.
    if (_currentState != State::Hold)
        _arrivePosition = _targetPosition;
    // Back in Wait before the listener runs, so a Go from inside OnFinished is not undone
    // afterwards.
    ForceEnd();
    Notify(OnFinished, *this);
}

void MoveTargetPositionWithMissileInfo::Restart(bool isStrong) {
    ForceEnd();
    _isStrong = isStrong;
    _schedule = {};
    _timeCheck = 0;
    _currentState = State::Ready;
    _moveObj->SetShown(false);
}

// One step may pass through several states.
void MoveTargetPositionWithMissileInfo::Update(float seconds, int frame) {
    if (_currentState == State::Wait)
        return;
    if (!_moveObj) { // it went with its owner
        _currentState = State::Wait;
        Notify(OnFinished, *this);
        return;
    }
    _timeCheck += seconds;
    if (_targetTransform)
        _targetPosition = _targetTransform->Transform.WorldPosition();

    // Time left over from a phase is dropped. With a StartTime of 0.1 and a step of 0.25, Appear
    // sets the clock to 0, so Launch follows in the same call only if ActivateTime is 0.
    if (_currentState == State::Ready && _timeCheck >= _info->StartTime)
        Appear();
    if (_currentState == State::Activate && _timeCheck >= _info->ActivateTime)
        Launch();
    if (_currentState == State::Shoot)
        Fly(seconds, frame);
    if (_currentState == State::Hold)
        UpdateSplashes(seconds);
}

void MoveTargetPositionWithMissileInfo::Appear() {
    _timeCheck = 0;
    _currentState = State::Activate;

    // Placed before its effect starts, so that no trail leads here from where it last was.
    _prevPosition =
        WithFixedAxes(_owner->Transform.WorldPosition() + ResolveOffset(_ownerActor, _info->Offset));
    _dir = Normalise(YZeroVector(_targetPosition - _prevPosition));
    _moveObj->Transform.SetWorldPosition(_prevPosition);
    _moveObj->Transform.SetLocalRotation(LookRotation(IsBlack(_ownerActor) ? Forward : -Forward));
    _moveObj->SetShown(true);

    _effectSerial.Attach(_moveObj, EffectOf(*_info, _isStrong), _owner);
    Notify(OnEffectAttach);
}

void MoveTargetPositionWithMissileInfo::Launch() {
    _currentState = State::Shoot;
    _timeCheck = 0;
    _moveObj->Transform.SetLocalRotation(ShortestArc(Forward, _dir));
    Notify(OnMissileActivate, _index);
}

void MoveTargetPositionWithMissileInfo::Fly(float seconds, int frame) {
    _schedule.Advance(_info->MoveParams, _timeCheck);
    // Following an object, it steers anew in each step, height included. The level direction from
    // Appear lasts only on the way to a fixed place.
    if (_endFrame)
        _dir = Normalise(_targetPosition - _moveObj->Transform.WorldPosition());
    const glm::vec3 next = _prevPosition + _schedule.Speed() * seconds * _dir;

    // The flight is level, so a target straight above or below counts as reached.
    const bool hasArrived = _endFrame ? frame >= *_endFrame
                                      : glm::dot(_targetPosition - next, _dir) < 0 ||
                                            IsNear(YZeroVector(next), YZeroVector(_targetPosition));
    // With the place 10 units ahead, a step that ends at 10.5 gives a dot product of -0.5, which
    // means passed. The splashes are then laid out from 10.5, not from 10.
    if (hasArrived) {
        Arrive(next);
        return;
    }
    _moveObj->Transform.SetWorldPosition(next);
    _prevPosition = next;
}

void MoveTargetPositionWithMissileInfo::Arrive(glm::vec3 position) {
    _arrivePosition = position;
    Notify(OnArrived, *this);
    _effectSerial.Stop();
    _currentState = State::Hold;
    for (size_t i = 0; i < _holders.size(); ++i) {
        const auto& splash = *_info->SplashInfos[i];
        _holders[i].Hold(WithFixedAxes(position + ResolveOffset(_ownerActor, splash.Offset)),
                         splash.StartTime, splash.TotalProcessTime, EffectOf(splash, _isStrong));
    }
}

void MoveTargetPositionWithMissileInfo::UpdateSplashes(float seconds) {
    for (HoldWorldPosition& holder : _holders)
        holder.Update(seconds);
    // Without splash records this is false for the empty list, so the run finishes in the same
    // update in which it arrived.
    if (std::ranges::any_of(_holders, &HoldWorldPosition::IsActive))
        return;
    _currentState = State::Wait;
    Notify(OnFinished, *this);
}

glm::vec3 MoveTargetPositionWithMissileInfo::WithFixedAxes(glm::vec3 position) const {
    const auto& fixed = _info->FixedWorldOffset;
    return fixed != nullptr ? fixed->GetPosition(position, IsBlack(_ownerActor)) : position;
}

}
