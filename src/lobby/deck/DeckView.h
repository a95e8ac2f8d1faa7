/*
 * Adds the battle deck and the card list to the general deck editor; DeckManager calls the public
 * methods when data changes, and the overrides pass the player's choices back to it.
 */
#pragma once

#include "lobby/deck/DeckEditor.h"

namespace Engine {
class RawPicture;
}

namespace UI2::Lobby {
enum class SceneName : int;
}

namespace UI2::Lobby::Deck {

class DeckManager;

namespace View {
class BattleDeck;
class ElementContainerList;
}

// The deck tab's screen: the editor of the player's own decks.
class DeckView final : public DeckEditor {
public:
    // Nothing is drawn before Init.
    void Init();
    void UpdateDeck();
    void UpdateCardInfo(const Entries& entries);
    // isNew is true for a summoner just won from a mission and false after an upgrade.
    void OnMonsterLevelUp(int cardId, bool isNew);
    void OnChangePlayerLevel();
    void OnChangeMysticOrbLevel();
    void OnChangeMenu(SceneName tab);

    void OnShowToolTip(int cardId) override;
    void OnUpgrade(int cardId);

protected:
    void Created() override;
    void OnSwap(int slot, int cardId) override;
    void OnSwapDeckPosition(int targetSlot, int chosenSlot) override;

private:
    DESCRIBED_FIELDS(DeckView)

    void OnChangeDeckIndex(int deckNo);
    void UpdateBattleDeckBackground();

    Engine::Ref<View::BattleDeck> _battleDeck;
    Engine::Ref<View::ElementContainerList> _elementContainerList;
    Engine::Ref<Engine::RawPicture> _battleDeckBackground;

    Engine::Ref<DeckManager> _deckManager;
    // Set by Init and never reset; updates that may arrive earlier test it.
    bool _isInit = false;
    bool _isSelect = false; // this is the open tab
};

}
