#pragma once

#include "engine/base/Signal.h"
#include "foundation/events/EventComponent.h"

namespace Social {

// The base of the pages of the ClanInfoPopup.
class ClanInfoViewContent : public Events::EventComponent {
public:
    Engine::Signal<> OnClose;       // asks the popup to close
    Engine::Signal<bool> OnLoading; // asks it for the sign of a wait, or to take that away

    virtual void Show(int oidClan);
    virtual void Hide();
};

}
