#pragma once

#include "engine/base/Errors.h"

#include <functional>
#include <memory>
#include <optional>

// Work that ends at some later time, on whatever thread, and then says how. Whoever waits is always told on
// the main thread. A failure that nobody asks about is logged.
namespace Engine {

class TaskState {
public:
    TaskState();
    TaskState(const TaskState&) = delete;
    virtual ~TaskState();

    bool IsEnded() const;
    bool IsCancelled() const;
    bool HasFailed() const;
    std::exception_ptr Failure() const; // none when it has not failed; counts as asked about

    // Runs on the main thread in the frame after the end, at the earliest the next one.
    void Then(std::function<void()> continuation);

    // True for the one call that ended it.
    bool TryEnd(std::exception_ptr failure = nullptr, bool cancelled = false,
                const std::function<void()>& storeResult = {});

private:
    struct Parts;
    std::unique_ptr<Parts> _parts;
};

template <class Result = void>
class Task {
public:
    Task() : _state(std::make_shared<State>()) {}

    bool IsEnded() const { return _state->IsEnded(); }
    bool IsCancelled() const { return _state->IsCancelled(); }
    bool HasFailed() const { return _state->HasFailed(); }
    std::exception_ptr Failure() const { return _state->Failure(); }
    void Then(std::function<void()> continuation) const { _state->Then(std::move(continuation)); }

    // The result; throws what made it fail.
    Result Get() const {
        if (!IsEnded())
            throw InvalidOperationError("The task has not ended yet");
        if (std::exception_ptr failure = Failure())
            std::rethrow_exception(failure);
        if (IsCancelled())
            throw InvalidOperationError("The task was cancelled");
        if constexpr (!std::is_void_v<Result>)
            return *_state->Value;
    }

    template <class... Value>
    bool TryComplete(Value&&... value) const {
        return _state->TryEnd(nullptr, false, [&] {
            if constexpr (sizeof...(Value) > 0)
                _state->Value.emplace(std::forward<Value>(value)...);
        });
    }
    // Ending a task twice is a fault of the program.
    template <class... Value>
    void Complete(Value&&... value) const {
        if (!TryComplete(std::forward<Value>(value)...))
            throw InvalidOperationError("The task has ended already");
    }
    bool TryFail(std::exception_ptr failure) const { return _state->TryEnd(std::move(failure)); }

    std::shared_ptr<TaskState> Shared() const { return _state; }

private:
    struct State : TaskState {
        std::optional<std::conditional_t<std::is_void_v<Result>, char, Result>> Value;
    };
    std::shared_ptr<State> _state;
};

// For work that had nothing to wait for.
inline Task<> CompletedTask() {
    const Task<> task;
    task.Complete();
    return task;
}
// Ends after so much real time, counted on the main thread; 0 ends with its next turn.
Task<> Delay(double realSeconds);
// Ends as soon as one of them has; what the others bring later is let go.
Task<> FirstOf(std::shared_ptr<TaskState> a, std::shared_ptr<TaskState> b);

}
