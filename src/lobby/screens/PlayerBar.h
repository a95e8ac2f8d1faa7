#pragma once

#include "engine/scene/Component.h"
#include "foundation/events/EventHandler.h"

namespace Engine {
class Text;
}
namespace Events {
struct OnChangeEloParam;
}

namespace UI2::Lobby {

// Along the top of the lobby: who the player is and what they have. It follows the player's state.
class PlayerBar final : public Engine::Component, public Events::IEventReceiver {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;
    void Destroyed() override;

private:
    DESCRIBED_FIELDS(PlayerBar)

    void OnInitPlayerInfo();
    void ShowNumbers();
    void OnChangeElo(const Events::OnChangeEloParam& change);

    Engine::Ref<Engine::Text> _nickname;
    Engine::Ref<Engine::Text> _level;
    Engine::Ref<Engine::Text> _gold;
    Engine::Ref<Engine::Text> _jewel;
    Engine::Ref<Engine::Text> _elo;
};

}
