/*
 * Moves a monster from victim to victim along states built from the script, while the hits are
 * shown by frame. DirectingMoveProcess hands the states to the mover and keeps the frame at which
 * the last one ends; the monster counts as hopping for as long as that frame is set. The resting
 * chain starts at its do-action frame and ends with its effect, while the sling's starts on
 * activation and waits for both the effect and the way back.
 */
#include "battle/actions/melee/ChainSlash.h"

#include "battle/core/looks/AnimationController.h"
#include "battle/core/movers/MoveDirectors.h"
#include "battle/core/world/Tables.h"

namespace Actions {

template <class Base>
bool ChainSlashing<Base>::DirectingMoveProcess() {
    const Data::Action::DistanceHitInfo& hit = *this->_hitInfo;
    const auto states = Battle::Movers::ChainSlashDirector::CreateMoveStates(
        *this->_owner, hit.MovingTime, hit.StartTime, _offset, this->DamageInfos(), this->ExtendInfos(),
        hit.ReturnInfo());
    // Cleared before the early return, so that a script without hops does not inherit the end
    // frame of an earlier activation.
    _moveEndFrame.reset();
    if (states.empty())
        return false;
    _moveEndFrame = states.back().EndFrame;
    this->ShowBodyEffect();
    // The end frame is set by now, so the action keeps its timing even if there is no mover to
    // play the states.
    if (const auto mover = this->_owner->DirectingMoveController())
        mover->MoveSequence(states, {this, &ChainSlashing::OnMoveProcessBegin},
                            {this, &ChainSlashing::OnMoveProcessEnd});
    return true;
}

template <class Base>
void ChainSlashing<Base>::OnMoveProcessBegin() {
    if (const auto animation = this->_owner->Animation())
        animation->Shot();
}

template <class Base>
bool ChainSlashing<Base>::ComesBack(int frameCount) {
    if (!_moveEndFrame || frameCount < *_moveEndFrame)
        return false;
    // Forgetting the frame limits this to a single true: with an end at 50, frame 50 gives true
    // and 51 false. Had 50 been skipped, 51 would give true.
    _moveEndFrame.reset();
    return true;
}

template <class Base>
void ChainSlashing<Base>::StopMovers() {
    Slashing<Base>::StopMovers();
    _moveEndFrame.reset();
}

// Of a monster at rest

template <class Base>
void RestingChainSlash<Base>::ReadScript() {
    this->InitDoActionFrame();
    this->_push.Read(this->ExtendInfos());
}

template <class Base>
void RestingChainSlash<Base>::UpdateAction(int frameCount) {
    if (!this->IsDoing())
        return;
    this->_push.Update(*this->_owner, frameCount);
    if (this->BeginsMainMove(frameCount)) {
        this->StartSlash(this->HasHits());
        this->DirectingMoveProcess();
    }
    Strike(frameCount, !this->_push.HasStartedBefore(frameCount));
    // ComesBack stands first because it also clears the end frame. Behind the distance check, a
    // record with distance 0 would leave the monster hopping.
    if (this->ComesBack(frameCount) && this->_hitInfo->ReturnInfo().Distance != 0)
        this->StopActionAnimation(false);

    // Kept for later instead of ending here, so that a slash without hits still gets its shake in
    // the frame that ends it.
    const bool hasSlashEnded = this->UpdateSlash();
    const bool hasMissed = !this->HasHits() && !this->_follower->IsActive();
    if (hasMissed)
        this->DoHitCameraShake(nullptr);
    if (hasSlashEnded || hasMissed)
        this->End();
}

template class ChainSlashing<BaseComboAction>;
template class ChainSlashing<BaseSlingAction>;
template class ChainSlashing<BaseAutoAction>;
template class RestingChainSlash<BaseComboAction>;
template class RestingChainSlash<BaseAutoAction>;

// Combo

void ComboAction::ChainSlash::Activate(Ref<Actor> activator) {
    RestingChainSlash::Activate(activator);
    ReadScript();
}

void ComboAction::ChainSlash::Strike(int frameCount, bool shakes) {
    AimAtNextVictim();
    if (const Ref<ActorBase> victim = ShowDueHit(frameCount, shakes))
        TurnTo(victim);
}

// Sling

void SlingAction::ChainSlash::Activate(Ref<ActorBase> target) {
    ChainSlashing::Activate(target);
    // Set before StartSlash, so that an effect which attaches at once already finds it.
    _follower->OnEffectAttach = [this] { OnEffectAttach(); };
    StartSlash(true);
    _hasHops = DirectingMoveProcess();
    if (_hasHops)
        PlayActionAnimation();
}

void SlingAction::ChainSlash::OnEffectAttach() {
    // Without hits the action ends as soon as the effect attaches; with hits, UpdateAction decides
    // when.
    if (HasHits())
        return;
    DoHitCameraShake(nullptr);
    End();
}

void SlingAction::ChainSlash::UpdateAction(int frameCount) {
    if (!IsDoing())
        return;
    // Looks at the state that the last frame left: if the effect is out and the monster is back at
    // frame 50, the action ends at 51.
    if (!_follower->IsActive() && !IsHopping()) {
        if (!_hasHops) // there was no way back to wait for, which comes after the last hit
            ApplyRestOfHits(HarmfulHitsQuietly);
        End();
        return;
    }
    AimAtNextVictim();
    if (const Ref<ActorBase> victim = ShowDueHit(frameCount, true))
        TurnTo(victim);
    // Called only to clear the end frame. Without it IsHopping would stay true and the check above
    // would not end the action.
    ComesBack(frameCount);
    UpdateSlash();
}

}
