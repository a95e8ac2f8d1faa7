#pragma once

#include "engine/base/Ref.h"
#include "engine/routine/Routine.h"

#include <string>

namespace Engine {
class Animator;
struct AnimationName;
}

namespace Battle {

class Actor;

// Tells the animator of an actor's model what happens to the actor: one operation for each moment of a
// battle. Without an animator they do nothing.
class AnimationController final : public Engine::Object {
public:
    // That of the model which is shown now.
    void SetCurrentAnimator(Engine::Ref<Engine::Animator> animator);
    void Release();
    void SetSpeed(float speed);

    // Its role. Without `force` the change waits until the model is idle.
    void ChangeDefence(bool force);
    void ChangeComboAction(bool force);
    void ActiveChange(bool force);

    // Monsters only.
    void Press();
    void Jump();
    void SetShotReady(bool ready);
    void Shot_Set();
    void Shot();
    void SetMoveSpeed(float rate); // 1 is its full speed
    void ActiveComboAction();
    void StopComboAction(bool hasExitTime);
    void ActiveSlingAction();
    void StopSlingAction(bool hasExitTime);
    void ActiveAutoAction();
    void StopAutoAction(bool hasExitTime);
    void WinCeremony();

    // Summoners.
    void NormalShot_Ready();
    void Skill_Casting();
    void Skill_Attack(int type);
    void Skill_DeadlySkillShotReady(int type);
    void ReceiveShotInfo();
    void Projectile();
    void Summon();
    void ActiveSummonerAction();
    void Emotion(int index);
    void CancelEmotion();
    void Summoner_Faint(bool isFaint);

    // Both.
    void Appear();
    void Hit();
    bool IsHitPlayable() const { return _isHitPlayable; }
    void StageEnd(bool isWon);

    // Until a state with a CheckAnimationFinish reports its end, for five seconds at most.
    Engine::Routine WaitUntilAnimationFinish() { return WaitForFinish(this); }

    // For the behaviours on the model's states.
    void RandomIdleAnimation(const std::string& stateName);
    void OnIgnoreHitAni(bool isIgnore) { _isHitPlayable = !isIgnore; }
    void CurrentAnimationFinish(bool isFinish) { _isCurrentAnimationFinish = isFinish; }

private:
    using Name = Engine::AnimationName;

    bool IsMonster() const;
    void Play(Name state);
    void CrossFade(Name state, float seconds = 0.1f);
    void SetBool(Name parameter, bool value);
    void ChangeRole(Name parameter, Name state, bool force);
    void PlayFromIdle(Name trigger, Name indexParameter, int index);
    void StartComboState(bool loops);
    void StopAction(Name loopParameter, bool hasExitTime, float fade = 0.1f);
    static Engine::Routine JumpForJoy(Engine::Ref<AnimationController> self);
    static Engine::Routine WaitForFinish(Engine::Ref<AnimationController> self);

    Engine::Ref<Actor> _owner;
    Engine::Ref<Engine::Animator> _anim;
    bool _isSummoner = false;
    int _speedRate = 10;
    float _shotEndSpeed = 0;
    bool _isShotEnd = false;
    bool _isStageEnd = false;
    bool _isPlayHit1 = true;
    bool _isShotReady = false;
    bool _isHitPlayable = true;
    bool _isCurrentAnimationFinish = false;
};

}
