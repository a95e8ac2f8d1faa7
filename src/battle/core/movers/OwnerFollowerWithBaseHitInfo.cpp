/*
 * Plays the effect of one hit on a node that is placed anew in each step. Follow arms a run, and
 * Update takes it along _passedTime: OnRotateModel at the turn, OnStart at the start time, then
 * placing, effect and facing until TotalProcessTime is over. Every run ends in EndProcess, so one
 * cut short by ForceEnd or by a new Follow calls OnFinish too.
 */
#include "battle/core/movers/OwnerFollowerWithBaseHitInfo.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/movers/MoverTools.h"
#include "battle/core/queries/UtilityTool.h"
#include "engine/math/Rotation.h"
#include "engine/math/Vectors.h"

namespace Battle::Movers {

using namespace Engine;
using Common::StaticData::Action::BaseHitInfo;
using UtilityTool::YZeroVector;

namespace {

// A hit at the end of a dash shows when the dash is over.
float StartTimeOf(const BaseHitInfo& info) {
    // A dash with a StartTime of 0.5 and a MovingTime of 0.3 starts its effect at 0.8.
    const auto* dash = dynamic_cast<const Common::StaticData::Action::DistanceHitInfo*>(&info);
    return info.StartTime + (dash != nullptr ? dash->MovingTime : 0);
}

}

// _startTime reads the member _info, because the argument has been moved from by then. This needs
// _info to be declared before _startTime, and the record must not be null.
OwnerFollowerWithBaseHitInfo::OwnerFollowerWithBaseHitInfo(Ref<Actor> owner, Ref<SceneObject> parent,
                                                           std::shared_ptr<const BaseHitInfo> info,
                                                           float rotateTime,
                                                           std::optional<MoveParamApplier> moveParamApplier)
    : _ownerActor(owner), _followObj(SceneObject::Create("follow", parent)),
      _moveParamApplier(std::move(moveParamApplier)), _info(std::move(info)), _rotateTime(rotateTime),
      _startTime(StartTimeOf(*_info)) {}

void OwnerFollowerWithBaseHitInfo::Follow(glm::vec3 worldDirection, bool isStrong, bool showEffect) {
    if (_isActive)
        EndProcess();
    _worldDirection = worldDirection;
    _isStrong = isStrong;
    _isEffectDue = showEffect;
    _passedTime = 0;
    _isActive = true;
    if (_moveParamApplier)
        _moveParamApplier->Activate();
}

void OwnerFollowerWithBaseHitInfo::Update(float seconds) {
    if (!_isActive)
        return;
    if (!_followObj) {
        EndProcess();
        return;
    }

    // Comparing the old time with the new one finds the single step that crosses the turn. For a
    // turn at 0.4 and steps of 0.25, that is the second, from 0.25 to 0.5. If _rotateTime is at
    // least _startTime, nothing is crossed and OnRotateModel does not come.
    const float before = std::exchange(_passedTime, _passedTime + seconds);
    if (const float turnTime = _startTime - _rotateTime; before < turnTime && _passedTime >= turnTime)
        Notify(OnRotateModel);
    if (_passedTime < _startTime)
        return;
    if (!std::exchange(_isStarted, true))
        Notify(OnStart);
    if (!_isActive) // a listener has ended it
        return;

    Place(seconds);
    // Only after Place, so that the effect does not begin where the last run left the node.
    if (std::exchange(_isEffectDue, false))
        AttachEffect();
    Face();
    if (_passedTime >= _info->TotalProcessTime)
        EndProcess();
}

void OwnerFollowerWithBaseHitInfo::Place(float seconds) {
    Transform& node = _followObj->Transform;
    // Reset in each step, because the distance added below is the total so far and would otherwise
    // pile up.
    node.SetLocalPosition(ResolveOffset(_ownerActor, _info->Offset));
    if (!_moveParamApplier)
        return;
    // Not reached before the start time, so the speed steps count from the start of the hit, not
    // from Follow.
    _moveParamApplier->Update(seconds);
    node.SetWorldPosition(node.WorldPosition() + _moveParamApplier->GetMovedDistance() * _worldDirection);
}

void OwnerFollowerWithBaseHitInfo::AttachEffect() {
    _effectSerial.Attach(_followObj, EffectOf(*_info, _isStrong),
                         _ownerActor ? &_ownerActor->Owner() : nullptr);
    Notify(OnEffectAttach);
}

void OwnerFollowerWithBaseHitInfo::Face() {
    Transform& node = _followObj->Transform;
    if (_target)
        node.SetWorldRotation(
            ShortestArc(Forward, YZeroVector(_target->Transform.WorldPosition() - node.WorldPosition())));
    else
        node.LookAlong(_worldDirection);
}

void OwnerFollowerWithBaseHitInfo::EndProcess() {
    _isActive = false;
    _isStarted = false;
    _effectSerial.Stop();
    Notify(OnFinish);
}

}
