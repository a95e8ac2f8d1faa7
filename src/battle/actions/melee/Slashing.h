#pragma once

#include "battle/actions/bases/BaseAutoAction.h"
#include "battle/actions/bases/BaseComboAction.h"
#include "battle/actions/bases/BaseSlingAction.h"
#include "battle/actions/bases/HitAreas.h"
#include "battle/actions/melee/ScriptedPush.h"

namespace Actions {

// What slashes and chain slashes share: one effect beside the monster that points at the next victim, hits
// that land one a frame, and a push.
template <class Base>
class Slashing : public Base {
protected:
    template <class Record>
    Slashing(const Record& info, ScriptedPush::Look pushLook)
        : Base(info), _hitInfo(info.HitInfo), _push(PushInfoOf(*_hitInfo), pushLook) {}

    bool HasHits() const { return !this->DamageInfos().empty(); }
    void StartSlash(bool showEffect);
    // True in the frame in which the effect has run its course.
    bool UpdateSlash();
    // Gives the victim of the next hit, if there is one.
    Ref<ActorBase> AimAtNextVictim();
    // Gives the victim if one was hurt and is still there.
    Ref<ActorBase> ShowDueHit(int frameCount, bool shakes);
    void StopMovers() override;

    std::shared_ptr<const Data::Action::DistanceHitInfo> _hitInfo;
    std::optional<HitAreas::Follower> _follower;
    ScriptedPush _push;

private:
    void MakeParts() override;
    static const Data::Action::PushInfo& PushInfoOf(const Data::Action::DistanceHitInfo& hitInfo);
};

extern template class Slashing<BaseComboAction>;
extern template class Slashing<BaseSlingAction>;
extern template class Slashing<BaseAutoAction>;

}
