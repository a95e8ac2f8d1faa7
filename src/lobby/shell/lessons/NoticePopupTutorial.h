#pragma once

#include "foundation/events/EventComponent.h"

namespace Events {
struct OnChangeMenuParam;
}

namespace UI2::Lobby {

// Added to the lobby when the lessons end on another tab: opens the notice with the battle tab.
class NoticePopupTutorial final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

private:
    void OnChangeMenu(const Events::OnChangeMenuParam& change);
};

}
