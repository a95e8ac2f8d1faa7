#pragma once

#include "engine/base/Signal.h"
#include "engine/math/Colour.h"
#include "engine/scene/Component.h"

namespace Lobby {
class DeckRequests;
}

namespace Engine {
class Button;
class ClipPlayer;
class Picture;
class Text;
}

namespace UI2 {

// The base of the buttons that buy a card's next level with gold. Gold that is missing can be paid in jewels,
// and missing jewels lead to the shop.
class AbstractUpgradeButton : public Engine::Component {
public:
    Engine::Signal<> requestClose; // the player has left for the shop

    // Hidden at the top level.
    virtual void OnSetInfo(int cardId, int level, int cardCount) = 0;
    void OnSetCost(int cost);
    void OnSetDisable() { SetDisabled(true); }

    int Cost() const { return _cost; }
    bool IsDisable() const { return _isDisable; }

protected:
    void Created() override;

    virtual void Click() = 0;
    virtual void Request(::Lobby::DeckRequests& requests, bool useJewel) = 0;
    void Pay();
    void SetDisabled(bool isDisabled);
    // The mark shows only while the level would earn points in the clan's war.
    void ShowClanWarReward(bool mayShow);

    int _id = 0;

private:
    DESCRIBED_FIELDS(AbstractUpgradeButton)

    void OfferJewels(int missingGold);
    void PayJewels(int price);
    void Send(bool useJewel);

    Engine::Ref<Engine::Text> _costField;
    Engine::Ref<Engine::Text> _titleField;
    Engine::Ref<Engine::Picture> _background;
    Engine::Ref<Engine::Picture> _goldIcon;
    Engine::Ref<Engine::Button> _upgradeButton;
    // These may be absent.
    Engine::Ref<Engine::ClipPlayer> _animation;
    Engine::Ref<Engine::SceneObject> _shine; // lies over the writing's upper half
    Engine::Ref<Engine::SceneObject> _upgradeClanWarReward;

    Engine::Colour _enabledColour; // as authored
    int _cost = 0;
    bool _isDisable = false;
};

}
