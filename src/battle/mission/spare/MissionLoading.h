#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"

namespace Battle {

// On the intro of a stage: after two seconds it says so, and takes its object away.
class MissionLoading final : public Engine::Component {
public:
    Engine::Signal<> OnFInishVsAni;

protected:
    void FrameStep() override;

private:
    float _time = 0;
};

}
