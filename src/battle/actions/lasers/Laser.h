#pragma once

#include "battle/actions/bases/BaseComboAction.h"
#include "battle/actions/bases/BaseSlingAction.h"
#include "battle/actions/bases/HitAreas.h"
#include "battle/core/movers/LaserHider.h"

namespace Actions {

// Beams in the fixed directions of the record. An extend record that names a monster with a barrier has the
// number of the beam that meets it as its index. It ends when all beams are out and the monster is back from
// its recoil.
template <class Base>
class FixedLaser : public Base {
public:
    void UpdateAction(int frameCount) final;

protected:
    template <class Record>
    explicit FixedLaser(const Record& info) : Base(info), _laserInfos(info.LaserInfos) {}

    // At each activation.
    void Prepare();
    // With a target, all beams point at it.
    void Fire(Ref<ActorBase> target);
    virtual void DoAction() {} // at the do-action frame
    virtual void OnFinish();   // of the last beam
    void StopMovers() final;

private:
    void MakeParts() override;
    void DirectingMoveProcess(); // starts the way back, if the record has one
    void HideBeamAtBarrier();

    std::vector<Data::RecordPart<Data::Action::LaserInfo>> _laserInfos;
    HitAreas _followers;
    Battle::Movers::LaserHider _hider;
    int _moveEndFrame = 0;
    bool _isFollowFinish = false;
};

extern template class FixedLaser<ForceLockOnComboAction>;
extern template class FixedLaser<BaseSlingAction>;

namespace ComboAction {

// Fires at its do-action frame, and at whom a skill tells it to.
class Laser final : public FixedLaser<ForceLockOnComboAction> {
public:
    using Record = Data::ComboAction::Laser;

    explicit Laser(const Record& info) : FixedLaser(info) {}
    void Activate(Ref<Actor> activator) override;

private:
    void DoAction() override;
    void OnFinish() override;
};

}

namespace SlingAction {

// Fires at once.
class Laser final : public FixedLaser<BaseSlingAction> {
public:
    using Record = Data::SlingAction::Laser;

    explicit Laser(const Record& info) : FixedLaser(info) {}
    void Activate(Ref<ActorBase> target) override;
};

}

}
