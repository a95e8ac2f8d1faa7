#pragma once

#include "engine/scene/Component.h"

namespace UI2 {
class TipMessage;
}

namespace UI2::Lobby::Battle {

// Explains how time elixir refills. The bubble hides its button, and brings it back.
class ElixirTip final : public Engine::Component {
public:
    void OnShow();

private:
    DESCRIBED_FIELDS(ElixirTip)

    Engine::Ref<TipMessage> _tipMessage;
};

}
