#pragma once

#include "foundation/events/EventComponent.h"

namespace Events {
struct OnChangeMenuParam;
}

namespace UI2::Lobby {

// Added to the notice that opens at the end of the lessons: keeps it away until the battle tab is opened.
class NoticePopupTutorial final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;

private:
    void OnChangeMenu(const Events::OnChangeMenuParam& change);
};

}
