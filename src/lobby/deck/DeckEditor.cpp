/*
 * Connects the panel of the deck, the list of cards, the two boards, the sub menu and the scroll
 * area, which report to this class through the callbacks set in Created. A tapped card goes
 * through OnShowSelect to the selection board, from there through OnUse or OnSwapPosition to the
 * swap board, and ends in OnSwap or OnSwapDeckPosition. Scrolling takes a second path: each
 * movement decides whether the deck is in view and which section is marked, with _dragPosY
 * carrying the last position from one call to the next.
 */
#include "lobby/deck/DeckEditor.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/ScrollArea.h"
#include "lobby/deck/boards/Select.h"
#include "lobby/deck/boards/SwapBoard.h"
#include "lobby/deck/list/CardList.h"
#include "lobby/deck/list/SubMenuButton.h"
#include "lobby/deck/panel/SlotPanel.h"

#include <algorithm>
#include <limits>

DESCRIBE_COMPONENT(UI2::Lobby::Deck::DeckEditor, (),
                   (_panel, _subMenuButton, _list, _select, _swapBard, _scrollRect), ())

namespace UI2::Lobby::Deck {

using namespace Engine;

// Distances below the top of the list's window.
constexpr float topWithoutDeck = 130, restWithoutDeck = 150;
// While the last position is within this distance of the list's start, scrolling either way keeps
// the deck in view.
constexpr float deckStaysUpTo = 100;
constexpr float usualThreshold = -1;

void DeckEditor::Created() {
    _select->OnUseButtonClick.Add({this, &DeckEditor::OnUse});
    _select->OnShowToolTip.Add({this, &DeckEditor::OnShowToolTip});
    _select->OnSwapPosition.Add({this, &DeckEditor::OnSwapPosition});
    // The selection is closed before the swap is passed on, so that it does not outlast the state
    // it was made in.
    _swapBard->OnSwap = {this, [this](int slot, int cardId) {
                             _select->OnClose();
                             OnSwap(slot, cardId);
                         }};
    // Cards in the deck carry their slot in Index, so a pair of cards becomes a pair of slots
    // here.
    _swapBard->OnSwapPosition = {this, [this](Card target, Card chosen) {
                                     _select->OnClose();
                                     OnSwapDeckPosition(target->Index, chosen->Index);
                                 }};
    _swapBard->OnClose.Add({_select.Get(), &View::Select::OnClose}); // the chosen card goes back to its place
    // Takes back the infinite threshold set by ChooseSlotFor; otherwise the list could no longer
    // be dragged once a slot had been chosen.
    _swapBard->OnClose.Add({this, [this] { _scrollRect->SetDragThreshold(usualThreshold); }});
    _panel->OnButtonClick = {this, [this](int /* slot */, int cardId) { OnShowSelect(cardId); }};
    _list->OnButtonClick = {this, &DeckEditor::OnShowSelect};
    // A long touch stands for a press of the use button, so it does nothing while that button is
    // disabled.
    _list->OnLongTouch = {this, [this] {
                              if (_select->UseEnable())
                                  _select->UseButtonClick();
                          }};
    _subMenuButton->OnChangeMenu.Add({this, &DeckEditor::OnChangeSubMenu});
    _scrollRect->Moved.Add({this, &DeckEditor::OnScrollValueChanged});
}

void DeckEditor::OnMoveMenu(int subMenuIndex) {
    _subMenuButton->GoSelectMenuList(subMenuIndex);
}

void DeckEditor::CloseBoards() {
    _swapBard->Close();
    _select->OnClose();
}

Card DeckEditor::CardOf(int cardId) const {
    // The deck comes first, so a card shown in both places is found with its slot in Index.
    const Card inDeck = FindCard(_panel->Lists(), cardId);
    return inDeck ? inDeck : FindCard(_list->Elements(), cardId);
}

Ref<SceneObject> DeckEditor::GetSlot(int cardId) const {
    const Card card = CardOf(cardId);
    return card ? &card->Owner() : nullptr;
}

void DeckEditor::OnShowSelect(int cardId) {
    const Card card = CardOf(cardId);
    if (_swapBard->IsOpen() || !card || !card->IsUsable())
        return;
    // Index 0 marks a card outside the deck; any other value is its slot.
    const bool isInDeck = card->Index != 0;
    if (!isInDeck)
        OnChangeScroll(card);
    _select->OnSetData(card, _panel->GetReplaceableElement(card).size() > 1, isInDeck);
    CardSelected(cardId);
}

void DeckEditor::OnUse(int cardId) {
    const Card card = CardOf(cardId);
    // A card already in the deck, or one that the player does not own, may be looked at but not
    // used.
    if (!card || card->Index != 0 || !IsOwned(*card->Info()))
        return;
    _panel->OnShowBattleDeck();
    OnChangeScroll(card);
    // A summoner has its own way through the swap board. Another card goes straight into an empty
    // slot, by the same OnSwap callback that closes the selection; 0 from EmptySlotFor means there
    // is none, and then the player chooses.
    if (IsSummoner(card))
        _swapBard->OnSetSummoner(card);
    else if (const int slot = _panel->EmptySlotFor(card))
        _swapBard->OnSwap(slot, cardId);
    else
        ChooseSlotFor(card);
}

void DeckEditor::OnSwapPosition(int cardId) {
    // Only the panel is searched, as a card outside the deck has no position to change.
    if (const Card card = FindCard(_panel->Lists(), cardId))
        ChooseSlotFor(card);
}

void DeckEditor::ChooseSlotFor(Card card) {
    _select->OnSetUse(card);
    _swapBard->OnSetData(card, _panel->GetReplaceableElement(card));
    // The finger that has held a card may go on to the deck, and must not scroll it away.
    _scrollRect->SetDragThreshold(std::numeric_limits<float>::infinity());
}

float DeckEditor::GetTopPosY() const {
    // The height at which the visible part of the list begins: below the deck while that is shown,
    // else at a fixed distance.
    return _panel->IsShow() ? _list->Padding().Top : topWithoutDeck;
}

// Only the player's own scrolling moves the deck aside: not a jump to a card, nor the spring at the list's
// end.
void DeckEditor::OnScrollValueChanged(glm::vec2 offset) {
    // Positions past the end count as the end. If the largest offset is 900, springing back from
    // 940 to 920 is 900 both times and does not pass for scrolling up.
    const float position = std::min(offset.y, _scrollRect->LargestOffset().y);
    // A wheel moves the list without a drag and without velocity. A glide started by the code
    // could look the same, hence the second test.
    const bool isByWheel = _scrollRect->Velocity().y == 0 && !_list->HasJustGlided();
    if (_scrollRect->IsDragged() || isByWheel)
        OnDragEvent(position);
    else if (position <= deckStaysUpTo)
        _panel->OnShowBattleDeck();
    // Stored only now, because OnDragEvent compares the new position with the previous one.
    _dragPosY = position;
    _panel->FollowList(offset.y);
    _subMenuButton->OnSelectMenu(SectionAt(offset.y + GetTopPosY()));
}

void DeckEditor::OnDragEvent(float position) {
    // From 400 to 450 the deck hides, from 400 to 380 it returns, and an equal position changes
    // nothing. The limit is held against the previous position: a step from 80 to 160 still shows
    // the deck, and the next one to 200 hides it.
    if (_dragPosY <= deckStaysUpTo || position < _dragPosY)
        _panel->OnShowBattleDeck();
    else if (position > _dragPosY)
        _panel->OnHideBattleDeck();
}

// The last section counts a little early: the list may end before it reaches the top.
int DeckEditor::SectionAt(float position) const {
    constexpr float lead = 300, rounding = 1;
    const int count = static_cast<int>(_subMenuButton->Buttons().size());
    for (int i = 0; i < count; ++i) {
        // Container positions grow more negative further down, so the minus turns them into
        // depths. The margin of 1 lets a glide that stops just short of a section still count.
        const float start = -_list->GetContainerPosition(i) - rounding;
        const float end = -lead - _list->GetContainerPosition(i + 1);
        // With the next container at -1000, end is -300 + 1000 = 700. A negative end leaves only a
        // lower bound: a start of 999 then counts from 699 on.
        if (end >= 0 ? start <= position && position < end : position >= start - lead)
            return i;
    }
    return 0;
}

void DeckEditor::OnChangeSubMenu(int index) {
    // The reverse of the sum in OnScrollValueChanged: a container at -1000 and a top of 130 give
    // an offset of 870, and 870 + 130 is the section's depth again.
    _list->GlideTo(-(_list->GetContainerPosition(index) + GetTopPosY()), 0.3f);
}

// Leaves room for the selection board below the card, and keeps the card from under the deck.
void DeckEditor::OnChangeScroll(Card card) {
    constexpr float slack = 10, seconds = 0.25f;
    const float depth = _list->DepthOf(card);
    // Measured from where the list is heading, not from where it is, so a glide under way is taken
    // into account.
    const float belowTop = depth - _list->Destination();
    const float lowest = _scrollRect->Viewport()->Transform.Size().y - _list->Padding().Bottom;
    // With the deck hidden, a card is brought to 150 though 130 would do, so that it rests a
    // little clear of the edge and a second call leaves it there.
    if (belowTop < GetTopPosY())
        _list->GlideTo(depth - (_panel->IsShow() ? GetTopPosY() : restWithoutDeck), seconds);
    else if (belowTop > lowest + slack)
        _list->GlideTo(depth - lowest, seconds);
}

}
