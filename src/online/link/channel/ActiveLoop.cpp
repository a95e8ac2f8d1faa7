/*
 * Runs queued tasks on a thread of its own. Execute adds to the queue and wakes the thread, which
 * takes the whole queue at once and runs it without the lock. A shutdown moves the state on and
 * wakes it too; the thread then finishes its passes and completes the termination task.
 */
#include "online/link/channel/ActiveLoop.h"

#include "foundation/core/Debug.h"

namespace Net {

ActiveLoop::ActiveLoop() : _thread([this] { Run(); }) {
    _threadId = _thread.get_id();
}

ActiveLoop::~ActiveLoop() {
    ShutdownAndWait();
}

void ActiveLoop::Execute(Runnable task) {
    const std::lock_guard guard(_lock);
    if (IsTerminated())
        return;
    _tasks.push_back(std::move(task));
    _wakeUp.notify_one();
}

Engine::Task<> ActiveLoop::ShutdownGracefullyAsync() {
    const std::lock_guard guard(_lock);
    if (!IsShuttingDown())
        _state = InActiveContext() ? State::ShuttingDown : State::Shutdown;
    _wakeUp.notify_one();
    return _termination;
}

void ActiveLoop::ShutdownAndWait() {
    ShutdownGracefullyAsync();
    if (_thread.joinable())
        _thread.join();
}

void ActiveLoop::Run() {
    State made = State::NotStarted;
    // Only from NotStarted: a shutdown asked for before the thread got this far must not be
    // overwritten.
    _state.compare_exchange_strong(made, State::Started);
    std::exception_ptr failure;
    try {
        do {
            WaitForWork();
            RunQueuedTasks();
        } while (!IsShuttingDown());
        while (RunQueuedTasks() && !IsShutdown()) {
        }
    } catch (...) {
        failure = std::current_exception();
    }
    {
        const std::lock_guard guard(_lock);
        _state = State::Terminated;
    }
    // Outside the lock, so that whoever continues from here may call the loop again.
    _termination.Shared()->TryEnd(failure);
}

void ActiveLoop::WaitForWork() {
    std::unique_lock guard(_lock);
    // The condition is checked before sleeping too, so a task queued earlier is not missed.
    _wakeUp.wait(guard, [this] { return !_tasks.empty() || IsShuttingDown(); });
}

bool ActiveLoop::RunQueuedTasks() {
    // Swapped out, so that a running task can queue others without a deadlock. Those run in the
    // next pass.
    std::deque<Runnable> tasks;
    {
        const std::lock_guard guard(_lock);
        tasks.swap(_tasks);
    }
    for (const Runnable& task : tasks) {
        // Caught for each task, so that one failure does not keep the rest from running.
        try {
            task();
        } catch (...) {
            Debug::LogException(std::current_exception());
        }
    }
    return !tasks.empty();
}

}
