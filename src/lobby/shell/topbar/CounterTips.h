#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Button;
}

namespace UI2 {
class TipMessage;
}

namespace UI2::Lobby {

// A button that explains a counter of the top bar in a bubble. It is away while the bubble shows, so that the
// touch that closes the bubble does not open it again.
class CounterTip : public Engine::Component {
protected:
    virtual std::string Message() const = 0;
    void Started() override;

private:
    DESCRIBED_FIELDS(CounterTip)

    void OnShow();

    Engine::Ref<TipMessage> _tipMessage;
    Engine::Ref<Engine::Button> _button;
};

// How much gold the player can hold.
class GoldTip final : public CounterTip {
    std::string Message() const override;
};

class GemTip final : public CounterTip {
    std::string Message() const override;
};

// The summoner's numbers at this level and at the next.
class PlayerLevelTip final : public CounterTip {
    std::string Message() const override;
};

}
