#pragma once

#include "engine/scene/Component.h"

namespace UI2 {

// Beside a button: lets a tester record a network error by hand.
class testNetAlarmButton final : public Engine::Component {
protected:
    void Created() override;
};

}
