#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"
#include "lobby/deck/Cards.h"

namespace Engine {
class ScrollArea;
}

namespace UI2::Lobby::Deck {

namespace View {
class CardList;
class Select;
class SlotPanel;
class SubMenuButton;
class SwapBoard;
}

// The base of the screens on which a deck is changed: the deck above, all other cards in a list that scrolls
// under it, and the two boards on which a tap becomes a change. Whose cards they are is nothing to it.
class DeckEditor : public Engine::Component {
public:
    Engine::Signal<int> CardSelected; // the selection board has opened for this card

    void OnMoveMenu(int subMenuIndex);
    void OnShowSelect(int cardId);
    virtual void OnShowToolTip(int cardId) = 0;
    // A card of the list is to go into the deck; one of the deck is to change places.
    void OnUse(int cardId);
    void OnSwapPosition(int cardId);
    void CloseBoards();

    // The card in the deck, or else in the list; none when neither has it.
    Engine::Ref<Engine::SceneObject> GetSlot(int cardId) const;
    Engine::Ref<View::Select> Select() const { return _select; }
    Engine::Ref<View::SwapBoard> SwapBard() const { return _swapBard; }

protected:
    void Created() override;

    // What the player has chosen.
    virtual void OnSwap(int slot, int cardId) = 0;
    virtual void OnSwapDeckPosition(int targetSlot, int chosenSlot) = 0;

    Card CardOf(int cardId) const;

private:
    DESCRIBED_FIELDS(DeckEditor)

    void ChooseSlotFor(Card card);

    float GetTopPosY() const;
    void OnScrollValueChanged(glm::vec2 offset);
    void OnDragEvent(float position);
    int SectionAt(float position) const;
    void OnChangeSubMenu(int index);
    void OnChangeScroll(Card card);

    Engine::Ref<View::SlotPanel> _panel;
    Engine::Ref<View::SubMenuButton> _subMenuButton;
    Engine::Ref<View::CardList> _list;
    Engine::Ref<View::Select> _select;
    Engine::Ref<View::SwapBoard> _swapBard;
    Engine::Ref<Engine::ScrollArea> _scrollRect;

    float _dragPosY = 0;
};

}
