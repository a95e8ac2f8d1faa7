#pragma once

#include "engine/Frame.h"
#include "engine/scene/Time.h"
#include "engine/ui/Input.h"

#include <vector>

// A finger that moves at its own pace while each frame takes its time: what it does during one is heard of
// with the next. The events' moments count from now, in order. All of them have been dealt with when this
// returns. A desktop only tells when it has read what it did.
inline void PlayFinger(double frameSeconds, const std::vector<Engine::Platform::InputEvent>& events,
                       bool isDesktop = false) {
    using namespace Engine;
    const double start = Time::RealNow();
    for (const Platform::InputEvent& event : events) {
        while (start + event.MadeAt > Time::RealNow() + frameSeconds)
            Step(frameSeconds);
        Platform::InputEvent posted = event;
        posted.MadeAt = isDesktop ? frameSeconds : posted.MadeAt + start - Time::RealNow();
        Input::Post(posted);
    }
    for (size_t frames = 0; frames < events.size() + 2; ++frames) // one event may wait for another
        Step(frameSeconds);
}

// Down, and up again a moment later.
inline void AddTap(std::vector<Engine::Platform::InputEvent>& events, double moment, glm::vec2 place) {
    using Kind = Engine::Platform::InputEvent::Kind;
    events.push_back({.What = Kind::PointerDown, .Point = place, .MadeAt = moment});
    events.push_back({.What = Kind::PointerUp, .Point = place, .MadeAt = moment + 0.06});
}
