/*
 * Keeps the card catalogue and the player's decks. OnSetData takes the decks, builds the catalogue
 * from the tables if there is none, and then writes counts and levels into its entries. Each entry
 * stands both in the list of its kind and in ElementList as one shared object, so a change made
 * through either is seen in both.
 */
#include "online/player/DeckModel.h"

#include "engine/OfThisRun.h"
#include "online/service/models/DeckModels.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

#include <algorithm>

namespace UI2::Lobby::Deck {
namespace {

// Walks the list from the front and gives the first match.
template <class Entry>
std::shared_ptr<Entry> Find(const std::vector<std::shared_ptr<Entry>>& entries, int id) {
    const auto found = std::ranges::find(entries, id, &Entry::Id);
    return found == entries.end() ? nullptr : *found;
}

}

// Starts with a list of its own, so DeckList and GetDeck work before the player's data have come.
DeckModel::DeckModel() : _decks(std::make_shared<::Lobby::DeckInfoListModel>()) {}

DeckModel& DeckModel::Instance() {
    return Engine::OfThisStart<DeckModel>();
}

void DeckModel::OnSetData(std::shared_ptr<::Lobby::DeckInfoListModel> decks, const OwnedCards& ownedCards) {
    _decks = std::move(decks);
    SelectDeckNo = _decks->CurrentUsingDeck;
    // A filled SkillList is the sign that the catalogue stands. Later data then change the entries
    // in place, and views that hold them see the new numbers.
    if (SkillList.empty())
        OnSetSdb();
    SetElements(ownedCards);
}

void DeckModel::OnSetSdb() {
    const auto& tables = Common::StaticInfo::StaticInfoManager::Instance();
    // Cleared first, so a second build doubles nothing. Entries that views still hold from the old
    // lists no longer follow the catalogue.
    MonsterList.clear();
    SkillList.clear();
    SummonerList.clear();
    ElementList.clear();
    for (const auto& actor : tables.ActorInfos().GetList()) {
        if (actor->IsHide || actor->Id == 0)
            continue;
        // The id alone tells the kind: from the Monster bound upwards it is a monster, below it a
        // summoner.
        if (actor->Id >= static_cast<int>(Common::Types::PellixNumRange::Monster))
            ElementList.push_back(MonsterList.emplace_back(std::make_shared<MonsterModel>(actor->Id, 0, 0)));
        else
            ElementList.push_back(SummonerList.emplace_back(std::make_shared<SummonerModel>(actor->Id)));
    }
    for (const auto& skill : tables.SkillInfos().GetList()) {
        // Looks in SummonerList, so the actors have to be read before the skills.
        const bool isSummonerSkill =
            std::ranges::find(SummonerList, skill->Id, &SummonerModel::SummonerSkillId) != SummonerList.end();
        ElementList.push_back(SkillList.emplace_back(
            std::make_shared<SkillModel>(skill->Id, 0, 0, skill->IsUsable, isSummonerSkill)));
    }
}

void DeckModel::SetElements(const OwnedCards& ownedCards) {
    for (const auto& card : ownedCards) {
        // An id that the catalogue lacks, such as that of a hidden monster, is passed over.
        if (const auto entry = GetElementModel(card->Id)) {
            entry->Count = card->Count;
            entry->Level = card->Level;
        }
    }
}

// Adds to the count, while SetElements replaces it; a negative number takes away.
void DeckModel::OnAddCount(int id, int count) {
    if (const auto entry = GetElementModel(id))
        entry->Count += count;
}

std::shared_ptr<MonsterModel> DeckModel::GetMonster(int id) const {
    return Find(MonsterList, id);
}

std::shared_ptr<SkillModel> DeckModel::GetSkill(int id) const {
    return Find(SkillList, id);
}

std::shared_ptr<SummonerModel> DeckModel::GetSummoner(int id) const {
    return Find(SummonerList, id);
}

std::shared_ptr<ElementModel> DeckModel::GetElementModel(int id) const {
    return Find(ElementList, id);
}

std::vector<std::shared_ptr<::Lobby::DeckInfo>>& DeckModel::DeckList() const {
    return _decks->DeckList;
}

std::shared_ptr<::Lobby::DeckInfo> DeckModel::GetDeck(int deckNo) const {
    // With three decks, 1 to 3 give entries 0 to 2, while 0 and 4 give none.
    return deckNo >= 1 && deckNo <= std::ssize(DeckList()) ? DeckList()[deckNo - 1] : nullptr;
}

}
