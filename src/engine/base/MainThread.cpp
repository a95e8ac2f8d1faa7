#include "engine/base/MainThread.h"

#include "engine/base/Log.h"

#include <mutex>
#include <vector>

namespace Engine::MainThread {
namespace {

std::mutex lock;
// Never destroyed: a thread that nobody waits for may post after the end of main.
auto& posted = *new std::vector<std::function<void()>>;

}

void Post(std::function<void()> work) {
    std::lock_guard guard(lock);
    posted.push_back(std::move(work));
}

void DropPosted() {
    std::vector<std::function<void()>> dropped; // ends after the lock: what it holds may post
    const std::lock_guard guard(lock);
    dropped.swap(posted);
}

void RunPosted() {
    std::vector<std::function<void()>> due;
    {
        std::lock_guard guard(lock);
        due.swap(posted); // what these post in turn waits for the next frame
    }
    for (auto& work : due) {
        try {
            work();
        } catch (...) {
            Log::CurrentException("Posted work");
        }
    }
}

}
