#pragma once

#include "engine/routine/Routine.h"
#include "foundation/events/EventComponent.h"
#include "lobby/social/AbstractClanView.h"

namespace Events {
struct LobbyErrorParam;
}

namespace Social {

// The war page of the Social tab. It holds the screen of the season's step, and makes a new one at every
// change.
class ClanWarMain final : public Events::WithEvents<AbstractClanView> {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void OnActive() override {}

private:
    void OnStepChange();
    void LoadStepScreen();
    Engine::Routine AnnounceScreen();
    void OnJoinClanWar(const Events::LobbyErrorParam& result);

    Engine::Ref<Engine::SceneObject> content;
};

}
