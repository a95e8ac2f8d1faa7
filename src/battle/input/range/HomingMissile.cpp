/*
 * Works out, frame by frame, where a curved missile would be. Init hands over the data, Reset
 * launches from the owner's position, and UpdatePosition carries the flight on, straight at first
 * and through Home once the homing time has come. They share _isFlying, which Reset alone can
 * raise again after the flight has ended.
 */
#include "battle/input/range/HomingMissile.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/movers/MoveTargetWithCurvedMissileInfo.h"
#include "battle/core/queries/UtilityTool.h"
#include "engine/math/Numbers.h"
#include "engine/math/Random.h"
#include "engine/math/Vectors.h"
#include "staticdata/records/battle/actions/ActionParts.h"

namespace Battle::PositionCalculator {

using namespace Engine;

namespace {

constexpr float LongestWithoutTarget = 2; // seconds

}

void HomingMissile::Init(std::shared_ptr<const Common::StaticData::Action::CurvedMissileInfo> info,
                         Ref<Actor> owner, Ref<ActorBase> target) {
    // Must come before the members are overwritten, since it compares with the old ones. New info
    // alone lets a flight go on.
    if (owner != _owner || target != _target)
        _isFlying = false;
    _info = std::move(info);
    _owner = owner;
    _target = target;
}

// The point that it aims at is drawn once for each flight: one that jumped about could hardly be reached.
void HomingMissile::Reset() {
    _isFlying = _info != nullptr && _owner && _target;
    if (!_isFlying)
        return;
    _schedule = {};
    _timeCheck = _noTargetTime = 0;
    _position = _owner->Position();
    _direction = Movers::LaunchDirection(*_info, _owner->Team());
    const glm::vec2 aside = Random::InCircle() * 2.f * _target->DefenseSize();
    _offset = {aside.x, 0, aside.y};
}

void HomingMissile::UpdatePosition(float seconds) {
    if (!_isFlying)
        return;
    _timeCheck += seconds;
    _schedule.Advance(_info->MoveParams, _timeCheck);
    const float step = _schedule.Speed() * seconds;
    const bool isHoming = _timeCheck > _info->HomingStartTime;
    if (isHoming && _target) {
        Home(step, seconds);
        return;
    }
    _position += _direction * step;
    // Counts from HomingStartTime on, so a long straight launch uses up none of the time allowed
    // without a target.
    if (isHoming)
        _noTargetTime += seconds;
    _isFlying = _noTargetTime <= LongestWithoutTarget;
}

void HomingMissile::Home(float step, float seconds) {
    const glm::vec3 toAim = UtilityTool::YZeroVector(_target->Position() + _offset - _position);
    // With a step of 0.5 the flight ends at a distance of 1 or less. Leaving here also keeps a
    // zero vector from Normalise below.
    if (glm::length(toAim) <= 2 * step) { // the next step would end within a step of it
        _isFlying = false;
        return;
    }
    _position += _direction * step;
    // Grows with the time spent homing, so the curve tightens: with a RotateSpeed of 4, half a
    // second in, a frame of 0.02 s gives 0.5 * 4 * 0.02 = 0.04 of the way toward the aim.
    const float turn = (_timeCheck - _info->HomingStartTime) * _info->RotateSpeed * seconds;
    _direction = Lerp(_direction, Normalise(toAim), turn);
}

}
