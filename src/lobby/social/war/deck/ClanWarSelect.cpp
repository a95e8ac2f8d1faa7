/*
 * Adds a buy button to the board around a tapped card. A press announces the card's id through
 * OnClickBuyButton and closes the board; sending the purchase is left to whoever listens.
 */
#include "lobby/social/war/deck/ClanWarSelect.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "lobby/social/war/deck/ClanWarElement.h"
#include "ui/Widgets.h"
#include "ui/buttons/UIButton.h"

DESCRIBE_COMPONENT(Social::ClanWarSelect, (UI2::Lobby::Deck::View::Select), (_buyButton, _buyButtonText), ())

namespace Social {

using UI2::Lobby::Deck::Card;

void ClanWarSelect::Created() {
    _buyButton->Clicked.Add({this, &ClanWarSelect::BuyButtonClick});
    ShowTooltip.Add({this, &ClanWarSelect::OnClose});
    Select::Created();
}

void ClanWarSelect::OnSetData(Card card, bool canSwap, bool isInDeck) {
    Select::OnSetData(card, canSwap, isInDeck);
    const ClanWarCardData& data = card->Get<ClanWarElement>()->GetData();
    UI2::Show(_buyButton, data.CanBuy);
    UI2::SetLabel(_buyButtonText, data.GaugeData.NeedPoint);
    // Set after the base has laid out the board, so that its choice does not override this one.
    if (data.CanBuy)
        SetShort(false);
}

// While a card is being put to use, buying is not offered.
void ClanWarSelect::OnSetUse(Card card) {
    Select::OnSetUse(card);
    UI2::Show(_buyButton, false);
}

void ClanWarSelect::BuyButtonClick() {
    // The card is read before OnClose, which may let go of it.
    if (const Card card = Element())
        OnClickBuyButton(card->Id());
    OnClose();
}

}
