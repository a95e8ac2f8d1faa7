/*
 * Routines that wait by yielding: one lets a delay pass before an action, one checks a task once a
 * frame.
 */
#include "foundation/core/WaitObjects.h"

#include "foundation/core/Debug.h"

namespace Foundation {

using namespace Engine;

Routine WaitAndAction::Do(float delaySeconds, std::function<void()> action) {
    co_yield Seconds{delaySeconds};
    action();
}

Routine TaskExtension::WaitCoroutine(std::shared_ptr<TaskState> task) {
    // A task that has already ended skips the wait, so its failure is handled at once.
    while (!task->IsEnded())
        co_yield NextFrame{};
    if (const std::exception_ptr failure = task->Failure()) {
        try {
            std::rethrow_exception(failure);
        } catch (const std::exception& error) {
            Debug::FilterLog("ReNet", fmt::format("Error task.IsFaulted {0}", error.what()));
            Debug::LogException(error);
        }
    }
}

}
