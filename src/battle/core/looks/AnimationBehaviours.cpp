/*
 * Lets the states of an animator act on the battle as they are entered, updated and left. Most of
 * these behaviours report to the Controller that AnimationController::SetCurrentAnimator gives
 * them, and do nothing towards it while it is null. AnimationParameterController needs none, for
 * it writes straight to the animator.
 */
#include "battle/core/looks/AnimationBehaviours.h"

#include "battle/core/looks/AnimationController.h"
#include "engine/animation/Animator.h"
#include "engine/math/Random.h"
#include "engine/reflect/Describe.h"

DESCRIBE_COMPONENT(Battle::CheckAnimationFinish, (Engine::StateBehaviour), (StartTime), ())
DESCRIBE_COMPONENT(Battle::IgnoreHitAnimation, (Engine::StateBehaviour), (), ())
DESCRIBE_COMPONENT(Battle::RandomIdleAnimation, (Engine::StateBehaviour), (BeginTime, EndTime, AnimationIds),
                   ())
DESCRIBE_RECORD(Battle::AnimationParameterController::ParamInfo, (),
                (Key, Type, BoolValue, FloatValue, IntegerValue))
DESCRIBE_COMPONENT(Battle::AnimationParameterController, (Engine::StateBehaviour), (Params), ())

namespace Battle {

using Engine::Animator;

void CheckAnimationFinish::Report(bool finished) {
    _finished = finished;
    if (Controller)
        Controller->CurrentAnimationFinish(finished);
}

void CheckAnimationFinish::Entered(Animator& animator) {
    _passedTime = 0;
    // Clears the controller's flag as well, so that an earlier finish that nobody has waited for
    // does not count for this state.
    Report(false);
}

void CheckAnimationFinish::Updated(Animator& animator, float seconds) {
    _passedTime += seconds;
    // With StartTime 1.5 and steps of 0.5 seconds, the third update reports; _finished keeps later
    // ones silent.
    if (StartTime != 0 && !_finished && _passedTime >= StartTime)
        Report(true);
}

void CheckAnimationFinish::Left(Animator& animator) {
    // A state that is left before its StartTime reports here, or a routine waiting for it would
    // run into its time limit.
    if (!_finished)
        Report(true);
}

void IgnoreHitAnimation::Entered(Animator& animator) {
    if (Controller)
        Controller->OnIgnoreHitAni(true);
}

void IgnoreHitAnimation::Left(Animator& animator) {
    if (Controller)
        Controller->OnIgnoreHitAni(false);
}

void RandomIdleAnimation::Entered(Animator& animator) {
    if (!Controller || AnimationIds.empty())
        return;
    const auto delay = static_cast<float>(Engine::Random::Int(BeginTime, EndTime));
    const std::string& state = Engine::Random::Pick(AnimationIds);
    // On its own clock: a battle that catches up would fidget at every step, and wait for it.
    StartRoutine(Fidget(delay, state));
}

// The state name is taken by value: the routine outlives the call that started it, and a reference
// might not.
Engine::Routine RandomIdleAnimation::Fidget(float delay, std::string state) {
    co_yield Engine::Seconds{delay};
    if (Controller)
        Controller->RandomIdleAnimation(state);
}

// Drops a fidget that is still waiting, which would otherwise fade a summoner out of whatever
// state came next.
void RandomIdleAnimation::Left(Animator& animator) {
    StopRoutines();
}

void AnimationParameterController::Entered(Animator& animator) {
    using Kind = Engine::AnimationController::ParameterKind;
    // A parameter of any other kind is passed over.
    for (const ParamInfo& param : Params)
        if (param.Type == Kind::Float)
            animator.SetFloat(param.Key, param.FloatValue);
        else if (param.Type == Kind::Int)
            animator.SetInt(param.Key, param.IntegerValue);
        else if (param.Type == Kind::Bool)
            animator.SetBool(param.Key, param.BoolValue);
}

}
