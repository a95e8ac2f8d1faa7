/*
 * Launches and steers one homing missile. Go or GoToOutline makes it ready, and Update launches it
 * from its owner after StartTime, flies it along _shotDirFromInfo and, after HomingStartTime,
 * bends it toward the target plus an offset drawn in Go. Whatever ends the flight inside Update
 * goes through Arrive, which stops the effects and calls OnArrived. AttachEffectFirst may come
 * earlier: the missile then rides on its owner while waiting, and Launch keeps the effect that is
 * already held.
 */
#include "battle/core/movers/MoveTargetWithCurvedMissileInfo.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/movers/MoverTools.h"
#include "battle/core/queries/UtilityTool.h"
#include "engine/math/Numbers.h"
#include "engine/math/Random.h"
#include "engine/math/Rotation.h"
#include "engine/math/Vectors.h"

namespace Battle::Movers {

using namespace Engine;
using Common::StaticData::VAPathInfo;
using Common::StaticData::Action::CurvedMissileInfo;
using Common::Types::TeamType;
using UtilityTool::YZeroVector;

namespace {

// Measured on the ground from the aim, which already includes the random offset.
constexpr float ArrivalDistance = 2;
// Counted only from the moment at which homing is due.
constexpr float LongestWithoutTarget = 2; // seconds
// So that it cannot circle its target: this near, or after so long, it turns straight toward it.
constexpr float SnapDistance = 3;
// Seconds since homing began, not since the launch.
constexpr float SnapTime = 3;

// The first number is w, so this is the identity rotation.
constexpr glm::quat Unturned{1, 0, 0, 0};

}

glm::vec3 LaunchDirection(const CurvedMissileInfo& info, TeamType team) {
    if (info.IsRandomDirection) {
        const float x = Random::InCircle().x;
        return Normalise(glm::vec3(x, 0, Random::InCircle().y));
    }
    const glm::vec3 direction = Normalise(UtilityTool::OnGround(info.ShotDirection));
    // The record is written from the black side. A ground direction of (0, 0, 1) stays so for
    // black and becomes (0, 0, -1) for others.
    return team == TeamType::Black ? direction : -direction;
}

// A missing record is replaced by a default one, so the other methods can read _info without a
// check.
MoveTargetWithCurvedMissileInfo::MoveTargetWithCurvedMissileInfo(
    std::shared_ptr<const CurvedMissileInfo> info, Ref<SceneObject> parent)
    : _parent(parent), _moveObj(SceneObject::Create("curved", parent)),
      _info(info != nullptr ? std::move(info) : std::make_shared<const CurvedMissileInfo>()) {}

// An arena that is reset destroys the parent, while pooled skills keep their missiles.
SceneObject& MoveTargetWithCurvedMissileInfo::Node() {
    // The effects rode on the lost node, so they are stopped before a new one is made.
    // AttachEffectFirst and Launch come through here before they hand _moveObj to an effect, which
    // keeps them from passing a destroyed node.
    if (!_moveObj) {
        _effectSerial.Stop();
        _moveStartEffectSerial.Stop();
        _moveObj = SceneObject::Create("curved", _parent);
    }
    return *_moveObj;
}

void MoveTargetWithCurvedMissileInfo::Go(Ref<SceneObject> owner, Ref<SceneObject> target, float damage,
                                         bool isStrong, float randomRate, TeamType team) {
    // Must come before the target is stored, because it clears _target along with the clock and
    // the speed.
    GoToOutline(isStrong);
    _shotDirFromInfo = LaunchDirection(*_info, team);
    _owner = owner;
    _target = target;
    _damage = damage;

    const Ref<ActorBase> targetActor = target ? target->Get<ActorBase>() : nullptr;
    // Scaled by the target's radius, or by 1 if it has none. A DefenseSize of 1.5 and a randomRate
    // of 0.5 put the aim up to 0.75 from the middle.
    const glm::vec2 aside = Random::InCircle() * (targetActor ? targetActor->DefenseSize() : 1) * randomRate;
    _offset = {aside.x, 0, aside.y};
}

void MoveTargetWithCurvedMissileInfo::GoToOutline(bool isStrong) {
    _target = nullptr;
    _isStrong = isStrong;
    _schedule = {};
    _timeCheck = 0;
    _currentState = State::Ready;
}

// Leaves _currentState as it is. In Wait, Update goes on placing the missile at its owner for as
// long as the effect is held.
void MoveTargetWithCurvedMissileInfo::AttachEffectFirst(Ref<SceneObject> owner, bool isStrong,
                                                        const VAPathInfo& overrideEffect,
                                                        const VAPathInfo& overrideStrongEffect) {
    _owner = owner;
    _isStrong = isStrong;
    _timeCheck = 0;
    _noTargetTime = 0;
    PlaceAtOwner();
    Node().Transform.SetLocalRotation(Unturned);
    const VAPathInfo& given = isStrong ? overrideStrongEffect : overrideEffect;
    _effectSerial.Attach(_moveObj, given.IsEmpty() ? EffectOf(*_info, isStrong) : given, owner);
}

void MoveTargetWithCurvedMissileInfo::PlaceAtOwner() {
    if (!_owner)
        return;
    // For an owner that is no actor the offset is read as ground coordinates: X 1 and Y 2 give (1,
    // 0, 2).
    glm::vec3 offset{0};
    if (const Ref<Actor> actor = _owner->Get<Actor>())
        offset = ResolveOffset(actor, _info->StartOffset);
    else if (_info->StartOffset != nullptr)
        offset = {_info->StartOffset->X, 0, _info->StartOffset->Y};
    Node().Transform.SetWorldPosition(_owner->Transform.WorldPosition() + offset);
}

void MoveTargetWithCurvedMissileInfo::Update(float seconds) {
    if (_currentState == State::Wait) {
        if (_effectSerial.IsHeld())
            PlaceAtOwner();
        return;
    }
    _timeCheck += seconds;
    if (_currentState == State::Ready && _timeCheck > _info->StartTime)
        Launch();
    if (_currentState != State::Shoot)
        return;
    // Comes before the test for a stop, so that a step due now still counts. With an empty list
    // the speed is 0 and nothing is left to come, so the missile arrives in the update that
    // launches it.
    Accelerate();
    if (_schedule.HasStopped(_info->MoveParams)) // it would hang there, and somebody waits for it
        return Arrive();
    const float distance = _schedule.Speed() * seconds;
    const bool isHoming = _timeCheck > _info->HomingStartTime;
    if (isHoming && _target) {
        Home(distance, seconds);
        return;
    }
    FlyStraight(distance);
    if (isHoming)
        _noTargetTime += seconds;
    // With a HomingStartTime of 1, a missile that never had a target arrives about 3 s after its
    // launch.
    if (_noTargetTime > LongestWithoutTarget)
        Arrive();
}

void MoveTargetWithCurvedMissileInfo::Launch() {
    _currentState = State::Shoot;
    _timeCheck = 0;
    _noTargetTime = 0;
    Node().Transform.SetLocalRotation(Unturned);
    PlaceAtOwner();
    if (_owner && !_effectSerial.IsHeld())
        _effectSerial.Attach(_moveObj, EffectOf(*_info, _isStrong), _owner);
}

void MoveTargetWithCurvedMissileInfo::Accelerate() {
    // The start effect belongs to the change from standing to moving. Steps of 20, -20 and 20
    // therefore attach it twice.
    const bool stood = _schedule.Speed() == 0;
    _schedule.Advance(_info->MoveParams, _timeCheck);
    if (stood && _schedule.Speed() != 0)
        _moveStartEffectSerial.Attach(&Node(), _info->MoveStartEffectPath.GetValue(), _owner);
}

void MoveTargetWithCurvedMissileInfo::FlyStraight(float distance) {
    Transform& node = Node().Transform;
    if (_info->IsRotateModel)
        node.LookAlong(_shotDirFromInfo);
    node.SetWorldPosition(node.WorldPosition() +
                          distance * (_info->IsRotateModel ? node.Forward() : _shotDirFromInfo));
}

void MoveTargetWithCurvedMissileInfo::Home(float distance, float seconds) {
    Transform& node = Node().Transform;
    const glm::vec3 aim = _target->Transform.WorldPosition() + _offset;
    // On the ground: the flight is level, and one that starts high up would otherwise never come near enough.
    const glm::vec3 toAim = YZeroVector(aim - node.WorldPosition());
    const float remaining = glm::length(toAim);
    // Also keeps the division below from meeting a length of zero.
    if (remaining <= ArrivalDistance) {
        Arrive();
        return;
    }

    const glm::vec3 towardAim = toAim / remaining;
    const float homingTime = _timeCheck - _info->HomingStartTime;
    // The share of the turn grows the longer it homes. With a RotateSpeed of 2 and steps of 0.05 s
    // it is 0.1 after one second and 0.3 after three.
    const float turn = Clamp01(_info->RotateSpeed * seconds * homingTime);
    // No step is longer than the way left: with 5 to fly and 3 remaining, it moves 3.
    const float step = std::min(distance, remaining);
    if (homingTime > SnapTime) { // before the step: in long frames, turning after it goes round for ever
        _shotDirFromInfo = towardAim;
        if (_info->IsRotateModel)
            node.SetWorldRotation(LookRotation(towardAim));
    }
    // A model that does not rotate keeps its heading in _shotDirFromInfo, while one that does
    // carries it in the node's own rotation. Each branch therefore moves and turns a different
    // value.
    if (!_info->IsRotateModel) {
        node.SetWorldPosition(node.WorldPosition() + step * _shotDirFromInfo);
        _shotDirFromInfo = Lerp(_shotDirFromInfo, towardAim, turn); // shorter than 1: it slows as it turns
        return;
    }
    node.SetWorldPosition(node.WorldPosition() + step * node.Forward());
    const bool snaps = glm::length(YZeroVector(aim - node.WorldPosition())) < SnapDistance;
    node.SetWorldRotation(Nlerp(node.WorldRotation(), LookRotation(towardAim), snaps ? 1 : turn));
}

void MoveTargetWithCurvedMissileInfo::Arrive() {
    _effectSerial.Stop();
    _moveStartEffectSerial.Stop();
    // The target is handed over as it stands now, so it is empty after GoToOutline.
    Notify(OnArrived, *this, _target, _damage);
    _currentState = State::Wait;
}

void MoveTargetWithCurvedMissileInfo::ForceEnd() {
    _effectSerial.Stop();
    _moveStartEffectSerial.Stop();
    _currentState = State::Wait;
}

}
