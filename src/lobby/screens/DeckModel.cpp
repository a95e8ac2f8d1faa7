/*
 * Keeps the deck list and the level of each owned card for one run; new data replace the old as a
 * whole.
 */
#include "lobby/screens/DeckModel.h"

#include "engine/OfThisRun.h"

namespace UI2::Lobby {

DeckModel& DeckModel::Instance() {
    return Engine::OfThisRun<DeckModel>();
}

void DeckModel::OnSetData(const ::Lobby::DeckInfoListModel& decks,
                          const std::vector<std::shared_ptr<::Lobby::MonsterPellixModel>>& ownedCards) {
    _decks = decks;
    // Without this, cards missing from the new data would keep their old level.
    _levels.clear();
    for (const auto& card : ownedCards)
        if (card != nullptr)
            _levels[card->Id] = card->Level;
}

int DeckModel::LevelOf(int cardId) const {
    const auto found = _levels.find(cardId);
    return found != _levels.end() ? found->second : 0;
}

}
