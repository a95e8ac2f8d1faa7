/*
 * Turns battle moments into states and parameters of the animator of the model that is shown.
 * SetCurrentAnimator has to come first: it finds the actor, decides between monster and summoner,
 * and hooks up the model's behaviours. Those report back through CurrentAnimationFinish and
 * OnIgnoreHitAni, which WaitForFinish and Hit then read. Play and CrossFade are the gates for
 * states: after StageEnd they refuse, while parameters can still be set.
 */
#include "battle/core/looks/AnimationController.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/looks/AnimationBehaviours.h"
#include "battle/core/looks/AnimationHash.h"
#include "battle/core/world/Tables.h"
#include "engine/animation/Animator.h"
#include "engine/scene/Time.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/core/Debug.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/actions/AutoActionInfo.h"
#include "staticdata/records/battle/actions/ComboActionInfo.h"
#include "staticdata/records/battle/actions/SlingActionInfo.h"

namespace Battle {

using Engine::Ref;
using Engine::Routine;
namespace Hash = AnimationHash;

namespace {

constexpr float longestWait = 5;
constexpr float skippingTimeScale = 10;

// An id that the table does not have counts as an action that does not loop.
template <class Table>
bool IsLoopAnimation(const Table& actions, int id) {
    return actions.Exist(id) && actions[id]->ClientInfo().IsLoopAnimation;
}

}

void AnimationController::SetCurrentAnimator(Ref<Engine::Animator> animator) {
    _anim = animator;
    if (!_anim)
        return;
    const Engine::SceneObject& model = _anim->Owner();
    _owner = model.GetFromParents<Actor>();
    _isSummoner = _owner && _owner->IsSummoner();
    // The model itself says at which speed its shot counts as over; SetMoveSpeed compares with
    // this.
    if (!_isSummoner)
        _shotEndSpeed = _anim->GetFloat(Hash::ShotEndSpeed);
    // From here on the states of this model report to this controller, which is how a wait learns
    // that an animation has finished.
    for (const auto& behaviour : model.GetAllFromChildren<ActorStateBehaviour>())
        behaviour->Controller = this;
    SetSpeed(1);
    Play(Hash::Idle);
}

// False without an animator too, so the methods that ask this may use _anim and _owner directly.
bool AnimationController::IsMonster() const {
    return _anim && !_isSummoner;
}

void AnimationController::Release() {
    if (!IsMonster())
        return;
    // Must come before _anim is cleared, since SetBool does nothing without an animator.
    SetBool(Hash::Pressed, false);
    _anim = nullptr;
    _owner = nullptr;
}

void AnimationController::SetSpeed(float speed) {
    if (_anim)
        _anim->SetSpeed(speed);
}

// A skill or a strike may still be on its way when the result comes: it must not raise who has lost.
void AnimationController::Play(Name state) {
    if (_anim && !_isStageEnd)
        _anim->Play(state);
}

void AnimationController::CrossFade(Name state, float seconds) {
    if (_anim && !_isStageEnd)
        _anim->CrossFade(state, seconds);
}

void AnimationController::SetBool(Name parameter, bool value) {
    if (_anim)
        _anim->SetBool(parameter, value);
}

// Roles

void AnimationController::ChangeRole(Name parameter, Name state, bool force) {
    // A summoner takes no part in the roles: any change of role just fades it to idle.
    if (_isSummoner)
        return CrossFade(Hash::Idle);
    SetBool(parameter, true);
    if (force)
        CrossFade(state);
}

void AnimationController::ChangeDefence(bool force) {
    ChangeRole(Hash::ChangeDefence, Hash::Idle_Start, force);
}

void AnimationController::ChangeComboAction(bool force) {
    ChangeRole(Hash::ChangeComboAction, Hash::ComboAction_Start, force);
}

void AnimationController::ActiveChange(bool force) {
    if (IsMonster())
        ChangeRole(Hash::ChangeActive, Hash::Attack_Idle_Start, force);
}

// A monster's shot

void AnimationController::Press() {
    if (IsMonster())
        SetBool(Hash::Pressed, true);
}

void AnimationController::Jump() {
    if (IsMonster())
        Play(Hash::Jump);
}

void AnimationController::SetShotReady(bool ready) {
    // The animator hears only of changes, so this may be called again and again with the same
    // value.
    if (IsMonster() && std::exchange(_isShotReady, ready) != ready)
        SetBool(Hash::ShotReady, ready);
}

void AnimationController::Shot_Set() {
    if (IsMonster())
        Play(Hash::Shot_Set);
}

void AnimationController::Shot() {
    if (!IsMonster())
        return;
    Play(Hash::Shot);
    // Arms the end of the shot again, which SetMoveSpeed plays once.
    _isShotEnd = false;
}

void AnimationController::SetMoveSpeed(float rate) {
    // Infinity or NaN must not reach the cast to int below, where the result would be undefined.
    if (!IsMonster() || !std::isfinite(rate))
        return;
    // Whole tenths keep small changes from the animator: 0.57 and 0.52 both give 5, so the second
    // sends nothing. Full speed is 10.
    const int tenths = static_cast<int>(rate * 10);
    if (std::exchange(_speedRate, tenths) != tenths)
        _anim->SetFloat(Hash::MoveSpeed, static_cast<float>(tenths));
    // Played once for each Shot, when the rate first falls to the limit; later calls find
    // _isShotEnd set.
    if (rate <= _shotEndSpeed && !std::exchange(_isShotEnd, true))
        Play(Hash::ShotEnd);
}

// A monster's actions

void AnimationController::StartComboState(bool loops) {
    SetBool(Hash::ActiveComboAction, true);
    Play(Hash::ActiveComboAction);
    SetBool(Hash::ComboActionLoop, loops);
}

void AnimationController::StopAction(Name loopParameter, bool hasExitTime, float fade) {
    if (!IsMonster())
        return;
    // With an exit time, ending the loop is all that happens here, and the animator leaves the
    // state by itself. Without one, the model is faded to idle at once.
    SetBool(loopParameter, false);
    if (!hasExitTime)
        CrossFade(Hash::Idle, fade);
}

void AnimationController::ActiveComboAction() {
    if (IsMonster())
        StartComboState(IsLoopAnimation(Tables().ComboActionInfos(), _owner->ActorInfo().ComboActionInfoId));
}

void AnimationController::StopComboAction(bool hasExitTime) {
    StopAction(Hash::ComboActionLoop, hasExitTime);
}

void AnimationController::ActiveSlingAction() {
    if (!IsMonster())
        return;
    SetSpeed(1);
    Play(Hash::ActiveSlingAction);
    SetBool(Hash::SlingActionLoop,
            IsLoopAnimation(Tables().SlingActionInfos(), _owner->ActorInfo().SlingActionInfoId));
}

void AnimationController::StopSlingAction(bool hasExitTime) {
    StopAction(Hash::SlingActionLoop, hasExitTime);
}

void AnimationController::ActiveAutoAction() {
    if (!IsMonster())
        return;
    SetSpeed(1);
    // Automatic actions borrow the combo state and its loop parameter, which is why StopAutoAction
    // clears ComboActionLoop.
    StartComboState(IsLoopAnimation(Tables().AutoActionInfos(), _owner->ActorInfo().AutoActionInfoId));
}

void AnimationController::StopAutoAction(bool hasExitTime) {
    StopAction(Hash::ComboActionLoop, hasExitTime, 0.2f);
}

void AnimationController::WinCeremony() {
    if (IsMonster())
        Foundation::CoroutineManager::StartCoroutine(JumpForJoy(this), false); // it has no end
}

Routine AnimationController::JumpForJoy(Ref<AnimationController> self) {
    co_yield Engine::Seconds{1};
    // Asked anew after each pause, as the controller may be gone or released by then. This is also
    // the only way out of the loop.
    while (self && self->_anim) {
        self->Play(Hash::Jump);
        co_yield Engine::Seconds{1};
    }
}

// Summoners

void AnimationController::PlayFromIdle(Name trigger, Name indexParameter, int index) {
    if (!_anim)
        return;
    // Back to idle first, so that the trigger is met from the same state whatever was playing
    // before.
    Play(Hash::Idle);
    _anim->SetTrigger(trigger);
    _anim->SetInt(indexParameter, index);
}

void AnimationController::NormalShot_Ready() {
    Play(Hash::NormalShot_Ready);
}

void AnimationController::Skill_Casting() {
    Play(Hash::Skill_Casting_Ready);
}

void AnimationController::Skill_Attack(int type) {
    PlayFromIdle(Hash::Skill_Attack, Hash::Skill_Attack_Index, type);
}

void AnimationController::Skill_DeadlySkillShotReady(int type) {
    PlayFromIdle(Hash::Skill_DeadlyShot, Hash::Skill_DeadlyShot_Index, type);
}

void AnimationController::ReceiveShotInfo() {
    SetBool(Hash::ReceiveShotInfo, true);
}

void AnimationController::Projectile() {
    Play(Hash::Projectile);
}

void AnimationController::Summon() {
    Play(Hash::Summon);
}

void AnimationController::ActiveSummonerAction() {
    SetSpeed(1);
    Play(Hash::SummonerAction);
}

void AnimationController::Emotion(int index) {
    PlayFromIdle(Hash::Emotion, Hash::EmotionIndex, index);
}

void AnimationController::CancelEmotion() {
    CrossFade(Hash::Idle, 0.3f);
}

void AnimationController::Summoner_Faint(bool isFaint) {
    // Play and CrossFade have this check themselves, but SetBool has not, and the parameter would
    // still change after the result.
    if (_isStageEnd)
        return;
    if (isFaint)
        CrossFade(Hash::Faint);
    // Recovery only clears the parameter; no fade is started for it here.
    SetBool(Hash::Faint, isFaint);
}

void AnimationController::RandomIdleAnimation(const std::string& stateName) {
    if (_isSummoner)
        CrossFade(stateName);
}

// Both

void AnimationController::Appear() {
    SetSpeed(1);
    Play(Hash::Appear);
}

void AnimationController::Hit() {
    // Successive hits alternate, beginning with Hit1. A hit that is ignored does not use up its
    // turn.
    if (_isHitPlayable)
        Play(std::exchange(_isPlayHit1, !_isPlayHit1) ? Hash::Hit1 : Hash::Hit2);
}

void AnimationController::StageEnd(bool isWon) {
    SetBool(isWon ? Hash::Win : Hash::Lose, true);
    CrossFade(isWon ? Hash::Win_Start : Hash::Lose_Start);
    // Set last, since CrossFade would refuse the closing state once this is true.
    _isStageEnd = true;
}

Routine AnimationController::WaitForFinish(Ref<AnimationController> self) {
    // At ten times the normal speed or more nothing is waited for, so that skipping ahead is not
    // held up.
    if (Engine::Time::Scale() >= skippingTimeScale) {
        Debug::Log("Pass replay");
        co_return;
    }
    // Taking the flag also clears it, so one finish ends one wait. If a finish is already there
    // when the wait begins, it ends at once. The reference is checked each frame because the
    // controller may disappear meanwhile.
    for (float waited = 0; self && !std::exchange(self->_isCurrentAnimationFinish, false);) {
        waited += Engine::Time::FrameSeconds();
        if (waited > longestWait)
            co_return;
        co_yield Engine::NextFrame{};
    }
}

}
