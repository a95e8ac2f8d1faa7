#pragma once

#include "foundation/events/EventComponent.h"

#include <string>
#include <vector>

namespace Engine {
class Text;
}

namespace Events {
struct OnChangeTurnParam;
struct OnComboActionActivateParam;
struct OnShowSpeechBubbleParam;
struct OnSlingActionActivateParam;
}

namespace Hud {

// The names of the last three actions of the player's turn; the newest slides in on top.
class ActionMessage final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(ActionMessage)

    void OnChangeTurn(const Events::OnChangeTurnParam& turn);
    void OnComboActionActivate(const Events::OnComboActionActivateParam& combo);
    void OnSlingActionActivate(const Events::OnSlingActionActivateParam& sling);
    void OnShowSpeechBubble(const Events::OnShowSpeechBubbleParam& speech);

    void Add(const std::string& name);
    void Clear();
    void DropOldest();

    Engine::Ref<Engine::SceneObject> _textField; // copied for each name

    std::vector<Engine::Ref<Engine::Text>> _textFields; // the oldest first
    bool _isMyTeam = false;
};

}
