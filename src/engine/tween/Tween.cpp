/*
 * Runs tweens from one shared list that StepAll walks. Make wraps a motion, or nothing for a
 * sequence, in a Run and lists it; the handle merely shares that Run. StepAll adds the frame's
 * time to the Run and hands the sum to GoTo, which begins it, shows its passes and tells the
 * listeners. A sequence hands its own time on to its parts through ShowParts, and StepAll passes
 * those parts over. Callbacks can stop or restart a tween in the middle of a step, so the code
 * watches _ended and _era around them.
 */
#include "engine/tween/Tween.h"

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/Signal.h"
#include "engine/routine/Routine.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/tween/Motions.h"

#include <algorithm>

namespace Engine {
namespace {

// A tween of exactly so many frames must not take one more through rounding.
constexpr double Rounding = 1e-5;

// Whatever run throws goes to the log and becomes false, so one failing callback does not keep
// StepAll from the other tweens.
template <class F>
bool Try(const char* what, F run) {
    try {
        run();
        return true;
    } catch (...) {
        Log::CurrentException(what);
        return false;
    }
}

}

// One tween: a motion, or a sequence whose parts are tweens and calls.
class Tween::Run final : public RunningRoutine {
public:
    struct Part {
        double Start;
        std::shared_ptr<Run> Inner; // or
        Action<> Call;
        bool Called = false;
    };

    // The list shares ownership, so a tween whose handle was dropped goes on until StepAll finds
    // it ended.
    static inline std::vector<std::shared_ptr<Run>> All;

    std::unique_ptr<Engine::Motion> Motion;
    std::vector<Part> Parts; // in the order of their starts
    // Where the latest addition begins, and so where Join puts the next tween. Wait and Call set
    // it too.
    double LastStart = 0;
    double Length = 0; // of one pass
    double Delay = 0;
    int Passes = 1;
    bool Alternates = false;
    Engine::Ease Ease = Ease::OutQuad;
    Signal<> Starting, Updating, Ending, Stopping;

    bool IsInner = false; // a sequence drives it
    bool IsListed = false;
    bool IsPaused = false;
    bool InRealTime = false;
    // In this frame StepAll adds no time, so the first step shows the very start.
    uint64_t BeganInFrame = 0;
    double Now = 0;

    // The delay counts once, however many passes there are: a delay of 1 and three passes of 2
    // give 7. An endless tween counts as one pass.
    double WholeLength() const { return Delay + Length * std::max(Passes, 1); }

    // Forward to this time since its beginning, with all that is to be called on the way.
    void GoTo(double time) {
        time -= Delay;
        // Nothing begins during the delay, so the start value is read when the delay is over and
        // not when the tween is made.
        if (time < -Rounding || (Motion != nullptr && Motion->IsGone()) || !Begin())
            return;
        // One turn for each pass that this time reaches, so a long frame skips no calls. With a
        // length of 1, three passes and time 2.5, the first two turns show their full length and
        // the third shows 0.5.
        while (true) {
            const bool passEnds = time + Rounding >= Length * (_pass + 1);
            if (!Show(passEnds ? Length : std::max(time - Length * _pass, 0.0)))
                return;
            const bool ends = passEnds && Passes != Endless && _pass + 1 >= Passes;
            if (ends || !passEnds) {
                // Told at most once for a whole GoTo, however many passes it crossed. If a
                // listener stops or restarts the tween here, OnEnd is not told.
                if (Tell(Updating) && ends)
                    End();
                return;
            }
            ++_pass;
            // A pass back needs the parts as the pass before left them. Only a new pass forward
            // rewinds them and makes their calls due again.
            if (!IsGoingBack())
                RewindParts();
            if (Length <= 0) // endless and without length: once a frame
                return;
        }
    }

    void Finish() {
        if (std::exchange(_isFinishing, true))
            return; // what it calls now asks for the same
        // The present pass becomes the last one, since the end test in GoTo needs a finite number.
        if (Passes == Endless)
            Passes = _pass + 1;
        GoTo(WholeLength());
        _isFinishing = false;
    }

    // Back to the start value, as if it had never run.
    void Rewind() {
        RewindParts();
        // _hasStart stays set, so the next run uses the start value read the first time instead of
        // whatever the target has by then.
        if (_hasStart && !Motion->IsGone())
            Motion->Apply(0);
        _pass = 0;
        _begun = _hasToldEnd = _ended = false;
        // Any GoTo, Show or Tell still under way sees the new number and returns instead of going
        // on with the old state.
        ++_era;
    }

    void End() {
        _ended = true;
        // ShowEarlier can wake an ended part, which then ends anew on the next way forward. The
        // flag keeps OnEnd from being told again until a Rewind.
        if (!std::exchange(_hasToldEnd, true))
            Tell(Ending);
    }
    void EndSilently() { _ended = true; }
    void Stop() {
        if (!std::exchange(_ended, true))
            Tell(Stopping);
    }

    // Whether nothing exists any more that it still has to move or, where it only calls, to call.
    bool IsAbandoned() const {
        if (Motion != nullptr)
            return Motion->IsGone();
        // Parts already done are left out only when there is a single pass, as further passes
        // bring them back. One part that can still move keeps the sequence alive. Otherwise a gone
        // target ends it, even with a call still to come. Waits leave all three false, so a
        // sequence of nothing else runs its time.
        bool moves = false, calls = false, canCall = false;
        for (const Part& part : Parts) {
            const Run* inner = part.Inner.get();
            if (Passes == 1 && (inner != nullptr ? inner->_ended : part.Called))
                continue;
            if (inner == nullptr) {
                calls = true;
                canCall = canCall || part.Call;
            } else if (inner->IsAbandoned()) {
                moves = true;
            } else {
                return false;
            }
        }
        return moves || (calls && !canCall);
    }

    bool Moves(const SceneObject* object) const {
        if (Motion == nullptr)
            return std::ranges::any_of(
                Parts, [=](const Part& part) { return part.Inner != nullptr && part.Inner->Moves(object); });
        const Object* target = Motion->Target();
        // A motion may aim at a component, so its owner is what gets compared with the object.
        const auto* component = dynamic_cast<const Component*>(target);
        return target != nullptr && (component != nullptr ? &component->Owner() : target) == object;
    }

private:
    bool IsGoingBack() const { return Alternates && _pass % 2 == 1; }

    bool Begin() {
        if (std::exchange(_begun, true))
            return true;
        // OnStart comes before the motion reads its start value, so a listener can still set that
        // value. If the listener stops or restarts the tween, this step goes no further.
        if (!Tell(Starting) || (Motion != nullptr && Motion->IsGone()))
            return false;
        if (Motion != nullptr && !_hasStart)
            _hasStart = Try("A tween", [&] { Motion->Begin(); });
        // A motion that failed to begin ends here, without OnEnd.
        _ended = Motion != nullptr && !_hasStart;
        return !_ended;
    }

    // False when what was called has ended or restarted this tween.
    bool Tell(const Signal<>& signal) {
        const int era = _era;
        Try("A tween's callback", [&] { signal(); });
        return !_ended && era == _era;
    }

    bool Show(double time) {
        // Without length the end value shows at once.
        float part = Length > 0 ? static_cast<float>(time / Length) : 1;
        // The turn comes before the ease, so the way back mirrors the way there: a quarter into a
        // pass back shows what three quarters of a pass forward showed.
        part = Eased(Ease, IsGoingBack() ? 1 - part : part);
        const int era = _era;
        if (Motion == nullptr)
            ShowParts(part * Length);
        else if (!Try("A tween", [&] { Motion->Apply(part); }))
            _ended = true;
        return !_ended && era == _era;
    }

    void ShowParts(double time) {
        // Time runs back on a return pass, or when the ease itself swings. Parts go from last to
        // first, so where two move one property, the earlier has the last word.
        if (time < _shown) {
            for (size_t i = Parts.size(); i-- > 0;)
                if (Parts[i].Inner != nullptr)
                    Parts[i].Inner->ShowEarlier(time - Parts[i].Start);
            _shown = time;
            return;
        }
        _shown = time;
        // What is called may add parts, and stop or restart the sequence.
        const int era = _era;
        // Parts stand in the order of their starts, so the first one that lies ahead ends the
        // loop. The index stays good when a call adds parts.
        for (size_t i = 0; i < Parts.size() && Parts[i].Start <= time + Rounding; ++i) {
            if (const std::shared_ptr<Run> inner = Parts[i].Inner) {
                if (!inner->_ended)
                    inner->GoTo(time - Parts[i].Start);
            } else if (!std::exchange(Parts[i].Called, true)) {
                // Called is already set, so a Finish from within the action does not repeat it.
                // The action is copied because adding parts may move the vector's elements while
                // it runs.
                Try("A call of a sequence", Action<>(Parts[i].Call));
            }
            if (_ended || era != _era)
                return;
        }
    }

    // The sequence around it swings or runs back: its value follows, and nothing is called.
    void ShowEarlier(double time) {
        // A part that has not begun has nothing to take back, and one whose end still lies behind
        // this time keeps its end value.
        if (!_begun || time >= WholeLength() || (Motion != nullptr && Motion->IsGone()))
            return;
        // Awake again, so that the next way forward steps it through GoTo.
        _ended = false;
        time = std::max(time - Delay, 0.0);
        // With a delay of 0.5, three passes of 1 and time 2.7, this gives 2.2, hence pass 2 at
        // 0.2. The upper bound keeps the number within the last pass.
        _pass = Length > 0 ? std::min(static_cast<int>(time / Length), Passes - 1) : 0;
        if (Length > 0)
            Show(time - Length * _pass);
        else if (Motion != nullptr)
            Motion->Apply(0);
    }

    void RewindParts() {
        // From last to first: if one part moved a value from 0 to 1 and the next from 1 to 2, this
        // sets 1 and then 0, the value before the sequence.
        for (size_t i = Parts.size(); i-- > 0;) {
            Parts[i].Called = false;
            if (Parts[i].Inner != nullptr)
                Parts[i].Inner->Rewind();
        }
        _shown = 0;
    }

    int _pass = 0;
    double _shown = 0; // how far its parts are
    bool _begun = false;
    bool _hasStart = false; // the motion knows its start value
    bool _hasToldEnd = false;
    bool _isFinishing = false;
    int _era = 0; // grows with every restart
};

// Making

TweenPlace::TweenPlace(Ref<Component> component) : Object(component ? &component->Owner() : nullptr) {}

// A null motion makes a sequence. Negative seconds count as 0.
Tween Tween::Make(std::unique_ptr<Motion> motion, float seconds) {
    Tween tween;
    tween._run = std::make_shared<Run>();
    tween._run->Motion = std::move(motion);
    tween._run->Length = std::max(seconds, 0.f);
    tween.List();
    return tween;
}

void Tween::List() {
    _run->BeganInFrame = Time::FrameCount();
    // Restart comes here too, and a run listed twice would be stepped twice a frame.
    if (!std::exchange(_run->IsListed, true))
        Run::All.push_back(_run);
}

namespace {

// A property of the object's place, and one axis of it.
template <auto Get, auto Set, class Value>
Tween Move(TweenPlace place, const Value& end, float seconds) {
    return Tween::To(
        place.Object, [](const SceneObject& object) { return (object.Transform.*Get)(); },
        [](SceneObject& object, const Value& value) { (object.Transform.*Set)(value); }, end, seconds);
}
template <auto Get, auto Set, int Axis>
Tween MoveAxis(TweenPlace place, float end, float seconds) {
    return Tween::To(
        place.Object, [](const SceneObject& object) { return (object.Transform.*Get)()[Axis]; },
        [](SceneObject& object, float value) {
            // Read anew at each step, so the other axes keep what anyone else has set since.
            auto all = (object.Transform.*Get)();
            all[Axis] = value;
            (object.Transform.*Set)(all);
        },
        end, seconds);
}

}

using Place = Transform;

Tween Tween::LocalPosition(TweenPlace object, glm::vec3 end, float seconds) {
    return Move<&Place::LocalPosition, &Place::SetLocalPosition>(object, end, seconds);
}
Tween Tween::LocalX(TweenPlace object, float end, float seconds) {
    return MoveAxis<&Place::LocalPosition, &Place::SetLocalPosition, 0>(object, end, seconds);
}
Tween Tween::LocalY(TweenPlace object, float end, float seconds) {
    return MoveAxis<&Place::LocalPosition, &Place::SetLocalPosition, 1>(object, end, seconds);
}
Tween Tween::WorldPosition(TweenPlace object, glm::vec3 end, float seconds) {
    return Move<&Place::WorldPosition, &Place::SetWorldPosition>(object, end, seconds);
}
Tween Tween::AnchoredPosition(TweenPlace object, glm::vec2 end, float seconds) {
    return Move<&Place::AnchoredPosition, &Place::SetAnchoredPosition>(object, end, seconds);
}
Tween Tween::AnchoredX(TweenPlace object, float end, float seconds) {
    return MoveAxis<&Place::AnchoredPosition, &Place::SetAnchoredPosition, 0>(object, end, seconds);
}
Tween Tween::AnchoredY(TweenPlace object, float end, float seconds) {
    return MoveAxis<&Place::AnchoredPosition, &Place::SetAnchoredPosition, 1>(object, end, seconds);
}
Tween Tween::Scale(TweenPlace object, float end, float seconds) {
    return Scale(object, glm::vec3(end), seconds);
}
Tween Tween::Scale(TweenPlace object, glm::vec3 end, float seconds) {
    // SetLocalScale is overloaded, and the pointer's type picks the one that takes a vector.
    constexpr void (Place::*set)(glm::vec3) = &Place::SetLocalScale;
    return Move<&Place::LocalScale, set>(object, end, seconds);
}
Tween Tween::Size(TweenPlace object, glm::vec2 end, float seconds) {
    return Move<&Place::Size, &Place::SetSize>(object, end, seconds);
}
Tween Tween::Width(TweenPlace object, float end, float seconds) {
    return MoveAxis<&Place::Size, &Place::SetSize, 0>(object, end, seconds);
}
Tween Tween::Height(TweenPlace object, float end, float seconds) {
    return MoveAxis<&Place::Size, &Place::SetSize, 1>(object, end, seconds);
}

Tween Tween::Rotation(TweenPlace object, glm::vec3 endDegrees, float seconds) {
    return Make(std::make_unique<TurnMotion>(object.Object, endDegrees, false), seconds);
}
Tween Tween::RotationZ(TweenPlace object, float endDegrees, float seconds) {
    return Make(std::make_unique<TurnMotion>(object.Object, glm::vec3(0, 0, endDegrees), true), seconds);
}

// Linear, so that the letters come at an even pace; a Run starts out with OutQuad.
Tween Tween::Typed(Action<const std::string&> set, std::string text, float seconds) {
    return Make(std::make_unique<TypingMotion>(std::move(set), std::move(text)), seconds)
        .SetEase(Ease::Linear);
}
Tween Tween::Value(float start, float end, float seconds, Action<float> set) {
    return Make(std::make_unique<ValueMotion>(start, end, std::move(set)), seconds);
}

Tween Tween::ShakePosition(TweenPlace object, float seconds, const Shake& shake) {
    return MakeShake(object, ShakenProperty::Position, seconds, shake);
}
Tween Tween::ShakeRotation(TweenPlace object, float seconds, const Shake& shake) {
    return MakeShake(object, ShakenProperty::Rotation, seconds, shake);
}
Tween Tween::ShakeScale(TweenPlace object, float seconds, const Shake& shake) {
    return MakeShake(object, ShakenProperty::Scale, seconds, shake);
}
Tween Tween::MakeShake(TweenPlace object, ShakenProperty property, float seconds, const Shake& shake) {
    return Make(std::make_unique<ShakeMotion>(object.Object, property, seconds, shake), seconds)
        .SetEase(Ease::Linear);
}

// Sequences

Tween Tween::Sequence() {
    // The length begins at 0 and grows with what is added. Linear ease lets the parts run at their
    // own speed.
    return Make(nullptr, 0).SetEase(Ease::Linear);
}

// The setters below ignore an empty handle, but adding to one throws, just as adding to a tween
// with a motion does.
Tween::Run& Tween::AsSequence() const {
    if (_run == nullptr || _run->Motion != nullptr)
        throw InvalidOperationError("Only a sequence has parts: begin it with Tween::Sequence()");
    return *_run;
}

// The part's length is taken now, so its delay and passes have to be set before it is added. Once
// it is inner, StepAll no longer steps it but drops it from the list, and the sequence keeps it
// alive. After an Append of 0.3 and a Join of 0.5, the next Append starts at 0.5.
Tween& Tween::Add(const Tween& tween, double start) {
    if (tween._run == nullptr)
        return *this;
    if (tween._run->Passes == Endless)
        throw ArgumentError("An endless tween cannot be part of a sequence");
    tween._run->IsInner = true;
    Run& run = AsSequence();
    run.Parts.push_back({start, tween._run, {}});
    run.LastStart = start;
    run.Length = std::max(run.Length, start + tween._run->WholeLength());
    return *this;
}
Tween& Tween::Append(const Tween& tween) {
    return Add(tween, AsSequence().Length);
}
Tween& Tween::Join(const Tween& tween) {
    return Add(tween, AsSequence().LastStart);
}
Tween& Tween::Wait(float seconds) {
    Run& run = AsSequence();
    // A tween joined after a wait begins with the wait, not after it: at length 1, Wait(0.5) and
    // then Join starts it at 1.
    run.LastStart = run.Length;
    run.Length += std::max(seconds, 0.f);
    return *this;
}
Tween& Tween::Call(Action<> action) {
    Run& run = AsSequence();
    // A call takes no time, so whatever is appended or joined next begins at the same moment.
    run.LastStart = run.Length;
    run.Parts.push_back({run.Length, nullptr, std::move(action)});
    return *this;
}

// How it runs

Tween& Tween::SetEase(Ease ease) {
    if (_run != nullptr)
        _run->Ease = ease;
    return *this;
}
// Comes once before the first pass, not between passes.
Tween& Tween::SetDelay(float seconds) {
    if (_run != nullptr)
        _run->Delay = std::max(seconds, 0.f);
    return *this;
}
// Anything below 0 becomes 0, which is Endless.
Tween& Tween::Repeat(int times) {
    if (_run != nullptr)
        _run->Passes = std::max(times, 0);
    return *this;
}
Tween& Tween::BackAndForth(int passes) {
    if (_run != nullptr)
        _run->Alternates = true;
    return Repeat(passes);
}
Tween& Tween::InRealTime() {
    if (_run != nullptr)
        _run->InRealTime = true;
    return *this;
}

Tween& Tween::OnStart(Action<> action) {
    if (_run != nullptr)
        _run->Starting.Add(std::move(action));
    return *this;
}
Tween& Tween::OnUpdate(Action<> action) {
    if (_run != nullptr)
        _run->Updating.Add(std::move(action));
    return *this;
}
Tween& Tween::OnEnd(Action<> action) {
    if (_run != nullptr)
        _run->Ending.Add(std::move(action));
    return *this;
}
Tween& Tween::OnStop(Action<> action) {
    if (_run != nullptr)
        _run->Stopping.Add(std::move(action));
    return *this;
}

bool Tween::IsRunning() const {
    return _run != nullptr && !_run->IsEnded();
}
Tween& Tween::Pause() {
    if (_run != nullptr)
        _run->IsPaused = true;
    return *this;
}
Tween& Tween::Play() {
    if (_run != nullptr)
        _run->IsPaused = false;
    return *this;
}

void Tween::Restart() {
    // An inner tween gets its time from its sequence, so it cannot be restarted alone.
    if (_run == nullptr || _run->IsInner)
        return;
    const std::shared_ptr<Run> run = _run;
    run->Rewind();
    run->Now = 0;
    run->IsPaused = false;
    // StepAll may have dropped it after its end, so it is listed again. The new frame number makes
    // it start at time 0.
    List();
}

void Tween::Finish() {
    if (!IsRunning())
        return;
    const std::shared_ptr<Run> run = _run; // what it calls may drop this handle
    if (run->IsAbandoned())
        run->EndSilently();
    else
        run->Finish();
}

void Tween::Stop() {
    if (const std::shared_ptr<Run> run = _run)
        run->Stop();
}

Tween::operator std::shared_ptr<RunningRoutine>() const {
    return _run;
}

// All of them

void Tween::StopAll(TweenPlace object) {
    const SceneObject* target = object.Object.Get();
    // OnStop may make new tweens and so grow the list, hence an index and a size read at each
    // turn. Inner tweens are passed over because their sequence answers for them.
    for (size_t i = 0; target != nullptr && i < Run::All.size(); ++i)
        if (const std::shared_ptr<Run> run = Run::All[i]; !run->IsInner && run->Moves(target))
            run->Stop();
}

bool Tween::AnyRuns(TweenPlace object) {
    const SceneObject* target = object.Object.Get();
    return target != nullptr && std::ranges::any_of(Run::All, [=](const auto& run) {
               return !run->IsInner && !run->IsEnded() && run->Moves(target);
           });
}

void Tween::StepAll() {
    // Those made meanwhile begin with the next frame.
    const size_t count = Run::All.size();
    // The smaller of both sizes, because a callback may call Clear and empty the list during the
    // walk. The shared copy keeps the run alive through its own step.
    for (size_t i = 0; i < std::min(count, Run::All.size()); ++i) {
        const std::shared_ptr<Run> run = Run::All[i];
        if (run->IsInner || run->IsEnded())
            continue;
        // Checked before the pause, so a paused tween whose target is gone also leaves the list.
        if (run->IsAbandoned())
            run->EndSilently();
        // At time scale 0 a tween does not even begin, unless it runs in real time.
        if (run->IsEnded() || run->IsPaused || (!run->InRealTime && Time::Scale() == 0))
            continue;
        if (run->BeganInFrame != Time::FrameCount())
            run->Now += run->InRealTime ? Time::RealFrameSeconds() : Time::FrameSeconds();
        run->GoTo(run->Now);
    }
    std::erase_if(Run::All, [](const std::shared_ptr<Run>& run) {
        // Inner tweens leave the list here as well. Clearing the flag lets a later Restart list
        // the run again.
        run->IsListed = !run->IsInner && !run->IsEnded();
        return !run->IsListed;
    });
}

// Neither OnEnd nor OnStop is told.
void Tween::Clear() {
    for (const auto& run : std::exchange(Run::All, {}))
        run->EndSilently();
}

}
