#pragma once

#include "foundation/events/EventComponent.h"

namespace UI2::Lobby {

// Beside a button: opens the options. Its dot reminds a settled player that the account is not linked.
class OptionButton final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Started() override;

private:
    DESCRIBED_FIELDS(OptionButton)

    void OnInitPlayerInfo();
    void OnLinkSocial();

    Engine::Ref<Engine::SceneObject> _badge;
};

}
