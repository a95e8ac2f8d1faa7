/*
 * Drives a single beam through a small state machine: activation stores the target and arms the
 * beam, the do-action frame fires it, and the end of the follower ends the action. The combo's
 * version with a line puts a waiting state in front, which its own UpdateAction leaves at the
 * lock-on frame. Hits go by their frames, and those left over are applied when the beam is out.
 */
#include "battle/actions/lasers/AimedLasers.h"

#include "engine/math/Vectors.h"
#include "engine/scene/Time.h"
#include "staticdata/records/battle/ActorInfo.h"

namespace Actions {

template <class Base>
void AimedLaser<Base>::MakeParts() {
    _follower.emplace(this->_owner, ObjectOf(this->_owner), _laserInfo, this->RotateTime());
    _follower->OnEffectAttach = [this] { this->DoNoHitShakeIfAvailable(); };
}

template <class Base>
void AimedLaser<Base>::InitLockOnTargets(const std::optional<ActionExtendInfo>& lockOn) {
    _lockOnTarget = lockOn ? lockOn->Target : nullptr;
    // Without a target this is 0, so that a wait for the lock-on frame is over from frame 0 on.
    _lockOnFrame = _lockOnTarget ? lockOn->Frame : 0;
    _currentState = State::Wait_Active;
    HideBeamAtBarrier();
}

// There is one hider, so the last record counts.
template <class Base>
void AimedLaser<Base>::HideBeamAtBarrier() {
    for (const ActionDamageInfo& hit : this->DamageInfos())
        if (const Ref<Actor> met = hit.Target ? hit.Target->AsActor() : nullptr;
            met && met->ActorInfo().HasBarrier)
            _hider.Active(this->_owner, met, glm::vec3(0));
}

template <class Base>
void AimedLaser<Base>::UpdateAction(int frameCount) {
    if (!this->IsDoing())
        return;
    _hider.Update();
    // A frame that has passed still fires. With a do-action frame of 10 and a lock-on at 12,
    // LockOnLaser arms at the end of frame 12 and fires at 13.
    if (_currentState == State::Wait_Active && frameCount >= this->_doActionFrame)
        DoAction();
    // Asked in every state, so a hit that is due before the beam is out does not wait for it.
    this->ApplyHits(Due::OnFrame, frameCount, HarmfulHits);
    if (_currentState != State::Active)
        return;
    _follower->Update(Engine::Time::FixedStep());
    if (!_follower->IsActive())
        OnFinish();
}

template <class Base>
void AimedLaser<Base>::DoAction() {
    _currentState = State::Active;
    _follower->SetTarget(ObjectOf(_lockOnTarget));
    // Called without a target too, since only the end of the follower finishes the action.
    _follower->Follow(Engine::Up, this->IsStrongAction(), static_cast<bool>(_lockOnTarget));
    if (!_lockOnTarget)
        return;
    this->TurnTo(_lockOnTarget);
    this->ShowMainMove();
}

template <class Base>
void AimedLaser<Base>::OnFinish() {
    this->ApplyRestOfHits(HarmfulHits);
    this->End();
}

template <class Base>
void AimedLaser<Base>::StopMovers() {
    _follower->ForceEnd();
    _hider.Stop();
}

template class AimedLaser<ForceLockOnComboAction>;
template class AimedLaser<BaseSlingAction>;

// NearLaser

void ComboAction::NearLaser::Activate(Ref<Actor> activator) {
    AimedLaser::Activate(activator);
    InitDoActionFrame();
    InitLockOnTargets(FindExtend(Markers::LockOnIndex));
}

// The combo's LockOnLaser

void ComboAction::LockOnLaser::MakeParts() {
    AimedLaser::MakeParts();
    _renderer.Init(ObjectOf(_owner));
}

void ComboAction::LockOnLaser::Activate(Ref<Actor> activator) {
    AimedLaser::Activate(activator);
    InitDoActionFrame();
    InitLockOnTargets(FindExtend(Markers::LockOnIndex));
    // Replaces the Wait_Active that InitLockOnTargets has just set, so it has to come after that
    // call.
    _currentState = State::Wait_For_Hit;
    if (!_forceLockOnTarget)
        _renderer.Active(_owner, activator);
}

void ComboAction::LockOnLaser::UpdateAction(int frameCount) {
    _renderer.Update();
    AimedLaser::UpdateAction(frameCount);
    // After the step above, so that it never locks on and fires in one frame.
    if (_currentState == State::Wait_For_Hit && frameCount >= _lockOnFrame) {
        _currentState = State::Wait_Active;
        _renderer.SetTarget(_lockOnTarget);
    }
}

void ComboAction::LockOnLaser::DoAction() {
    AimedLaser::DoAction();
    _renderer.Stop(_laserInfo->StartTime);
}

void ComboAction::LockOnLaser::StopMovers() {
    AimedLaser::StopMovers();
    _renderer.Stop();
}

// The sling's LockOnLaser

void SlingAction::LockOnLaser::Activate(Ref<ActorBase> target) {
    AimedLaser::Activate(target);
    const auto marker = FindExtend(Markers::DoActionIndex);
    // A marker counts only if it names a target. Otherwise the frame is 0, and the beam fires at
    // the first update.
    _doActionFrame = marker && marker->Target ? marker->Frame : 0;
    InitLockOnTargets(ExtendInfos().empty() ? std::nullopt : std::optional(ExtendInfos().front()));
}

void SlingAction::LockOnLaser::TurnStart(bool isActiveTeam, bool isActiveTurn) {
    AimedLaser::TurnStart(isActiveTeam, isActiveTurn);
    // UpdateAction neither fires nor steps the beam in this state, so it takes another activation
    // to get it going.
    _currentState = State::Ready;
}

}
