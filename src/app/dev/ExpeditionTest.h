#pragma once

#include "engine/scene/Component.h"
#include "foundation/events/EventHandler.h"

namespace Lobby {
class AbstractLobbyHandler;
struct Quest;
struct QuestSlot;
}

namespace Dev {

// Sends the requests of an expedition without its screens.
class ExpeditionTest final : public Engine::Component, public Events::IEventReceiver {
public:
    // Once the game manager is there.
    void Init();
    void RequestStartExpedition(const Lobby::Quest& quest, const Lobby::QuestSlot& slot, int monsterId);
    void RequestCheckExpeditionResult(const Lobby::Quest& quest);

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Destroyed() override;

private:
    void OnAnswer() {} // a place for a breakpoint

    Engine::Ref<Lobby::AbstractLobbyHandler> _lobbyHandler;
};

}
