#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Text;
}

namespace UI2 {

// A line of advice, drawn by lot from the game data.
class TipView final : public Engine::Component {
public:
    void RefreshTip();

protected:
    void Started() override { RefreshTip(); }

private:
    DESCRIBED_FIELDS(TipView)

    Engine::Ref<Engine::Text> _text;
};

}
