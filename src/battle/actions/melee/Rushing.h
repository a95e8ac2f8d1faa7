#pragma once

#include "battle/actions/bases/BaseComboAction.h"
#include "battle/actions/bases/BaseSlingAction.h"
#include "presentation/effects/StoppableEffect.h"

namespace Actions {

// What all rushes share: the monster itself dashes into or through enemies, with a trail behind it. The first
// extend record names whom it dashes at, and the later ones are its places, frame by frame.
template <class Base>
class Rushing : public Base {
protected:
    using RushInfo = Data::Action::RushInfo;

    template <class Record>
    explicit Rushing(const Record& info) : Base(info), _rushInfo(info.Rushing()) {}

    // Takes the end frame, and passes over the leading records that are no places.
    void ReadScript(size_t leadingRecords);
    // Without a script the action is over with this.
    void StartDash();
    void StopMovers() override { DetachTrail(); }

    // One a frame, and only those that hurt.
    void ShowDueHit(int frameCount);
    virtual void ShowHit(const ActionDamageInfo& hit, int frameCount) = 0;
    void Seal(ActorBase& victim) const; // the combo action of a monster
    void ShowImpact(const ActorBase& victim) const;
    virtual const Data::VAHeader& ImpactEffect() const;
    void DetachTrail() { _trailEffectSerial.Stop(); }

    const RushInfo& _rushInfo;
    int _endFrame = 0;

private:
    Presentation::StoppableEffect _trailEffectSerial;
};

extern template class Rushing<BaseComboAction>;
extern template class Rushing<ForceLockOnComboAction>;
extern template class Rushing<BaseSlingAction>;

}
