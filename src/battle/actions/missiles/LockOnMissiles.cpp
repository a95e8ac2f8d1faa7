#include "battle/actions/missiles/LockOnMissiles.h"

#include "battle/core/actors/ActorEffects.h"
#include "battle/core/world/Tables.h"

namespace Actions {

namespace ActorEffects = Battle::ActorEffects;

template <class Base>
void LockOnMissileAction<Base>::InitTarget(Ref<ActorBase> noEnemy) {
    const ActionExtendInfo lockOn = this->FindExtend(Markers::LockOnIndex).value_or(ActionExtendInfo{});
    _missileTarget = lockOn.Target;
    _shootFrame = lockOn.Target ? lockOn.Frame : 0;
    _isLockedOn = false;
    _missilePositions.clear();
    if (!_missileTarget || _missileTarget == noEnemy)
        _missilePositions = this->PointTargets();
}

template <class Base>
void LockOnMissileAction<Base>::UpdateAction(int frameCount) {
    if (!this->IsDoing())
        return;
    if (!_isLockedOn) {
        _isLockedOn = frameCount >= _shootFrame;
        if (_isLockedOn)
            OnLockOn(_missileTarget);
        return;
    }
    if (this->BeginsMainMove(frameCount))
        Launch();
    if (this->HasMainMoveBegun())
        this->UpdateMissiles(frameCount);
}

template <class Base>
void LockOnMissileAction<Base>::Launch() {
    this->TurnTo(_missileTarget);
    for (size_t i = 0; i < this->_missiles.size(); ++i) {
        if (i < _missilePositions.size())
            this->FireAt(i, _missilePositions[i]);
        else
            this->FireAt(i, _missileTarget);
    }
    this->ShowMainMove();
}

template class LockOnMissileAction<ForceLockOnComboAction>;
template class LockOnMissileAction<BaseSlingAction>;

void SlingAction::LockOnMissile::Activate(Ref<ActorBase> target) {
    LockOnMissileAction::Activate(target);
    InitTarget(nullptr);
}

namespace ComboAction {

void LockOnMissile::MakeParts() {
    MakeMissiles(_info.MissileInfos);
    for (StraightMissile& missile : _missiles)
        missile.OnEffectAttach = [this] { _renderer.Stop(); };
    _renderer.Init(ObjectOf(_owner));
}

void LockOnMissile::Activate(Ref<Actor> activator) {
    LockOnMissileAction::Activate(activator);
    if (!_forceLockOnTarget)
        _renderer.Active(_owner, activator);
    InitTarget(activator);
    InitDoActionFrame();
}

void LockOnMissile::UpdateAction(int frameCount) {
    _renderer.Update();
    LockOnMissileAction::UpdateAction(frameCount);
}

void LockOnMissile::StopMovers() {
    LockOnMissileAction::StopMovers();
    _renderer.Stop();
}

void MultiLockOnMissile::MakeParts() {
    MakeMissiles(_info.MissileInfos);
    for (StraightMissile& missile : _missiles)
        missile.OnMissileActivate = [this](int index) { _lockOnEffectSerials[index].Stop(); };
}

void MultiLockOnMissile::Activate(Ref<Actor> activator) {
    MissileAction::Activate(activator);
    _isLockedOn = false;
    _lockOnInfos = ExtendInfos();
    std::erase_if(_lockOnInfos, [](const auto& record) { return record.Index != Markers::LockOnIndex; });
    _lockOns.Start(_lockOnInfos);

    _missileTargets.clear();
    for (const ActionExtendInfo& lockOn : _lockOnInfos)
        if (lockOn.Target)
            _missileTargets.push_back(lockOn.Target);
    _missilePositions.clear();
    if (_missileTargets.empty() || _missileTargets.front()->Team() == _owner->Team())
        _missilePositions = PointTargets();
    InitDoActionFrame();
}

void MultiLockOnMissile::UpdateAction(int frameCount) {
    if (!IsDoing())
        return;
    if (!_isLockedOn)
        return MarkDueTargets(frameCount);
    if (BeginsMainMove(frameCount) && !_missileTargets.empty())
        Launch();
    if (HasMainMoveBegun())
        UpdateMissiles(frameCount);
}

void MultiLockOnMissile::MarkDueTargets(int frameCount) {
    _lockOns.Take(Due::ByFrame, frameCount, [this](const ActionExtendInfo& lockOn) {
        if (lockOn.Target)
            _lockOnEffectSerials[_lockOns.TakenCount() - 1].Attach(*lockOn.Target, _info.LockOnEffectPath);
    });
    _isLockedOn = _lockOns.IsAtEnd();
}

void MultiLockOnMissile::Launch() {
    for (size_t i = 0; i < _missileTargets.size(); ++i) {
        if (i < _missilePositions.size())
            FireAt(i, _missilePositions[i]);
        else
            FireAt(i, _missileTargets[i]);
    }
    TurnTo(_missileTargets.size() > _missilePositions.size() ? _missileTargets.back() : nullptr);
    ShowMainMove();
}

void MultiLockOnMissile::DoHitCameraShake(Ref<ActorBase>) {
    ActorEffects::ShakeCamera(ClientInfo().HitCameraShake().Normal);
}

void MultiLockOnMissile::StopMovers() {
    MissileAction::StopMovers();
    _lockOnEffectSerials.clear(); // those at which no missile flew
}

}

}
