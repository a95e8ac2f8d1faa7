#pragma once

#include "foundation/core/SingletonComponent.h"

#include <functional>

namespace Battle {

// Runs actions on given frames of the battle's clock. One for a frame that has passed never runs.
class FrameEventController final : public Foundation::SingletonComponent<FrameEventController> {
public:
    void AddEvent(int frame, std::function<void()> action);

protected:
    void Init() override;

private:
    struct FrameEvent {
        int Frame;
        std::function<void()> Action;
    };

    void OnFixedUpdate(float seconds, int frame);

    std::vector<FrameEvent> _onFrameEvents;
};

}
