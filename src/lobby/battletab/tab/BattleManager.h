#pragma once

#include "collection/tabs/LobbyManager.h"
#include "foundation/events/EventComponent.h"

namespace Events {
struct OnActiveTutorialParam;
}

namespace UI2::Lobby::Battle {

// The manager of the battle tab, the game's home screen. It keeps the picture of the deck up to date, and
// starts the lesson on crafting.
class BattleManager final : public Events::WithEvents<Manager::LobbyManager> {
public:
    void OnInit() override;

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    void OnChangeDeckOk();
    void OnActiveTutorial(const Events::OnActiveTutorialParam& lesson);
};

}
