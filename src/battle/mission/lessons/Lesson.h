#pragma once

#include "battle/mission/steps/AbstractCondition.h"

namespace Events {
struct OnDeadParam;
}
namespace Foundation {
class WaitForTask;
}
namespace Presentation {
class CameraDirector;
}

namespace Battle {

class Actor;
class FrameController;

// A kind that stops the battle to explain what has just happened. What it holds while it explains, it holds
// by the guards below: they let go however the routine ends.
class Lesson : public AbstractCondition {
protected:
    using AbstractCondition::AbstractCondition;

    // The game's time stands still; only waits and moves in real time go on.
    class Freeze {
    public:
        Freeze();
        Freeze(const Freeze&) = delete;
        ~Freeze();

    private:
        Engine::Ref<FrameController> _clock;
    };

    // It keeps the report that it held with: the lesson may be released meanwhile.
    class TurnEndHold {
    public:
        explicit TurnEndHold(const Lesson& lesson) : _stop(lesson.OnStopTurnEnd) { _stop(true); }
        TurnEndHold(const TurnEndHold&) = delete;
        ~TurnEndHold() { _stop(false); }

    private:
        Engine::Action<bool> _stop;
    };

    // Goes on after the release, but not after the battle's result.
    static void Explain(Engine::Routine explanation);

    static Presentation::CameraDirector& Director();
    // In real time, and so much lower than the camera is now.
    static std::shared_ptr<Foundation::WaitForTask> LookUpTheField(float seconds, float descent, float depth);
    // For two seconds of real time.
    static Engine::Routine PopAt(Engine::Ref<Actor> summoner, std::string key);

    // The first enemy monster that dies, and else none. Its summoner leaves the camera to the lesson.
    Engine::Ref<Actor> NoteFirstKill(const Events::OnDeadParam& dead);
    bool HasSeenKill() const { return _isActivated; }

private:
    bool _isActivated = false;
};

}
