#pragma once

#include "engine/base/Signal.h"
#include "engine/math/Colour.h"
#include "foundation/events/EventComponent.h"

#include <string>

namespace Engine {
class Button;
class ClipPlayer;
class Picture;
class Text;
}

namespace Social {

// Buys a war card, or its next level, with deck points. Without enough it is grey, and tells what is missing.
class ClanWarUpgradeButton final : public Events::EventComponent {
public:
    struct ButtonColors {
        Engine::Colour BackgroundColor, CostFieldColor, TitleFieldColor;
    };

    Engine::Signal<> requestUpgrade;
    Engine::Signal<> requestUpgradeDone; // however it has ended

    // Hidden at the top level, and from a player who has gathered no points of their own.
    void OnSetInfo(int cardId, int level, int cost, std::string title);
    int Cost() const { return _cost; }
    bool IsDisable() const { return _isDisable; }

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Started() override;

private:
    DESCRIBED_FIELDS(ClanWarUpgradeButton)

    void Paint(const ButtonColors& colours, bool beckons);
    void Click();
    void EndRequest();

    Engine::Ref<Engine::Button> _button;
    Engine::Ref<Engine::Picture> _background;
    Engine::Ref<Engine::Picture> _icon;
    Engine::Ref<Engine::Text> _titleField;
    Engine::Ref<Engine::Text> _costField;
    Engine::Ref<Engine::Text> _clanPointText; // what the player has left
    Engine::Ref<Engine::ClipPlayer> _animation;
    ButtonColors _disabledColor;
    ButtonColors _canBuyColor;
    ButtonColors _canUpgradeColor;

    int _id = 0;
    int _cost = 0;
    bool _isDisable = false;
    bool _isWaiting = false;
};

}
