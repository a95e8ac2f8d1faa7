/*
 * Joins the effect beside the monster to the list of hits. MakeParts has to build the follower
 * before the other methods use it, and StartSlash sets it going. AimAtNextVictim only looks at the
 * next hit, while ShowDueHit takes it off the same list, so the aim moves on by itself once a hit
 * has landed.
 */
#include "battle/actions/melee/Slashing.h"

#include "battle/core/world/Tables.h"
#include "engine/math/Vectors.h"
#include "engine/scene/Time.h"

namespace Actions {

template <class Base>
const Data::Action::PushInfo& Slashing<Base>::PushInfoOf(const Data::Action::DistanceHitInfo& hitInfo) {
    return hitInfo.PushInfo();
}

template <class Base>
void Slashing<Base>::MakeParts() {
    _follower.emplace(this->_owner, ObjectOf(this->_owner), _hitInfo, this->RotateTime());
}

template <class Base>
void Slashing<Base>::StartSlash(bool showEffect) {
    // The slash starts straight ahead with no target; AimAtNextVictim supplies one later.
    _follower->SetTarget(nullptr);
    _follower->Follow(Engine::Forward, this->LooksStrong(), showEffect);
}

template <class Base>
bool Slashing<Base>::UpdateSlash() {
    // An effect that has not started, or is already over, gives false, so callers see true only in
    // the one update that takes it from active to inactive.
    if (!_follower->IsActive())
        return false;
    _follower->Update(Engine::Time::FixedStep());
    return !_follower->IsActive();
}

template <class Base>
Ref<ActorBase> Slashing<Base>::AimAtNextVictim() {
    const ActionDamageInfo* next = this->_hits.Pending();
    // With no hit left, or one without a target, the follower keeps the target it had.
    if (next == nullptr || !next->Target)
        return nullptr;
    _follower->SetTarget(ObjectOf(next->Target));
    return next->Target;
}

template <class Base>
Ref<ActorBase> Slashing<Base>::ShowDueHit(int frameCount, bool shakes) {
    // Stays null when no hit was due or ApplyHit gave false.
    Ref<ActorBase> victim;
    this->_hits.Take(Due::OneByFrame, frameCount, [&](const ActionDamageInfo& hit) {
        if (this->ApplyHit(hit, shakes ? HarmfulHits : HarmfulHitsQuietly))
            victim = hit.Target;
    });
    return victim;
}

template <class Base>
void Slashing<Base>::StopMovers() {
    _follower->ForceEnd();
    _push.DetachTrail();
}

template class Slashing<BaseComboAction>;
template class Slashing<BaseSlingAction>;
template class Slashing<BaseAutoAction>;

}
