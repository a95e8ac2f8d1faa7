#pragma once

#include "lobby/deck/panel/DeckButtons.h"
#include "lobby/deck/panel/SlotPanel.h"

namespace UI2::Lobby::Deck::View {

// The panel of the deck in use, with a button for each deck.
class BattleDeck final : public SlotPanel {
public:
    Engine::Signal<int> OnChangeIndex; // with a deck's number

    void OnInit();
    void OnSetDeck();
    void OnUpInfo(const Entries& entries);
    void OnChangePlayerLevel();
    void OnHideNewMark();

private:
    DESCRIBED_FIELDS(BattleDeck)

    void SetSlot(Card slot, int cardId);

    Engine::Ref<UIButton> _indexButton;

    DeckButtons _indexButtons;
};

}
