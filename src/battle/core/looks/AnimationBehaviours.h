#pragma once

#include "engine/animation/AnimationController.h"
#include "engine/animation/StateBehaviour.h"

// What accompanies the states of an actor's model.
namespace Battle {

class AnimationController;

// One that reports to the actor. The models of minions have nobody to report to.
class ActorStateBehaviour : public Engine::StateBehaviour {
public:
    Engine::Ref<AnimationController> Controller;
};

// Reports the end of its state: after StartTime seconds or, with 0, when the state is left.
class CheckAnimationFinish final : public ActorStateBehaviour {
public:
    float StartTime = 0;

protected:
    void Entered(Engine::Animator& animator) override;
    void Updated(Engine::Animator& animator, float seconds) override;
    void Left(Engine::Animator& animator) override;

private:
    void Report(bool finished);

    float _passedTime = 0;
    bool _finished = false;
};

// No hit interrupts its state.
class IgnoreHitAnimation final : public ActorStateBehaviour {
protected:
    void Entered(Engine::Animator& animator) override;
    void Left(Engine::Animator& animator) override;
};

// A summoner that stays in its state fidgets after some whole seconds, from BeginTime to before EndTime.
class RandomIdleAnimation final : public ActorStateBehaviour {
public:
    int BeginTime = 0;
    int EndTime = 0;
    std::vector<std::string> AnimationIds;

protected:
    void Entered(Engine::Animator& animator) override;
    void Left(Engine::Animator& animator) override;

private:
    Engine::Routine Fidget(float delay, std::string state);
};

// Sets parameters when its state is entered.
class AnimationParameterController final : public Engine::StateBehaviour {
public:
    struct ParamInfo {
        std::string Key;
        Engine::AnimationController::ParameterKind Type = Engine::AnimationController::ParameterKind::Bool;
        bool BoolValue = false;
        float FloatValue = 0;
        int IntegerValue = 0;
    };

    std::vector<ParamInfo> Params;

protected:
    void Entered(Engine::Animator& animator) override;
};

}
