/*
 * Two close-range slashes built on one Strike, which aims, lands the due hit and moves the effect
 * on. The combo slash starts it from UpdateAction when its main move begins, the sling slash
 * already in Activate. Both update the push before they ask whether it is pending, because that
 * update is what clears it.
 */
#include "battle/actions/melee/Slash.h"

#include "engine/math/Rotation.h"
#include "foundation/core/Debug.h"

namespace Actions {

template <class Base>
bool StandingSlash<Base>::Strike(int frameCount, bool shakes) {
    // Aiming comes before the hits are taken, so a hit due in this very frame is still the next
    // one here.
    if (const Ref<ActorBase> next = this->AimAtNextVictim())
        this->_owner->Rotate(Engine::LookRotation(next->Position() - this->_owner->Position()));
    if (const Ref<ActorBase> victim = this->ShowDueHit(frameCount, shakes))
        this->TurnTo(victim);
    if (!this->UpdateSlash())
        return false;
    this->ApplyRestOfHits(HarmfulHitsQuietly);
    return true;
}

void ComboAction::Slash::Activate(Ref<Actor> activator) {
    StandingSlash::Activate(activator);
    InitDoActionFrame();
    _push.Read(ExtendInfos());
}

void ComboAction::Slash::DoAction() {
    StartSlash(HasHits());
    if (HasHits())
        ShowMainMove();
}

void ComboAction::Slash::UpdateAction(int frameCount) {
    if (!IsDoing())
        return;
    if (BeginsMainMove(frameCount))
        DoAction();
    const bool hasPushEnded = _push.Update(*_owner, frameCount);
    // Strike runs before the test for the end, so a hit due in the push's last frame still lands.
    const bool hasSlashEnded = Strike(frameCount, true);
    if (hasPushEnded || (hasSlashEnded && !_push.IsPending()))
        End();
}

void SlingAction::Slash::Activate(Ref<ActorBase> target) {
    StandingSlash::Activate(target);
    if (!HasHits()) {
        Debug::Log("DamageInfo count zero.");
        End();
        return;
    }
    StartSlash(true);
    _push.Read(ExtendInfos());
    ShowMainMove();
}

void SlingAction::Slash::UpdateAction(int frameCount) {
    if (!IsDoing())
        return;
    _push.Update(*_owner, frameCount);
    // Strike lands the leftover hits in the frame in which the effect runs out, so the action ends
    // one update later at the earliest. While the push goes on, Strike is still called for the
    // hits that come due.
    if (!_follower->IsActive() && !_push.IsPending())
        End();
    else
        Strike(frameCount, !_push.HasStartedBefore(frameCount));
}

}
