/*
 * Takes one object through the states of a controller. Animate enters the first state if a fresh
 * start is due, moves the clip on, lets the state's behaviours act and then looks for a
 * transition. Changes to another state go through Enter, which hands the clip to the playback and
 * tells the old and new behaviours. Since clips and behaviours may themselves change the state,
 * the code compares it again before going on.
 */
#include "engine/animation/Animator.h"

#include "engine/animation/StateBehaviour.h"
#include "engine/base/Log.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Time.h"

#include <fmt/format.h>

#include <algorithm>

DESCRIBE_COMPONENT(Engine::StateBehaviour, (), (_states), (), PlainNames())
DESCRIBE_COMPONENT(Engine::Animator, (), (_controller, _speed),
                   (PlayState, Replay, Stop, Resume, ShowFirstPose), PlainNames())

namespace Engine {

Animator::Animator() : _playback(*this) {}
Animator::~Animator() = default;

// The moved values are put back first, while the old clip is still there; then the playback lets
// go of it. The state points into the old controller and the parameters are copied from it, so
// both are dropped. FindParameter fills the list again from the new one.
void Animator::SetController(std::shared_ptr<const AnimationController> controller) {
    _playback.Reset();
    _playback.Start(nullptr);
    _controller = std::move(controller);
    _parameters.clear();
    _state = nullptr;
    _startsAnew = true;
}

// States

void Animator::Play(AnimationName state) {
    CrossFade(state, 0);
}

void Animator::CrossFade(AnimationName name, float seconds) {
    if (_controller == nullptr)
        return;
    const AnimationController::State* state = _controller->Find(name);
    if (state == nullptr) {
        Log::WarnOnce(
            fmt::format("The animator of {} has no state \"{}\" ({})", Owner().Name(), name.Text, name.Hash));
        return;
    }
    Enter(*state, seconds);
}

void Animator::Replay() {
    if (_state != nullptr)
        Enter(*_state, 0);
}

const std::string& Animator::State() const {
    static const std::string none;
    return _state != nullptr ? _state->Name : none;
}

void Animator::Enter(const AnimationController::State& state, float fade) {
    const std::vector<Ref<StateBehaviour>> left = std::exchange(_behaviours, {});
    _state = &state;
    // Without this the next Animate would replace a state that was asked for by name with the
    // first one.
    _startsAnew = _stopped = false;
    _enteredInFrame = Time::FrameCount();
    // The pointer shares ownership of the whole controller while pointing at the clip inside it,
    // so the clip lives as long as the playback holds it.
    _playback.Start({_controller, &state.Clip}, fade);
    for (const auto& component : Owner().Components())
        if (auto* behaviour = dynamic_cast<StateBehaviour*>(component.get()))
            if (std::ranges::find(behaviour->States(), state.Name) != behaviour->States().end())
                _behaviours.emplace_back(behaviour);

    const std::vector<Ref<StateBehaviour>> entered = _behaviours; // they may change the state once more
    // By now State() already gives the new name, also to those that are being left.
    for (const Ref<StateBehaviour>& behaviour : left)
        if (behaviour)
            behaviour->Left(*this);
    // Once a callback has led to another state, the remaining behaviours are not told of this one.
    for (const Ref<StateBehaviour>& behaviour : entered)
        if (behaviour && _state == &state)
            behaviour->Entered(*this);
}

void Animator::EnterFirst() {
    if (_controller != nullptr && !_controller->States.empty())
        Enter(_controller->States.front(), 0);
}

void Animator::Hidden() {
    AnimatedComponent::Hidden();
    _startsAnew = true;
}

void Animator::Animate(float seconds) {
    if (_startsAnew)
        EnterFirst();
    if (_state == nullptr || _stopped)
        return;
    // The factors multiply: a speed of 2, a state's speed of 0.5 and a parameter of 5 turn 0.1
    // seconds into 0.5. A parameter that does not exist counts as 0 and holds the clip still.
    seconds *= _speed * _state->Speed * (_state->SpeedBy.empty() ? 1 : GetFloat(_state->SpeedBy));
    // A state entered in this frame shows its beginning before any time passes; calls at time 0
    // are still made.
    if (_enteredInFrame == Time::FrameCount())
        seconds = 0;
    // False means that another clip was started or the animator no longer runs, so nothing more is
    // done here.
    if (!_playback.Advance(seconds))
        return;
    const AnimationController::State* state = _state;
    // The state is compared first, because Updated may enter another one and so exchange the list
    // that is being walked.
    for (size_t i = 0; state == _state && i < _behaviours.size(); ++i)
        if (_behaviours[i])
            _behaviours[i]->Updated(*this, seconds);
    if (state == _state && !HasDeparted())
        FollowTransitions();
}

// Moves no time on, so showing the pose makes no calls and follows no transitions.
void Animator::Evaluate() {
    if (_startsAnew)
        EnterFirst();
    _playback.Show();
}

void Animator::ShowFirstPose() {
    _playback.Reset();
    _startsAnew = true;
}

// Parameters

Animator::Parameter* Animator::FindParameter(AnimationName name, bool logsMissing) {
    if (_controller == nullptr)
        return nullptr;
    // Filled on first use with the starting values. Pointers into the list hold until
    // SetController clears it.
    if (_parameters.empty())
        for (const AnimationController::Parameter& parameter : _controller->Parameters)
            _parameters.push_back({AnimationName::HashOf(parameter.Name), parameter.Value});
    const auto found = std::ranges::find(_parameters, name.Hash, &Parameter::Hash);
    if (found != _parameters.end())
        return &*found;
    if (logsMissing)
        Log::WarnOnce(fmt::format("The animator of {} has no parameter \"{}\" ({})", Owner().Name(),
                                  name.Text, name.Hash));
    return nullptr;
}

void Animator::Set(AnimationName name, float value) {
    if (Parameter* parameter = FindParameter(name, true))
        parameter->Value = value;
}
void Animator::SetBool(AnimationName parameter, bool value) {
    Set(parameter, value ? 1 : 0);
}
void Animator::SetInt(AnimationName parameter, int value) {
    Set(parameter, static_cast<float>(value));
}
void Animator::SetFloat(AnimationName parameter, float value) {
    Set(parameter, value);
}
void Animator::SetTrigger(AnimationName parameter) {
    Set(parameter, 1);
}

float Animator::GetFloat(AnimationName name) const {
    // The cast is there because the lookup may have to fill the list.
    const Parameter* parameter = const_cast<Animator*>(this)->FindParameter(name, false);
    return parameter != nullptr ? parameter->Value : 0;
}

// Without conditions a transition holds at once, or at the clip's end if AtEnd is set. An unknown
// parameter is 0, so IsOff holds for it.
bool Animator::Takes(const AnimationController::Transition& transition) {
    if (transition.AtEnd && !_playback.HasEnded())
        return false;
    return std::ranges::all_of(transition.When, [this](const AnimationController::Condition& condition) {
        using Test = enum AnimationController::Condition::Test;
        const float value = GetFloat(condition.Parameter);
        switch (condition.Test) {
        case Test::IsOn:
            return value != 0;
        case Test::IsOff:
            return value == 0;
        case Test::Is:
            return value == condition.Value;
        case Test::Above:
            return value > condition.Value;
        default:
            return value < condition.Value;
        }
    });
}

void Animator::FollowTransitions() {
    const auto follow = [this](const AnimationController::Transition& transition) {
        const AnimationController::State* target = _controller->Find(transition.To);
        if (target == nullptr || !Takes(transition))
            return false;
        // Triggers are used up only when the whole transition is taken, and before Enter, so that
        // one set by a behaviour on entering is not wiped out.
        for (const AnimationController::Condition& condition : transition.When)
            for (const AnimationController::Parameter& parameter : _controller->Parameters)
                if (parameter.Name == condition.Parameter &&
                    parameter.Kind == AnimationController::ParameterKind::Trigger)
                    Set(parameter.Name, 0);
        Enter(*target, transition.Fade);
        return true;
    };
    // These go before the state's own. The present state is no target here, or it would begin
    // again at each call for as long as the conditions hold. At most one transition is taken per
    // call.
    for (const auto& transition : _controller->FromAnywhere)
        if (_state->Name != transition.To && follow(transition))
            return;
    for (const auto& transition : _state->Leaves)
        if (follow(transition))
            return;
}

}
