#pragma once

#include "battle/actions/melee/Rushing.h"
#include "battle/core/movers/TargetLineRenderer.h"

namespace Actions::ComboAction {

// A combo's rush waits for its do-action frame, and is over with its last record.
template <class Base>
class ComboRush : public Rushing<Base> {
public:
    void Activate(Ref<Actor> activator) override;
    void UpdateAction(int frameCount) override;

protected:
    using Rushing<Base>::Rushing;

    virtual void DoAction() { this->StartDash(); }
    virtual void UpdateDash(int frameCount);
    void ShowHit(const ActionDamageInfo& hit, int frameCount) override;
};

extern template class ComboRush<BaseComboAction>;
extern template class ComboRush<ForceLockOnComboAction>;

// Charges the way it was nudged, and seals the combo actions of those that it runs into.
class Rush final : public ComboRush<BaseComboAction> {
public:
    using Record = Data::ComboAction::Rush;

    explicit Rush(const Record& info) : ComboRush(info) {}
    void Activate(Ref<Actor> activator) override;

private:
    void ShowHit(const ActionDamageInfo& hit, int frameCount) override;
};

// A rush at one enemy, to whom a lock-on line may swing first.
class TargetedRush : public ComboRush<ForceLockOnComboAction> {
public:
    void Activate(Ref<Actor> activator) override;

protected:
    template <class Record>
    TargetedRush(const Record& info, std::string_view name) : ComboRush(info), _name(name) {}

    void DoAction() override;
    void StopMovers() override;
    void UpdateLine(int frameCount);

    Battle::Movers::TargetLineRenderer _renderer;
    int _rushStartFrame = 0;

private:
    void MakeParts() override;
    void InitTarget();

    std::string_view _name; // for the log
    Ref<ActorBase> _rushTarget;
    int _lockOnFrame = 0;
};

// At the nearest enemy. It has a line only when a skill has told it whom to aim at.
class NearRush : public TargetedRush {
public:
    using Record = Data::ComboAction::NearRush;

    explicit NearRush(const Record& info) : TargetedRush(info, "NearRush") {}
    void Activate(Ref<Actor> activator) override;

protected:
    using TargetedRush::TargetedRush;

private:
    void UpdateDash(int frameCount) override;
};

// The same, and on through all who stand in its way.
class NearPenetrateRush final : public NearRush {
public:
    using Record = Data::ComboAction::NearPenetrateRush;

    explicit NearPenetrateRush(const Record& info) : NearRush(info, "NearPenetrateRush") {}

private:
    const Data::VAHeader& ImpactEffect() const override;
    void StopActionAnimation(bool) override { NearRush::StopActionAnimation(false); }
};

// At whom the team-mate hits. Until then its line follows the team-mate, unless a skill has chosen for it.
class LockOnRush final : public TargetedRush {
public:
    using Record = Data::ComboAction::LockOnRush;

    explicit LockOnRush(const Record& info) : TargetedRush(info, "LockOnRush") {}
    void Activate(Ref<Actor> activator) override;
    void UpdateAction(int frameCount) override;

private:
    void ShowHit(const ActionDamageInfo& hit, int frameCount) override;
};

}
