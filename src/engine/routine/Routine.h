#pragma once

#include "engine/routine/Task.h"

#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <source_location>
#include <string_view>
#include <utility>
#include <variant>

// Procedures that run over many frames. A routine yields what it waits for and is resumed when that is there:
//
//     Routine Blink(Ref<Picture> picture) {
//         while (picture) {
//             picture->SetShown(!picture->IsShown());
//             co_yield Seconds{0.5f};
//         }
//     }
//
// After every wait the things around it may be gone: hold a Ref or a shared_ptr and test. Never write one as
// a lambda with captures: the captures end with the lambda; parameters taken by value live as long as the
// routine.
namespace Engine {

// A routine that somebody advances. Many may wait for one.
class RunningRoutine {
public:
    virtual ~RunningRoutine() = default;
    bool IsEnded() const { return _ended; }

protected:
    bool _ended = false;
};
using RoutineHandle = std::shared_ptr<RunningRoutine>;

struct NextFrame {};
struct NextFixedStep {};
// Of scaled time; 0 lasts until the next frame.
struct Seconds {
    float Value;
};
struct RealSeconds {
    float Value;
};
// As long as the condition holds: asked at once, then in every frame.
struct While {
    std::function<bool()> Condition;
};

// Owns the procedure; whoever holds it can advance it by hand and read what it yielded.
class [[nodiscard]] Routine {
public:
    struct promise_type;

    // What a routine may yield. A routine inside a routine runs to its end first, and its error comes out of
    // the yield. An ended handle or task holds nobody up; an empty handle lasts one frame.
    using Wait = std::variant<NextFrame, NextFixedStep, Seconds, RealSeconds, While, RoutineHandle,
                              std::shared_ptr<TaskState>, Routine>;

    Routine() = default;
    Routine(Routine&& other) noexcept : _handle(std::exchange(other._handle, nullptr)) {}
    Routine& operator=(Routine&& other) noexcept {
        std::swap(_handle, other._handle);
        return *this;
    }
    ~Routine() {
        if (_handle)
            _handle.destroy();
    }

    explicit operator bool() const { return _handle != nullptr; }

    // Runs to the next yield; false when it has ended. Throws what the procedure threw, which ends it.
    bool Advance();
    // What it waits for now.
    Wait& Yielded();
    // Of the procedure, for logs.
    std::string_view Name() const;
    // The next Advance throws this out of the yield at which the procedure stands.
    void Fail(std::exception_ptr error);

private:
    explicit Routine(std::coroutine_handle<promise_type> handle) : _handle(handle) {}
    std::coroutine_handle<promise_type> _handle;
};

struct Routine::promise_type {
    Wait Yielded;
    std::exception_ptr Error;    // thrown by the procedure
    std::exception_ptr Incoming; // to be thrown inside it
    const char* Name = "";

    struct Yield {
        promise_type& Promise;
        bool await_ready() const noexcept { return false; }
        void await_suspend(std::coroutine_handle<>) const noexcept {}
        void await_resume() const {
            if (Promise.Incoming) [[unlikely]]
                std::rethrow_exception(std::exchange(Promise.Incoming, nullptr));
        }
    };

    Routine get_return_object(std::source_location body = std::source_location::current()) {
        Name = body.function_name();
        return Routine(std::coroutine_handle<promise_type>::from_promise(*this));
    }
    std::suspend_always initial_suspend() const noexcept { return {}; }
    std::suspend_always final_suspend() const noexcept { return {}; }
    void return_void() const noexcept {}
    void unhandled_exception() { Error = std::current_exception(); }

    Yield yield_value(Wait wait) {
        Yielded = std::move(wait);
        return {*this};
    }
    template <class Result>
    Yield yield_value(const Task<Result>& task) {
        return yield_value(Wait(task.Shared()));
    }
    template <class Run>
        requires std::derived_from<Run, RunningRoutine>
    Yield yield_value(std::shared_ptr<Run> run) {
        return yield_value(Wait(RoutineHandle(std::move(run))));
    }
};

inline bool Routine::Advance() {
    if (!_handle || _handle.done())
        return false;
    _handle.resume();
    if (!_handle.done()) [[likely]]
        return true;
    if (_handle.promise().Error)
        std::rethrow_exception(std::exchange(_handle.promise().Error, nullptr));
    return false;
}

inline Routine::Wait& Routine::Yielded() {
    return _handle.promise().Yielded;
}
inline std::string_view Routine::Name() const {
    return _handle ? _handle.promise().Name : "";
}
inline void Routine::Fail(std::exception_ptr error) {
    _handle.promise().Incoming = std::move(error);
}

}
