#include "engine/routine/Routines.h"

#include "engine/base/Log.h"
#include "engine/scene/Time.h"

#include <vector>

namespace Engine::Routines {
namespace {

class Run final : public RunningRoutine {
public:
    std::vector<Routine> Stack; // the innermost routine last
    Ref<Object> Host;
    bool Hosted = false;
    bool Advancing = false;
    uint64_t YieldedInFrame = 0;
    double Due = 0;

    bool HasLostHost() const { return Hosted && !Host; }
    void End() {
        _ended = true;
        if (Advancing)
            return; // its own step is still on the stack
        // The innermost first: its clean-up may use what those around it hold.
        for (std::vector<Routine> ending = std::exchange(Stack, {}); !ending.empty();)
            ending.pop_back();
    }
};

std::vector<std::shared_ptr<Run>> runs;

// A wait of exactly so many frames must not take one more through rounding.
constexpr double Rounding = 1e-5;

// Whether what the routine yielded is there already, without waiting for a frame.
bool IsThereAtOnce(Run& run, Routine::Wait& wait) {
    run.YieldedInFrame = Time::FrameCount();
    if (const auto* seconds = std::get_if<Seconds>(&wait))
        run.Due = Time::Now() + seconds->Value;
    else if (const auto* real = std::get_if<RealSeconds>(&wait))
        run.Due = Time::RealNow() + real->Value;
    else if (const auto* condition = std::get_if<While>(&wait))
        return !condition->Condition();
    else if (const auto* handle = std::get_if<RoutineHandle>(&wait))
        return *handle != nullptr && (*handle)->IsEnded();
    else if (const auto* task = std::get_if<std::shared_ptr<TaskState>>(&wait))
        return (*task)->IsEnded();
    return false;
}

bool IsThere(const Run& run, Routine::Wait& wait) {
    if (run.YieldedInFrame == Time::FrameCount())
        return false;
    if (std::holds_alternative<NextFrame>(wait))
        return true;
    if (std::holds_alternative<Seconds>(wait))
        return Time::Now() >= run.Due - Rounding;
    if (std::holds_alternative<RealSeconds>(wait))
        return Time::RealNow() >= run.Due - Rounding;
    if (const auto* condition = std::get_if<While>(&wait))
        return !condition->Condition();
    if (const auto* handle = std::get_if<RoutineHandle>(&wait))
        return *handle == nullptr || (*handle)->IsEnded();
    if (const auto* task = std::get_if<std::shared_ptr<TaskState>>(&wait))
        return (*task)->IsEnded();
    return false; // the next fixed step: StepFixed resumes it
}

void LogError(std::string_view routine, const std::exception_ptr& error) {
    try {
        std::rethrow_exception(error);
    } catch (...) {
        Log::CurrentException(routine);
    }
}

// Runs it until it has to wait. The routine inside goes first; its end or its error goes to the one around
// it.
void Advance(Run& run) {
    run.Advancing = true;
    while (!run.IsEnded()) {
        std::exception_ptr error;
        bool waits = false;
        try {
            waits = run.Stack.back().Advance();
            if (waits && run.HasLostHost())
                run.End();
            if (waits && !run.IsEnded()) {
                Routine::Wait& wait = run.Stack.back().Yielded();
                if (auto* inner = std::get_if<Routine>(&wait)) {
                    Routine routine = std::move(*inner);
                    if (routine)
                        run.Stack.push_back(std::move(routine));
                } else if (!IsThereAtOnce(run, wait)) {
                    break;
                }
                continue;
            }
        } catch (...) {
            error = std::current_exception();
        }
        const std::string_view name = run.Stack.back().Name();
        if (!waits)
            run.Stack.pop_back();
        if (run.Stack.empty())
            run.End();
        if (error && run.IsEnded())
            LogError(name, error);
        else if (error)
            run.Stack.back().Fail(error);
    }
    run.Advancing = false;
    if (run.IsEnded())
        run.End();
}

template <class Ready>
void Step(Ready ready) {
    const size_t count = runs.size(); // those started meanwhile wait for the next time
    for (size_t i = 0; i < count; ++i) {
        Run& run = *runs[i];
        if (run.IsEnded() || run.Advancing)
            continue;
        if (run.HasLostHost()) {
            run.End();
            continue;
        }
        bool goesOn = true;
        run.Advancing = true; // a condition is its own code too, and may stop it
        try {
            goesOn = ready(run, run.Stack.back().Yielded());
        } catch (...) { // a condition threw: that is the routine's own error
            run.Stack.back().Fail(std::current_exception());
        }
        run.Advancing = false;
        if (goesOn || run.IsEnded())
            Advance(run);
    }
}

RoutineHandle Start(Routine routine, Ref<Object> host, bool hosted) {
    auto run = std::make_shared<Run>();
    if (!routine) {
        run->End();
        return run;
    }
    run->Stack.push_back(std::move(routine));
    run->Host = host;
    run->Hosted = hosted;
    runs.push_back(run);
    Advance(*run);
    return run;
}

}

RoutineHandle Start(Routine routine) {
    return Start(std::move(routine), nullptr, false);
}
RoutineHandle Start(Routine routine, Ref<Object> host) {
    return Start(std::move(routine), host, true);
}

void Stop(const RoutineHandle& handle) {
    if (auto* run = dynamic_cast<Run*>(handle.get()))
        run->End();
}

void StopAll(Ref<Object> host) {
    for (size_t i = 0; i < runs.size(); ++i)
        if (runs[i]->Hosted && runs[i]->Host.Identity() == host.Identity())
            runs[i]->End();
}

void StepFrame() {
    Step(IsThere);
    std::erase_if(runs, [](const auto& run) { return run->IsEnded() && !run->Advancing; });
}

void StepFixed() {
    Step([](const Run&, Routine::Wait& wait) { return std::holds_alternative<NextFixedStep>(wait); });
}

void EndHostless() {
    for (size_t i = 0; i < runs.size(); ++i)
        if (runs[i]->HasLostHost())
            runs[i]->End();
}

void Clear() {
    const auto ended = std::exchange(runs, {});
    for (const auto& run : ended)
        run->End();
}

}
