#pragma once

#include "foundation/events/EventComponent.h"

namespace UI2 {
class Badge;
}

namespace UI2::Lobby::Quests {

// Opens the events, and shows when one of them has a reward to claim.
class EventButton final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(EventButton)

    void OpenPopup();
    void Refresh();

    Engine::Ref<Engine::SceneObject> _canReceiveState;
    Engine::Ref<Engine::SceneObject> _effect; // while there is nothing to claim
    Engine::Ref<Badge> _badge;
};

}
