#pragma once

#include "lobby/deck/DeckEditor.h"
#include "lobby/social/war/deck/ClanWarDeckData.h"

namespace Social {

class ClanWarCurrentDeck;
class ClanWarElementContainerList;

// The war deck and its pool. It sends what the player chooses; its popup hears what comes of that.
class ClanWarDeckView final : public UI2::Lobby::Deck::DeckEditor {
public:
    void SetData(ClanWarDeckData data);
    const ClanWarDeckData& GetData() const { return _data; }
    // The boards are drawn just above this order.
    void SetSortingOrder(int order);
    void OnShowToolTip(int cardId) override;

protected:
    void Created() override;
    void OnSwap(int slot, int cardId) override;
    void OnSwapDeckPosition(int targetSlot, int chosenSlot) override;

private:
    DESCRIBED_FIELDS(ClanWarDeckView)

    void Buy(int cardId);

    Engine::Ref<ClanWarCurrentDeck> _clanWarCurrentDeck;
    Engine::Ref<ClanWarElementContainerList> _elementContainerList;

    ClanWarDeckData _data;
};

}
