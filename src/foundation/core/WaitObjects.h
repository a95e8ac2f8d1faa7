#pragma once

#include "engine/routine/Routine.h"

// Small things that routines wait for.
namespace Foundation {

// Waits WHILE the predicate holds and goes on at the first check at which it does not.
struct WaitUntil : Engine::While {
    explicit WaitUntil(std::function<bool()> func) : While{std::move(func)} {}
};

// Waits until its owner says that the work is done. Held as a shared_ptr by both sides.
class WaitForTask final : public Engine::RunningRoutine {
public:
    bool IsEnd() const { return IsEnded(); }
    void SetEnd() { _ended = true; }
};

namespace WaitAndAction {
// Calls the action once, after so many seconds of scaled time; never at once.
Engine::Routine Do(float delaySeconds, std::function<void()> action);
}

namespace TaskExtension {
// Ends with the task. What made it fail is logged.
Engine::Routine WaitCoroutine(std::shared_ptr<Engine::TaskState> task);
}

}
