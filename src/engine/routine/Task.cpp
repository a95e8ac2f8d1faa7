/*
 * Keeps the state of a task behind one lock and hands its continuations to the main thread once it
 * ends. TryEnd makes the single change from running to ended; Then queues a continuation for that
 * moment or, after it, posts the continuation directly. Delay and FirstOf return a new task that a
 * routine, a posted call or a continuation completes later.
 */
#include "engine/routine/Task.h"

#include "engine/base/Log.h"
#include "engine/base/MainThread.h"
#include "engine/routine/Routines.h"

#include <mutex>
#include <vector>

namespace Engine {

struct TaskState::Parts {
    mutable std::mutex Lock;
    bool Ended = false;
    bool Cancelled = false;
    bool AskedAbout = false;
    std::exception_ptr Failure;
    std::vector<std::function<void()>> Continuations;
};

TaskState::TaskState() : _parts(std::make_unique<Parts>()) {}

TaskState::~TaskState() {
    if (_parts->Failure == nullptr || _parts->AskedAbout)
        return;
    try {
        std::rethrow_exception(_parts->Failure);
    } catch (...) {
        Log::CurrentException("A task that nobody waited for");
    }
}

bool TaskState::IsEnded() const {
    std::lock_guard guard(_parts->Lock);
    return _parts->Ended;
}

bool TaskState::IsCancelled() const {
    std::lock_guard guard(_parts->Lock);
    return _parts->Cancelled;
}

bool TaskState::HasFailed() const {
    std::lock_guard guard(_parts->Lock);
    return _parts->Failure != nullptr;
}

std::exception_ptr TaskState::Failure() const {
    std::lock_guard guard(_parts->Lock);
    // Set even when there is no failure yet; the destructor then does not log one that comes
    // later.
    _parts->AskedAbout = true;
    return _parts->Failure;
}

void TaskState::Then(std::function<void()> continuation) {
    std::unique_lock guard(_parts->Lock);
    if (!_parts->Ended) {
        _parts->Continuations.push_back(std::move(continuation));
        return;
    }
    guard.unlock();
    MainThread::Post(std::move(continuation));
}

bool TaskState::TryEnd(std::exception_ptr failure, bool cancelled, const std::function<void()>& storeResult) {
    std::vector<std::function<void()>> continuations;
    {
        std::lock_guard guard(_parts->Lock);
        if (_parts->Ended)
            return false;
        // Stored under the lock and before Ended is set, so a thread that sees the end also finds
        // the result. If storing throws, the task has not ended.
        if (storeResult)
            storeResult();
        _parts->Failure = std::move(failure);
        _parts->Cancelled = cancelled;
        _parts->Ended = true;
        // Taken out under the lock but posted after it, so the lock is not held while calling into
        // MainThread.
        continuations.swap(_parts->Continuations);
    }
    for (auto& continuation : continuations)
        MainThread::Post(std::move(continuation));
    return true;
}

namespace {

Routine EndAfter(Task<> task, double realSeconds) {
    co_yield RealSeconds{static_cast<float>(realSeconds)};
    // Does nothing if a holder of the task has ended it during the wait.
    task.TryComplete();
}

}

Task<> Delay(double realSeconds) {
    Task<> task;
    if (realSeconds <= 0)
        MainThread::Post([task] { task.TryComplete(); });
    else
        Routines::Start(EndAfter(task, realSeconds));
    return task;
}

Task<> FirstOf(std::shared_ptr<TaskState> a, std::shared_ptr<TaskState> b) {
    Task<> first;
    // A failure or cancellation counts as an end too, and `first` still completes without error.
    // The later of the two finds it ended already, which TryComplete allows.
    for (const auto& task : {a, b})
        task->Then([first] { first.TryComplete(); });
    return first;
}

}
