#pragma once

#include "engine/base/Signal.h"
#include "engine/tween/Tween.h"
#include "lobby/deck/Cards.h"

namespace UI2 {
class UIButton;
}

namespace UI2::Lobby::Deck::View {

// The board of buttons that opens around a tapped card, and lifts that card above the screen. It only tells
// what was chosen. A press anywhere else closes it.
class Select : public Engine::Component {
public:
    // With the card's id.
    Engine::Signal<int> OnUseButtonClick;
    Engine::Signal<int> OnSwapButtonClick;
    Engine::Signal<int> OnSwapPosition;
    Engine::Signal<int> OnShowToolTip;
    Engine::Signal<> ShowTooltip; // after that
    Engine::Signal<> Close;
    int LayerShift = 0; // see Layers

    virtual void OnSetData(Card card, bool canSwap, bool isInDeck);
    // Without buttons, while the player chooses a slot for the card.
    virtual void OnSetUse(Card card);
    void OnClose();

    void InfoButtonClick();
    void UseButtonClick();
    void SwapButtonClick();

    bool UseEnable() const;
    Card Element() const { return _element; } // none while it is closed
    Engine::Ref<UIButton> UpgradeButton() const { return _upgradeButton; }
    Engine::Ref<UIButton> UseButton() const { return _useButton; }

protected:
    void Created() override;
    void FrameStep() override;
    void LateStep() override;
    // Without the second row of buttons.
    void SetShort(bool isShort);

private:
    DESCRIBED_FIELDS(Select)

    void Open(Card card, int order);
    void PutCardBack();

    Engine::Ref<UIButton> _infoButton;
    Engine::Ref<UIButton> _upgradeButton;
    Engine::Ref<UIButton> _useButton;
    Engine::Ref<UIButton> _swapButton;
    Engine::Ref<Engine::SceneObject> _closeButton; // takes no touches: any press closes the board
    Engine::Ref<Engine::Picture> _background;

    Card _element;
    int _cardId = 0;
    float _backgroundOrgHeight = 0;
    Engine::Tween _iconScaleSequence;
};

}
