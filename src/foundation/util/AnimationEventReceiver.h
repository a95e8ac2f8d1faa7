#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"

#include <string>

namespace Foundation {

// Sits on an animated object, whose clips call InvokeAnimationEvent at their marked moments, and passes the
// event's name on to whoever waits for it.
class AnimationEventReceiver final : public Engine::Component {
public:
    Engine::Signal<std::string> OnAnimationEvent;

    void InvokeAnimationEvent(std::string eventName) { OnAnimationEvent(std::move(eventName)); }
};

}
