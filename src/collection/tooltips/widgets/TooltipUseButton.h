#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"

namespace UI2 {

// Beside a button: offers to put a card into the deck in use.
class TooltipUseButton : public Engine::Component {
public:
    Engine::Signal<> onClick;

    // Shown unless the card is in that deck.
    virtual void OnSetInfo(int cardId);

protected:
    void Started() override;
};

}
