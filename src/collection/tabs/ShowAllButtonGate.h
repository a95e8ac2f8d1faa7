#pragma once

#include "foundation/events/EventComponent.h"

namespace Events {
struct OnCompleteTutorialParam;
struct OnSetTutorialParam;
}

namespace UI2 {

// Beside a fade group: keeps a button of the lobby away from a new player, until the lesson that shows all
// buttons is done.
class ShowAllButtonGate final : public Events::EventComponent {
public:
    void SetOpen(bool isOpen);

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    void OnSetTutorial(const Events::OnSetTutorialParam& lesson);
    void OnCompleteTutorial(const Events::OnCompleteTutorialParam& lesson);
};

}
