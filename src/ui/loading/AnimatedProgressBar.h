#pragma once

#include "engine/base/Action.h"
#include "engine/routine/Routine.h"
#include "engine/scene/Component.h"

namespace Engine {
class Graphic;
class Picture;
class Text;
}

namespace UI2 {

// Beside a picture: fills it up to a new value in ten frames.
class AnimatedProgressBar final : public Engine::Component {
public:
    // `done` runs only when the bar gets full. A lower value shows at once.
    void Set(float progress, Engine::Action<> done = nullptr);
    void ForceSet(float progress);
    void SetFillRate(float value);

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(AnimatedProgressBar)

    Engine::Routine Advance(float target, Engine::Action<> done);

    Engine::Ref<Engine::Text> _targetText;     // in per cent; may be absent
    Engine::Ref<Engine::Graphic> _bloomObject; // a glow that grows with the bar; may be absent
    float _finalAmount = 1;                    // the glow as authored
    float _curProgress = 0;
};

}
