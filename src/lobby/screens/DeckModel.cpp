#include "lobby/screens/DeckModel.h"

namespace UI2::Lobby {

DeckModel& DeckModel::Instance() {
    static DeckModel model;
    return model;
}

void DeckModel::OnSetData(const ::Lobby::DeckInfoListModel& decks,
                          const std::vector<std::shared_ptr<::Lobby::MonsterPellixModel>>& ownedCards) {
    _decks = decks;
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
