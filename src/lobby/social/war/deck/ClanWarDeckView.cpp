/*
 * Binds the shared deck editor to the clan war: it keeps the snapshot, passes it to the current
 * deck and the pool, and turns swaps and purchases into requests. It does not change its own data
 * when it sends one; what is on show changes with the next SetData.
 */
#include "lobby/social/war/deck/ClanWarDeckView.h"

#include "engine/reflect/Describe.h"
#include "lobby/deck/boards/Layers.h"
#include "lobby/deck/boards/SwapBoard.h"
#include "lobby/social/war/cards/ClanWarTooltip.h"
#include "lobby/social/war/deck/ClanWarCurrentDeck.h"
#include "lobby/social/war/deck/ClanWarElementContainerList.h"
#include "lobby/social/war/deck/ClanWarSelect.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/ClanWarRequests.h"

DESCRIBE_COMPONENT(Social::ClanWarDeckView, (UI2::Lobby::Deck::DeckEditor),
                   (_clanWarCurrentDeck, _elementContainerList), ())

namespace Social {

void ClanWarDeckView::Created() {
    DeckEditor::Created();
    Select()->Get<ClanWarSelect>()->OnClickBuyButton.Add({this, &ClanWarDeckView::Buy});
}

void ClanWarDeckView::SetData(ClanWarDeckData data) {
    // Stored first, because the children are given the kept copy and the argument is empty after
    // the move.
    _data = std::move(data);
    _clanWarCurrentDeck->SetData(_data);
    _elementContainerList->SetData(_data);
}

void ClanWarDeckView::SetSortingOrder(int order) {
    // Cancels BoardInList out of the sum: for a popup at order 20, shift plus BoardInList is 21,
    // whatever BoardInList is.
    Select()->LayerShift = SwapBard()->LayerShift = order + 1 - UI2::Lobby::Deck::View::Layers::BoardInList;
}

void ClanWarDeckView::OnShowToolTip(int cardId) {
    const ClanWarCardData* card = _data.Find(cardId);
    // A card missing from the snapshot opens no tooltip.
    if (const auto tooltip = card != nullptr ? ClanWarTooltip::Open(cardId) : nullptr) {
        tooltip->OnUseButtonClick = {this, &ClanWarDeckView::OnUse};
        tooltip->Show(*card, false, true);
    }
}

void ClanWarDeckView::OnSwap(int slot, int cardId) {
    ClanHandler::Instance()->War().UpdateDeck(slot, cardId);
}

void ClanWarDeckView::OnSwapDeckPosition(int targetSlot, int chosenSlot) {
    ClanHandler::Instance()->War().SwapDeck(targetSlot, chosenSlot);
}

// A purchase is sent as a level-up; the popup's OnLevelUp finds out which of the two it was.
void ClanWarDeckView::Buy(int cardId) {
    ClanHandler::Instance()->War().LevelUpMonster(cardId, nullptr);
}

}
