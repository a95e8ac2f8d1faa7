#pragma once

#include "engine/animation/AnimatedComponent.h"
#include "engine/animation/AnimationController.h"
#include "engine/animation/ClipPlayback.h"

#include <memory>
#include <vector>

namespace Engine {

class StateBehaviour;

// Plays the states of a controller on its object. Whenever it is shown or enabled it begins, in that frame,
// with the first state, unless another one was asked for. A name that the controller does not have is logged
// once and changes nothing.
class Animator : public AnimatedComponent {
public:
    Animator();
    ~Animator() override;

    const std::shared_ptr<const AnimationController>& Controller() const { return _controller; }
    void SetController(std::shared_ptr<const AnimationController> controller);

    // From its start, also when it is the present one.
    void Play(AnimationName state);
    void PlayState(std::string state) { Play(state); } // for clips and widgets
    void CrossFade(AnimationName state, float seconds);
    void Replay();
    const std::string& State() const;                      // empty before the first
    bool HasEnded() const { return _playback.HasEnded(); } // the present state has run through once

    void SetBool(AnimationName parameter, bool value);
    void SetInt(AnimationName parameter, int value);
    void SetFloat(AnimationName parameter, float value);
    void SetTrigger(AnimationName parameter);
    bool GetBool(AnimationName parameter) const { return GetFloat(parameter) != 0; }
    int GetInt(AnimationName parameter) const { return static_cast<int>(GetFloat(parameter)); }
    float GetFloat(AnimationName parameter) const; // 0 when there is none

    float Speed() const { return _speed; }
    void SetSpeed(float speed) { _speed = speed; }
    // Stands still until it is resumed or plays a state.
    void Stop() { _stopped = true; }
    void Resume() { _stopped = false; }

    // Shows the pose of this moment now, not only with the next frame.
    void Evaluate();
    // Everything as it was before the first animation, and the first state begins anew.
    void ShowFirstPose();

protected:
    void Animate(float seconds) override;
    void Hidden() override;

private:
    DESCRIBED_FIELDS(Animator)

    struct Parameter {
        int Hash;
        float Value;
    };
    Parameter* FindParameter(AnimationName name, bool logsMissing);
    void Set(AnimationName parameter, float value);
    void Enter(const AnimationController::State& state, float fade);
    void EnterFirst();
    bool Takes(const AnimationController::Transition& transition);
    void FollowTransitions();

    std::shared_ptr<const AnimationController> _controller;
    float _speed = 1;

    ClipPlayback _playback;
    const AnimationController::State* _state = nullptr;
    std::vector<Parameter> _parameters;
    std::vector<Ref<StateBehaviour>> _behaviours; // of the present state
    bool _stopped = false;
    bool _startsAnew = true;
    uint64_t _enteredInFrame = 0;
};

}
