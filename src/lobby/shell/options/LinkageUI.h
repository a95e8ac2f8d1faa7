#pragma once

#include "foundation/events/EventComponent.h"

namespace Engine {
class Text;
}

namespace UI2 {
class ButtonUI;
}

namespace UI2::Lobby {

// The options' row that links the account to the store's sign-in, undoes that, and leads to the store's board
// of achievements.
class LinkageUI final : public Events::EventComponent {
public:
    void OnGooglePlayButtonClick();
    void ShowAchievements();

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Started() override;

private:
    DESCRIBED_FIELDS(LinkageUI)

    void OnLinkSocial() { OnSetLink(true); }
    void OnSetLink(bool linked);

    Engine::Ref<ButtonUI> _button;
    Engine::Ref<Engine::SceneObject> _badge;
    Engine::Ref<Engine::Text> _stateField;
};

}
