#pragma once

#include "lobby/deck/list/CardList.h"

namespace UI2::Lobby::Deck::View {

// All cards of the catalogue: those that the player owns, then what is still to be found.
class ElementContainerList final : public CardList {
public:
    // Builds the list, in place of what it held.
    void OnRefresh();
    void OnUpInfo(const Entries& entries);
    void OnChangePlayerLevel();
    void OnHideNewMark();

    bool HasNewMark() const { return _hasNewMark; }

protected:
    bool IsInDeck(int cardId) const override;

private:
    void OnSetCardCount(Type type);

    bool _hasNewMark = false;
};

}
