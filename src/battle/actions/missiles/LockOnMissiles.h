#pragma once

#include "battle/actions/missiles/MissileAction.h"
#include "battle/core/movers/TargetLineRenderer.h"
#include "presentation/effects/StoppableEffect.h"

#include <map>

// Straight missiles at the actors that the script's lock-on markers name, or at points in their stead.
namespace Actions {

// With one target: it locks on in one frame, and fires in a later one.
template <class Base>
class LockOnMissileAction : public MissileAction<Base> {
public:
    void UpdateAction(int frameCount) override;

protected:
    using MissileAction<Base>::MissileAction;

    // The missiles fly to points when the target is none or `noEnemy`.
    void InitTarget(Ref<ActorBase> noEnemy);
    virtual void OnLockOn(Ref<ActorBase> target) {}

private:
    void DoHitCameraShake(Ref<ActorBase>) override { this->DoHitCameraShakeFrom(this->DamageInfos()); }
    void Launch();

    Ref<ActorBase> _missileTarget;
    std::vector<glm::vec3> _missilePositions;
    int _shootFrame = 0; // of the lock-on
    bool _isLockedOn = false;
};

extern template class LockOnMissileAction<ForceLockOnComboAction>;
extern template class LockOnMissileAction<BaseSlingAction>;

namespace ComboAction {

// A line follows the activator, swings to the target, and goes when the missiles show.
class LockOnMissile final : public LockOnMissileAction<ForceLockOnComboAction> {
public:
    using Record = Data::ComboAction::LockOnMissile;
    explicit LockOnMissile(const Record& info) : LockOnMissileAction(info), _info(info) {}

    void Activate(Ref<Actor> activator) override;
    void UpdateAction(int frameCount) override;

private:
    void MakeParts() override;
    void OnLockOn(Ref<ActorBase> target) override { _renderer.SetTarget(target); }
    void StopMovers() override;

    const Record& _info;
    Battle::Movers::TargetLineRenderer _renderer;
};

// Marks its targets one by one; missile i then flies at target i and takes its mark away.
class MultiLockOnMissile final : public MissileAction<ForceLockOnComboAction> {
public:
    using Record = Data::ComboAction::MultiLockOnMissile;
    explicit MultiLockOnMissile(const Record& info) : MissileAction(info), _info(info) {}

    void Activate(Ref<Actor> activator) override;
    void UpdateAction(int frameCount) override;

private:
    void MakeParts() override;
    void StopMovers() override;
    void DoHitCameraShake(Ref<ActorBase> target) override;
    void MarkDueTargets(int frameCount);
    void Launch();

    const Record& _info;
    std::vector<ActionExtendInfo> _lockOnInfos;
    RecordCursor<ActionExtendInfo> _lockOns;
    std::vector<Ref<ActorBase>> _missileTargets;
    std::vector<glm::vec3> _missilePositions;
    std::map<int, Presentation::StoppableEffect> _lockOnEffectSerials; // by the place in `_lockOnInfos`
    bool _isLockedOn = false;
};

}

namespace SlingAction {

class LockOnMissile final : public LockOnMissileAction<BaseSlingAction> {
public:
    using Record = Data::SlingAction::LockOnMissile;
    explicit LockOnMissile(const Record& info) : LockOnMissileAction(info), _info(info) {}

    void Activate(Ref<ActorBase> target) override;

private:
    void MakeParts() override { MakeMissiles(_info.MissileInfos); }

    const Record& _info;
};

}

}
