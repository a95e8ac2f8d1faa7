#pragma once

#include "foundation/events/EventComponent.h"

namespace UI2::Lobby::Battle {

// The action of the button that starts a rated match. It warns a player whom a win would pay nothing today.
class StartGame final : public Events::EventComponent {
public:
    void OnStartGame();
    void ReqestGameStart();

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    void OnInitPlayerInfo() { _isInited = true; }

    bool _isInited = false;
};

}
