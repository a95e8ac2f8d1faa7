#pragma once

#include "engine/scene/SceneObject.h"

namespace UI2 {
class ProgressBar;
}

namespace Hud {

// Spare: no screen has it now. A turn's time as a gauge in its side's colour.
class Timer final : public Engine::Component {
public:
    void OnSetColor(bool isMyTeam);
    void OnSetTimer(int current, int maximum);

private:
    DESCRIBED_FIELDS(Timer)

    Engine::Ref<UI2::ProgressBar> _timerGauge;
    Engine::Ref<Engine::SceneObject> _deco;
};

}
