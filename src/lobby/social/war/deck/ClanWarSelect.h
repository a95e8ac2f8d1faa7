#pragma once

#include "lobby/deck/boards/Select.h"

namespace Social {

// The board of buttons around a tapped war card. It also offers to buy one.
class ClanWarSelect final : public UI2::Lobby::Deck::View::Select {
public:
    Engine::Signal<int> OnClickBuyButton; // with the card's id

    void OnSetData(UI2::Lobby::Deck::Card card, bool canSwap, bool isInDeck) override;
    void OnSetUse(UI2::Lobby::Deck::Card card) override;
    void BuyButtonClick();

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(ClanWarSelect)

    Engine::Ref<UI2::UIButton> _buyButton;
    Engine::Ref<Engine::Text> _buyButtonText;
};

}
