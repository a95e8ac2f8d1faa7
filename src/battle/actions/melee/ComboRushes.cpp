/*
 * Runs the dashes of combo actions by frame: activation reads the script, the do-action frame
 * starts the dash, and each step of it shows the hits that are due, applies the extend records and
 * checks for the end. Rushes at one target add a line that can be switched on at activation and is
 * given the target at the lock-on frame. A near rush puts it out at the start frame, a lock-on
 * rush when a hit lands.
 */
#include "battle/actions/melee/ComboRushes.h"

#include "battle/core/world/Tables.h"
#include "foundation/core/Debug.h"

namespace Actions::ComboAction {

template <class Base>
void ComboRush<Base>::Activate(Ref<Actor> activator) {
    Base::Activate(activator);
    this->InitDoActionFrame();
}

template <class Base>
void ComboRush<Base>::UpdateAction(int frameCount) {
    if (this->IsDoing() && this->BeginsMainMove(frameCount))
        DoAction();
    // IsDoing is asked again, so that no step follows a DoAction that has ended the action.
    if (this->IsDoing() && this->HasMainMoveBegun())
        UpdateDash(frameCount);
}

template <class Base>
void ComboRush<Base>::UpdateDash(int frameCount) {
    this->ShowDueHit(frameCount);
    this->ApplyExtendInfo(frameCount);
    // Comes after the hits and records, so that those due on the end frame still count. An end
    // frame that has passed before the dash, say 20 with a start at 25, ends it on its first step.
    if (frameCount >= this->_endFrame)
        this->End();
}

template <class Base>
void ComboRush<Base>::ShowHit(const ActionDamageInfo& hit, int) {
    this->ShowImpact(*hit.Target); // first, as a minion may be gone with the hit
    this->ApplyHit(hit, HarmfulHits);
}

template class ComboRush<BaseComboAction>;
template class ComboRush<ForceLockOnComboAction>;

// Rush

void Rush::Activate(Ref<Actor> activator) {
    ComboRush::Activate(activator);
    ReadScript(1);
    if (!ExtendInfos().empty())
        TurnTo(FirstExtendTarget());
}

void Rush::ShowHit(const ActionDamageInfo& hit, int frameCount) {
    // Sealed before the hit is applied, since the target may be gone afterwards.
    Seal(*hit.Target);
    ComboRush::ShowHit(hit, frameCount);
}

// TargetedRush

void TargetedRush::MakeParts() {
    _renderer.Init(ObjectOf(_owner));
}

void TargetedRush::Activate(Ref<Actor> activator) {
    ComboRush::Activate(activator);
    InitTarget();
}

void TargetedRush::InitTarget() {
    const std::vector<ActionExtendInfo>& records = ExtendInfos();
    _rushTarget = FirstExtendTarget();
    // Both frames need the first record to name a target. Records at frames 5 and 20 give a
    // lock-on at 5 and a start at 20; a single record leaves the start at 0.
    _lockOnFrame = _rushTarget ? records[0].Frame : 0;
    _rushStartFrame = _rushTarget && records.size() > 1 ? records[1].Frame : 0;
    if (!_rushTarget && !records.empty())
        Debug::LogErrorFormat("{} target not found!", _name);
}

void TargetedRush::DoAction() {
    // Without a target only the turn is left out, and the dash starts all the same.
    if (_rushTarget)
        TurnTo(_rushTarget);
    StartDash();
}

void TargetedRush::UpdateLine(int frameCount) {
    _renderer.Update();
    // Matched exactly, so that the line is given its target once and not again on each later
    // frame.
    if (frameCount == _lockOnFrame)
        _renderer.SetTarget(_rushTarget);
}

void TargetedRush::StopMovers() {
    ComboRush::StopMovers();
    _renderer.Stop();
}

// NearRush

void NearRush::Activate(Ref<Actor> activator) {
    TargetedRush::Activate(activator);
    ReadScript(1);
    if (_forceLockOnTarget)
        _renderer.Active(_owner, _forceLockOnTarget);
}

void NearRush::UpdateDash(int frameCount) {
    UpdateLine(frameCount);
    // Comes after UpdateLine, so that the stop has the last word when lock-on and start share a
    // frame.
    if (frameCount == _rushStartFrame)
        _renderer.Stop();
    TargetedRush::UpdateDash(frameCount);
}

// NearPenetrateRush

const Data::VAHeader& NearPenetrateRush::ImpactEffect() const {
    const auto& splash = _rushInfo.SplashInfo();
    return IsStrongAction() ? splash.StrongEffectPath : splash.EffectPath;
}

// LockOnRush

void LockOnRush::Activate(Ref<Actor> activator) {
    TargetedRush::Activate(activator);
    ReadScript(2); // the lock-on and the start of the dash
    if (!_forceLockOnTarget)
        _renderer.Active(_owner, activator);
}

void LockOnRush::UpdateAction(int frameCount) {
    // Stepped here and not in UpdateDash, so that the line already moves while the rush waits for
    // its do-action frame.
    if (IsDoing())
        UpdateLine(frameCount);
    TargetedRush::UpdateAction(frameCount);
}

void LockOnRush::ShowHit(const ActionDamageInfo& hit, int frameCount) {
    _renderer.Stop();
    TargetedRush::ShowHit(hit, frameCount);
}

}
