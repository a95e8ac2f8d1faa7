/*
 * Holds actions with their frame numbers and, at each step of FrameController's clock, runs those
 * whose number equals the step's frame, in the order of adding.
 */
#include "battle/core/world/FrameEventController.h"

#include "battle/core/world/FrameController.h"

namespace Battle {

void FrameEventController::Init() {
    FrameController::Instance()->OnFixedUpdate.Add({this, &FrameEventController::OnFixedUpdate});
}

void FrameEventController::AddEvent(int frame, std::function<void()> action) {
    _onFrameEvents.push_back({frame, std::move(action)});
}

void FrameEventController::OnFixedUpdate(float seconds, int frame) {
    // An action may add more, also for this frame.
    for (size_t i = 0; i < _onFrameEvents.size(); ++i)
        if (_onFrameEvents[i].Frame == frame)
            if (const auto action = std::exchange(_onFrameEvents[i].Action, nullptr))
                action();
    // Erased only after the loop, which goes by index because actions may grow the list. Each
    // action was moved out before its call, so a reallocation cannot destroy it while it runs.
    std::erase_if(_onFrameEvents, [&](const FrameEvent& event) { return event.Frame == frame; });
}

}
