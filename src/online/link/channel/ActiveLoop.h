#pragma once

#include "engine/routine/Task.h"

#include <atomic>
#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>

namespace Net {

// One thread that runs tasks one at a time, in the order in which they were queued, and sleeps in between. A
// task that fails is logged. All operations may be called from any thread, but for the two that wait for it.
class ActiveLoop {
public:
    using Runnable = std::function<void()>;

    ActiveLoop();
    ~ActiveLoop(); // waits

    // Once the loop has terminated, the task is dropped.
    void Execute(Runnable task);
    bool InActiveContext() const { return IsInActiveContext(std::this_thread::get_id()); }
    bool IsInActiveContext(std::thread::id thread) const { return thread == _threadId; }

    // What is queued still runs. Asked for by a task, the loop goes on until it finds nothing to do; by
    // another thread, it makes one more pass.
    Engine::Task<> ShutdownGracefullyAsync();
    void ShutdownAndWait();

    Engine::Task<> TerminationCompletion() const { return _termination; }
    bool IsShuttingDown() const { return _state > State::Started; }
    bool IsShutdown() const { return _state > State::ShuttingDown; }
    bool IsTerminated() const { return _state == State::Terminated; }

private:
    enum class State { NotStarted = 1, Started, ShuttingDown, Shutdown, Terminated };

    void Run();
    void WaitForWork();
    bool RunQueuedTasks();

    std::mutex _lock; // of the queue, and held to change the state
    std::condition_variable _wakeUp;
    std::deque<Runnable> _tasks;
    std::atomic<State> _state = State::NotStarted;
    std::atomic<std::thread::id> _threadId;
    const Engine::Task<> _termination;
    std::thread _thread;
};

}
