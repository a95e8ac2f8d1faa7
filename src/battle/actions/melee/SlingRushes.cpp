/*
 * Two rushes with one beginning: SlingRush passes over the first extend record, schedules the turn
 * and starts the dash. Rush dashes up to the end frame, then starts its splash and is over when
 * that is. PenetrateRush starts the splash with the dash and stops just after the end frame,
 * whatever the splash is doing. In both, the hits due in a frame are shown before its extend
 * record is applied.
 */
#include "battle/actions/melee/SlingRushes.h"

#include "battle/core/controllers/MoveController.h"
#include "engine/math/Rotation.h"
#include "engine/scene/Time.h"
#include "foundation/core/CoroutineManager.h"

namespace Actions::SlingAction {

using namespace Engine;

namespace {

constexpr float TurnDelay = 0.1f;

}

void SlingRush::MakeParts() {
    // A record without a splash has one that shows nothing and takes no time.
    _splash.emplace(_owner, ObjectOf(_owner),
                    std::make_shared<Data::Action::SplashInfo>(_rushInfo.SplashInfo()), 0.0f);
}

void SlingRush::Activate(Ref<ActorBase> target) {
    Rushing::Activate(target);
    ReadScript(1);
    if (!ExtendInfos().empty())
        Foundation::CoroutineManager::StartCoroutine(this, DelayRotate());
    StartDash();
}

void SlingRush::StopMovers() {
    Rushing::StopMovers();
    _splash->ForceEnd();
}

Routine SlingRush::DelayRotate() {
    co_yield Seconds{TurnDelay};
    // The wait gives the owner time to disappear, so it is checked again before the turn.
    if (_owner)
        TurnIntoDash();
}

void SlingRush::StartSplash() {
    _splash->Follow(ForwardOf(_owner->Team()), IsStrongAction());
}

// Rush

void Rush::Activate(Ref<ActorBase> target) {
    SlingRush::Activate(target);
    _isDashing = true;
}

void Rush::UpdateAction(int frameCount) {
    if (!IsDoing())
        return;
    ShowDueHit(frameCount);
    ApplyExtendInfo(frameCount);
    if (_isDashing) {
        // With an end frame of 30, frame 30 ends the dash and starts the splash, and the return
        // below leaves the splash's first update to frame 31.
        if (frameCount >= _endFrame)
            EndDash();
        return;
    }
    _splash->Update(Time::FixedStep());
    if (!_splash->IsActive())
        OnSplashFinish();
}

// The hits from the end frame on are those of the splash.
void Rush::ShowHit(const ActionDamageInfo& hit, int frameCount) {
    // The frame is compared here because _isDashing would not do: UpdateAction shows the hits
    // before it ends the dash, so the flag is still set in the end frame, whose hit already
    // belongs to the splash.
    if (hit.Target->AsActor() && !hit.Target->IsSummoner() && frameCount < _endFrame) {
        Seal(*hit.Target);
        ShowImpact(*hit.Target);
    }
    ApplyHit(hit, HarmfulHits);
}

void Rush::EndDash() {
    _isDashing = false;
    DetachTrail();
    StartSplash();
    _owner->StopSlingActionAnimation(false);
}

void Rush::OnSplashFinish() {
    // Hits whose frames have not come yet would be lost with the action, so they all land now.
    ApplyRestOfHits(HarmfulHitsQuietly);
    End();
}

// PenetrateRush

void PenetrateRush::Activate(Ref<ActorBase> target) {
    SlingRush::Activate(target);
    StartSplash();
}

void PenetrateRush::TurnIntoDash() {
    // A straight penetration faces the way the monster was last moving instead of its target.
    // Without a move controller it keeps the rotation it has.
    if (!_info.StraightPenetration)
        SlingRush::TurnIntoDash();
    else if (const auto move = _owner->MoveController())
        _owner->Rotate(LookRotation(move->PrevMoveDir()));
}

void PenetrateRush::UpdateAction(int frameCount) {
    if (!IsDoing())
        return;
    ShowDueHit(frameCount);
    _splash->Update(Time::FixedStep());
    ApplyExtendInfo(frameCount);
    // The trail goes one frame before the action: with an end frame of 30 it is detached at 30,
    // and the action ends at 31.
    if (frameCount == _endFrame) {
        DetachTrail();
    } else if (frameCount > _endFrame) {
        End();
        _owner->StopSlingActionAnimation(false);
    }
}

void PenetrateRush::ShowHit(const ActionDamageInfo& hit, int frameCount) {
    // Unlike Rush, this seals nobody, and summoners get the impact effect too.
    if (hit.Target->AsActor() && frameCount < _endFrame)
        ShowImpact(*hit.Target);
    ApplyHit(hit, HarmfulHits);
}

}
