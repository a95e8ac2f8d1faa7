#pragma once

#include "foundation/events/EventComponent.h"

namespace Hud {

// Asks whether to give up. It appears with the first turn; story stages have the skip button instead.
class ExitButton final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(ExitButton)

    void OnSetShotable();
    void OnArenaMatchResult();

    bool enemySurrender = false; // such a one stays hidden
};

}
