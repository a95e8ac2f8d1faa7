#pragma once

#include "foundation/events/EventComponent.h"

namespace UI2 {

// Beside a fade group: keeps a button of the lobby away from a new player, until the lesson that shows all
// buttons is done.
class ShowAllButtonGate final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

private:
    void Refresh();
};

}
