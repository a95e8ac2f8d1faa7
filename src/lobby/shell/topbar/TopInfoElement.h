#pragma once

#include "collection/wallet/NumericPlayerInfoElement.h"

namespace Engine {
class Button;
}

namespace UI2::Lobby {

// The top bar's counter of gold, or of jewels.
class TopInfoElement final : public ::Lobby::NumericPlayerInfoElement {
public:
    Engine::Ref<Engine::Button> Button;

    void OnSetChangeValue(int total) override;

private:
    DESCRIBED_FIELDS(TopInfoElement)
};

}
