/*
 * Throws a missile whose height comes from a curve while it moves over the ground toward a fixed
 * place. Go resets the run and picks curve and duration by distance; Update then waits for
 * StartTime, launches, flies, lands and plays the splash. Landing goes by time and not by
 * position. The curve is read from 0 to 1 over the flight and gives the height in the world, not
 * above the owner.
 */
#include "battle/core/movers/ParabolicMissile.h"

#include "battle/core/movers/MoverTools.h"
#include "engine/math/Rotation.h"
#include "engine/math/Vectors.h"
#include "services/BundleManager.h"

namespace Battle::Movers {

using namespace Engine;
using Common::StaticData::Action::ParabolicMissileInfo;

ParabolicMissile::ParabolicMissile(Ref<SceneObject> owner, std::shared_ptr<const ParabolicMissileInfo> info,
                                   int index)
    : Index(index), _owner(owner), _moveObj(SceneObject::Create("mover", owner)), _info(std::move(info)),
      _splashHolder(owner) {}

void ParabolicMissile::ForceEnd() {
    _effectSerial.Stop();
    _splashHolder.Stop();
    _currentState = State::Wait;
}

void ParabolicMissile::Go(glm::vec3 arrivePosition, bool isStrong) {
    ForceEnd();
    _arrivePosition = arrivePosition;
    _isStrong = isStrong;
    _timeCheck = 0;
    _currentState = State::Ready;
    ChooseArc();
}

// The tables are tuned to this comparison, of a squared length with a root. When no entry fits, the arc of
// the last throw stays.
void ParabolicMissile::ChooseArc() {
    if (!_owner)
        return;
    const glm::vec3 way = _arrivePosition - _owner->Transform.WorldPosition();
    const ParabolicMissileInfo::HeightInfo* best = nullptr;
    // Of the entries that fit, the one with the largest Distance wins, and the later one on a tie.
    // At 3 units the squared length is 9, so a Distance of 81 still fits with its root of 9, while
    // 100 does not.
    for (const auto& height : _info->HeightInfos)
        if (glm::dot(way, way) >= std::sqrt(height->Distance) &&
            (best == nullptr || best->Distance <= height->Distance))
            best = height.get();
    if (best == nullptr)
        return;

    _flightDuration = best->ArriveTime;
    const std::string& path = best->HeightGraphPrefabPath;
    // An entry without a path changes only the duration and keeps the curve of the last throw.
    if (path.empty())
        return;
    // A curve that fails to load is stored as an empty one, so later throws do not try to load it
    // again.
    if (!_animationCurves.contains(path)) {
        const auto curve = BundleManager::Load<Curve>(path);
        _animationCurves[path] = curve != nullptr ? *curve : Curve();
    }
    _currentCurves = _animationCurves[path];
}

void ParabolicMissile::Update(float seconds) {
    if (_currentState == State::Wait)
        return;
    _timeCheck += seconds;
    if (_currentState == State::Ready && _timeCheck >= _info->StartTime)
        Launch(seconds);
    // Launch may have run just above with the clock set to 0, so the first Fly reads the start of
    // the curve. A duration of 0 or a lost node lands at once.
    if (_currentState == State::Shoot) {
        if (_moveObj && _timeCheck < _flightDuration)
            Fly(seconds);
        else
            Land();
    }
    if (_currentState == State::Hold)
        UpdateSplash(seconds);
}

void ParabolicMissile::Launch(float seconds) {
    _timeCheck = 0;
    _currentState = State::Shoot;
    // Guards the divisions by the duration below.
    if (_moveObj && _flightDuration > 0) {
        _prevPosition = _owner->Transform.WorldPosition();
        _prevPosition.y = _currentCurves(0);
        glm::vec3 way = _arrivePosition - _prevPosition;
        way.y = _currentCurves(seconds / _flightDuration);
        _speed = glm::length(way) / _flightDuration;
        _moveObj->Transform.SetWorldPosition(_prevPosition);
        _moveObj->Transform.SetLocalRotation(ShortestArc(Forward, Normalise(way)));
    }
    _effectSerial.Attach(_moveObj, EffectOf(*_info, _isStrong), _owner);
    Notify(OnEffectAttach);
}

void ParabolicMissile::Fly(float seconds) {
    Transform& node = _moveObj->Transform;
    // Only the ground part of this step remains, since the height is replaced by that of the
    // curve.
    glm::vec3 next = _prevPosition + Normalise(_arrivePosition - node.WorldPosition()) * _speed * seconds;
    next.y = _currentCurves(_timeCheck / _flightDuration);
    node.SetWorldPosition(next);
    // Taken from the step really made, so the missile tilts up and down with its arc.
    // _prevPosition must still hold the old place here.
    node.SetLocalRotation(LookRotation(next - _prevPosition));
    _prevPosition = next;
}

void ParabolicMissile::Land() {
    Notify(OnArrived, *this);
    _effectSerial.Stop();
    _currentState = State::Hold;
    // Placed where the throw was aimed, even if the node was lost on the way.
    if (const auto& splash = _info->SplashInfo)
        _splashHolder.Hold(_arrivePosition, splash->StartTime, splash->TotalProcessTime,
                           EffectOf(*splash, _isStrong));
}

void ParabolicMissile::UpdateSplash(float seconds) {
    if (!_splashHolder.IsActive())
        return;
    _splashHolder.Update(seconds);
    if (_splashHolder.IsActive())
        return;
    // Set before the listener runs, so that a Go from inside OnFinished stays in force.
    _currentState = State::Wait;
    Notify(OnFinished, *this);
}

}
