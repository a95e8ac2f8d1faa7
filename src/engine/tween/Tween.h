#pragma once

#include "engine/base/Action.h"
#include "engine/math/Colour.h"
#include "engine/tween/Ease.h"
#include "engine/tween/Motion.h"

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include <memory>
#include <string>

namespace Engine {

class RunningRoutine;
enum class ShakenProperty;

// Brings something from its present value to an end value in so many seconds:
//
//     Tween::Scale(_panel, 1, 0.3f).SetEase(Ease::OutBack).OnEnd({this, &Popup::Opened});
//
//     Tween::Sequence()
//         .Append(Tween::AnchoredY(_banner, 0, 0.3f))
//         .Join(Tween::Alpha(_shade, 1, 0.3f))
//         .Wait(1.2f)
//         .Append(Tween::Alpha(_group, 0, 0.2f))
//         .Call({this, &Banner::Hide});
//
// It begins by itself in the frame in which it is made, with the value it finds then, and ends out-quad. Two
// tweens on one property both run to their end; the later one has the last word. When its target is gone it
// ends silently. Hiding the target changes nothing. A Tween is only a handle: it may be dropped, copied,
// stopped later, or waited for by a routine (`co_yield tween;`). An empty one does nothing.
class Tween {
public:
    Tween() = default;

    // Places. The object can be named by any component of it. A single axis leaves the others to whoever
    // moves them.
    static Tween LocalPosition(TweenPlace object, glm::vec3 end, float seconds);
    static Tween LocalX(TweenPlace object, float end, float seconds);
    static Tween LocalY(TweenPlace object, float end, float seconds);
    static Tween WorldPosition(TweenPlace object, glm::vec3 end, float seconds);
    static Tween AnchoredPosition(TweenPlace object, glm::vec2 end, float seconds);
    static Tween AnchoredX(TweenPlace object, float end, float seconds);
    static Tween AnchoredY(TweenPlace object, float end, float seconds);
    static Tween Rotation(TweenPlace object, glm::vec3 endDegrees,
                          float seconds); // the short way on each axis
    static Tween RotationZ(TweenPlace object, float endDegrees, float seconds);
    static Tween Scale(TweenPlace object, float end, float seconds);
    static Tween Scale(TweenPlace object, glm::vec3 end, float seconds);
    static Tween Size(TweenPlace object, glm::vec2 end, float seconds);
    static Tween Width(TweenPlace object, float end, float seconds);
    static Tween Height(TweenPlace object, float end, float seconds);

    // Looks: of pictures, texts and whatever else has these properties. Alpha also of fade groups.
    template <class Widget>
    static Tween Colour(const Widget& widget, const Engine::Colour& end, float seconds) {
        return To(
            widget, [](const auto& it) { return it.GetColour(); },
            [](auto& it, const Engine::Colour& colour) { it.SetColour(colour); }, end, seconds);
    }
    template <class Widget>
    static Tween Alpha(const Widget& widget, float end, float seconds) {
        return To(
            widget, [](const auto& it) { return it.Alpha(); },
            [](auto& it, float alpha) { it.SetAlpha(alpha); }, end, seconds);
    }
    template <class Widget>
    static Tween Fill(const Widget& widget, float end, float seconds) {
        return To(
            widget, [](const auto& it) { return it.FillAmount(); },
            [](auto& it, float amount) { it.SetFillAmount(amount); }, end, seconds);
    }
    // Types the text out, letter by letter.
    template <class Label>
    static Tween Text(const Label& label, std::string text, float seconds) {
        return Typed(
            {Ref(label).Get(), [label = Ref(label)](const std::string& part) { label->SetText(part); }},
            std::move(text), seconds);
    }

    // Anything else: a getter and a setter of the target, as members or as functions that take it.
    template <class Target, class Get, class Set, class Value>
    static Tween To(const Target& target, Get get, Set set, const Value& end, float seconds) {
        return Make(MakePropertyMotion(Ref(target), std::move(get), std::move(set), end), seconds);
    }
    // Runs through all values between two.
    static Tween Value(float start, float end, float seconds, Action<float> set);

    // Shakes about the present place and comes back to it.
    struct Shake {
        float Strength = 1;    // how far, at most
        int Vibrato = 10;      // how often in a second
        float Randomness = 90; // by how many degrees each throw may leave the line of the one before
        bool Snapping = false; // only whole numbers
        bool FadeOut = true;   // weaker and weaker
    };
    static Tween ShakePosition(TweenPlace object, float seconds, const Shake& shake);
    static Tween ShakeRotation(TweenPlace object, float seconds, const Shake& shake); // in degrees
    static Tween ShakeScale(TweenPlace object, float seconds, const Shake& shake);

    // Several, one after another. Its own ease bends the time of the whole and is linear at first.
    static Tween Sequence();
    Tween& Append(const Tween& tween);
    Tween& Join(const Tween& tween); // begins together with what was added last
    Tween& Wait(float seconds);
    Tween& Call(Action<> action);
    // A call after some time.
    static Tween Later(float seconds, Action<> action) {
        return Sequence().Wait(seconds).Call(std::move(action));
    }

    // How it runs.
    static constexpr int Endless = 0;
    Tween& SetEase(Ease ease);
    Tween& SetDelay(float seconds);
    Tween& Repeat(int times = Endless);        // each time from the start value
    Tween& BackAndForth(int passes = Endless); // there is one pass, back is the next
    Tween& InRealTime();                       // whatever the time scale

    // Whom it tells.
    Tween& OnStart(Action<> action);
    Tween& OnUpdate(Action<> action); // after each change
    Tween& OnEnd(Action<> action);    // it has run to its end
    Tween& OnStop(Action<> action);   // it was stopped before that

    bool IsRunning() const; // also while it is paused
    Tween& Pause();
    Tween& Play();
    // From the start value once more, also after its end.
    void Restart();
    // Jumps to the end; all that is still to be called is called now. Endless ones finish their present pass.
    void Finish();
    // Leaves everything as it stands; nothing is called but OnStop.
    void Stop();

    // Of one object, its components included. A sequence goes as a whole.
    static void StopAll(TweenPlace object);
    static bool AnyRuns(TweenPlace object);

    operator std::shared_ptr<RunningRoutine>() const;

    // For the frame loop.
    static void StepAll();
    static void Clear();

private:
    class Run;

    static Tween Make(std::unique_ptr<Motion> motion, float seconds);
    static Tween MakeShake(TweenPlace object, ShakenProperty property, float seconds, const Shake& shake);
    static Tween Typed(Action<const std::string&> set, std::string text, float seconds);
    void List();
    Run& AsSequence() const;
    Tween& Add(const Tween& tween, double start);

    std::shared_ptr<Run> _run;
};

}
