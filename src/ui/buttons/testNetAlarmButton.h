#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"

namespace UI2 {

// Beside a button: lets a tester record a network error by hand.
class testNetAlarmButton final : public Engine::Component {
public:
    // Whoever counts the network's errors listens here.
    static inline Engine::Signal<> OccurNetError;

protected:
    void Created() override;
};

}
