#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"

namespace UI2 {

// Hides its object as soon as the player touches the screen, wherever that is.
class TouchClose final : public Engine::Component {
public:
    Engine::Signal<> OnHide;

protected:
    void FrameStep() override;
};

}
