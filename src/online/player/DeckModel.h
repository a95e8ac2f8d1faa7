#pragma once

#include "online/player/ElementModel.h"

#include <memory>
#include <vector>

namespace Lobby {
struct DeckInfo;
struct DeckInfoListModel;
struct MonsterPellixModel;
}

namespace UI2::Lobby::Deck {

// The catalogue of all cards with what the player owns of each, and the player's decks. It lasts until
// a restart. Its entries are shared and change in place: a view that must keep one as it is makes a copy.
class DeckModel {
public:
    using OwnedCards = std::vector<std::shared_ptr<::Lobby::MonsterPellixModel>>;

    DeckModel();
    static DeckModel& Instance();

    // The player's data have come. Builds the catalogue the first time.
    void OnSetData(std::shared_ptr<::Lobby::DeckInfoListModel> decks, const OwnedCards& ownedCards);
    // Builds it from the tables, with nothing owned.
    void OnSetSdb();
    // Cards that are not named stay as they are.
    void SetElements(const OwnedCards& ownedCards);
    void OnAddCount(int id, int count);

    // None for an id that has no such entry.
    std::shared_ptr<MonsterModel> GetMonster(int id) const;
    std::shared_ptr<SkillModel> GetSkill(int id) const;
    std::shared_ptr<SummonerModel> GetSummoner(int id) const;
    std::shared_ptr<ElementModel> GetElementModel(int id) const;

    // MyInfo's own list, not a copy.
    std::vector<std::shared_ptr<::Lobby::DeckInfo>>& DeckList() const;
    // From 1; none for a number that names no deck.
    std::shared_ptr<::Lobby::DeckInfo> GetDeck(int deckNo) const;
    int SelectDeckNo = 0; // in use when the data were set

    // Hidden monsters and summoners are left out; hidden skills are there.
    std::vector<std::shared_ptr<MonsterModel>> MonsterList;
    std::vector<std::shared_ptr<SkillModel>> SkillList;
    std::vector<std::shared_ptr<SummonerModel>> SummonerList;
    std::vector<std::shared_ptr<ElementModel>> ElementList; // all of them, in the order of the tables

private:
    std::shared_ptr<::Lobby::DeckInfoListModel> _decks;
};

}
