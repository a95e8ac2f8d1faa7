#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"
#include "lobby/deck/Cards.h"

namespace Engine {
class RawPicture;
class ScrollArea;
}

namespace UI2::Lobby {
enum class SceneName : int;
}

namespace UI2::Lobby::Deck {

class DeckManager;

namespace View {
class BattleDeck;
class ElementContainerList;
class Select;
class SubMenuButton;
class SwapBoard;
}

// The deck tab's screen: the deck in use above, all other cards in a list that scrolls under it, and the two
// boards on which a tap becomes a change of the deck.
class DeckView final : public Engine::Component {
public:
    Engine::Signal<int> CardSelected; // the selection board has opened for this card

    // Nothing is drawn before Init.
    void Init();
    void UpdateDeck();
    void UpdateCardInfo(const Entries& entries);
    void OnMonsterLevelUp(int cardId, bool isNew);
    void OnChangePlayerLevel();
    void OnChangeMysticOrbLevel();
    void OnChangeMenu(SceneName tab);
    void OnMoveMenu(int subMenuIndex);

    void OnShowSelect(int cardId);
    void OnShowToolTip(int cardId);
    // A card of the list is to go into the deck; one of the deck is to change places.
    void OnUse(int cardId);
    void OnSwapPosition(int cardId);
    void OnUpgrade(int cardId);

    // The card in the deck, or else in the list; none when neither has it.
    Engine::Ref<Engine::SceneObject> GetSlot(int cardId) const;
    Engine::Ref<View::Select> Select() const { return _select; }
    Engine::Ref<View::SwapBoard> SwapBard() const { return _swapBard; }

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(DeckView)

    Card CardOf(int cardId) const;
    void ChooseSlotFor(Card card);
    void OnSwap(int slot, int cardId);
    void OnSwapDeckPosition(Card target, Card chosen);
    void OnChangeDeckIndex(int deckNo);
    void CloseBoards();

    float GetTopPosY() const;
    void OnScrollValueChanged(glm::vec2 offset);
    void OnDragEvent(float position);
    int SectionAt(float position) const;
    void OnChangeSubMenu(int index);
    void OnChangeScroll(Card card);
    void UpdateBattleDeckBackground();

    Engine::Ref<View::BattleDeck> _battleDeck;
    Engine::Ref<View::SubMenuButton> _subMenuButton;
    Engine::Ref<View::ElementContainerList> _elementContainerList;
    Engine::Ref<View::Select> _select;
    Engine::Ref<View::SwapBoard> _swapBard;
    Engine::Ref<Engine::ScrollArea> _scrollRect;
    Engine::Ref<Engine::RawPicture> _battleDeckBackground;

    Engine::Ref<DeckManager> _deckManager;
    bool _isInit = false;
    bool _isSelect = false; // this is the open tab
    float _dragPosY = 0;
};

}
