/*
 * Shows an effect on a child object of the owner during a span of time that the caller's Update
 * steps through. Follow arms it; Update then calls Start once, turns the child at each step and
 * fires OnFinish at the end. Both times count from Follow: a start of 0.5 and a total of 2 show
 * the effect for 1.5 seconds.
 */
#include "battle/skills/projectiles/spare/OwnerFollowerWithBaseHitInfo.h"

#include "battle/core/movers/MoverTools.h"
#include "battle/core/queries/UtilityTool.h"
#include "engine/math/Rotation.h"
#include "engine/math/Vectors.h"

namespace Projectile {

using namespace Engine;

OwnerFollowerWithBaseHitInfo::OwnerFollowerWithBaseHitInfo(
    ObjectRef owner, float hitInterval, int maxHitCount, float startTime,
    const Common::StaticData::Action::OffsetInfo& offset, float totalProcessTime,
    Common::StaticData::VAPathInfo effectPath)
    : HitInterval(hitInterval), MaxHitCount(maxHitCount), _owner(owner),
      _followObj(SceneObject::Create("follow", owner)), _offset(offset.X, offset.Y, offset.Z),
      _startTime(startTime), _totalProcessTime(totalProcessTime), _effectPath(std::move(effectPath)) {}

// May be called in the middle of a run: the old effect goes, time starts again from 0, and
// OnFinish does not fire for the run cut short.
void OwnerFollowerWithBaseHitInfo::Follow(glm::vec3 worldDirection, bool isStrong) {
    _effectSerial.Stop();
    _worldDirection = worldDirection;
    _passedTime = 0;
    _isActive = true;
    _isStarted = false;
}

void OwnerFollowerWithBaseHitInfo::Update(float seconds) {
    if (!_isActive)
        return;
    _passedTime += seconds;
    if (_passedTime < _startTime)
        return;
    if (!std::exchange(_isStarted, true))
        Start();
    if (_followObj)
        Face();
    // One long step may pass both times; then start, turn and finish all happen in this call, in
    // that order.
    if (_passedTime < _totalProcessTime)
        return;
    // Cleared before OnFinish, so that a handler can call Follow again without its new run being
    // switched off here.
    _isActive = false;
    _effectSerial.Stop();
    OnFinish();
}

void OwnerFollowerWithBaseHitInfo::Start() {
    OnStart();
    if (_followObj)
        _followObj->Transform.SetLocalPosition(_offset);
    _effectSerial.Attach(_followObj, _effectPath, _owner);
    OnEffectAttach();
}

void OwnerFollowerWithBaseHitInfo::Face() {
    Transform& node = _followObj->Transform;
    const glm::vec3 direction =
        _target ? Battle::UtilityTool::YZeroVector(_target->Transform.WorldPosition() - node.WorldPosition())
                : _worldDirection;
    // A zero direction names no heading, so the child keeps the one it has.
    if (direction != glm::vec3(0))
        node.SetWorldRotation(ShortestArc(Forward, Normalise(direction)));
}

}
