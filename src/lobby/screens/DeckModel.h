#pragma once

#include "online/service/models/DeckModels.h"

namespace UI2::Lobby {

// The player's decks and cards, as the views of the lobby read them.
class DeckModel {
public:
    static DeckModel& Instance();

    void OnSetData(const ::Lobby::DeckInfoListModel& decks,
                   const std::vector<std::shared_ptr<::Lobby::MonsterPellixModel>>& ownedCards);

    // None before the data are set, or when the service named a deck that it did not send.
    std::shared_ptr<::Lobby::DeckInfo> SelectedDeck() const { return _decks.CurrentDeck(); }
    // 0 for a card that the player does not own.
    int LevelOf(int cardId) const;

private:
    ::Lobby::DeckInfoListModel _decks;
    std::map<int, int> _levels;
};

}
