/*
 * Describes the deck and card records for reflection and implements the slot rules and the undoing
 * of refused deck changes.
 */
#include "online/service/models/DeckModels.h"

#include "engine/reflect/Describe.h"

#include <fmt/format.h>
#include <utility>

using namespace Lobby;

// PrevSlotData is left out because it is the client's undo copy.
DESCRIBE_RECORD(DeckInfo, (), (DeckNo, MonsterIds, SlotData))
DESCRIBE_RECORD(UpdateDeckModel, (DefaultResponseModel), (DeckNo, WaitResponse))
DESCRIBE_RECORD(UpdateAllDeckModel, (DefaultResponseModel), ())
DESCRIBE_RECORD(MonsterPellixModel, (), (Id, Level, Count, GainOverflowCount))
DESCRIBE_RECORD(MonsterPellixListModel, (), (MonsterList))
DESCRIBE_RECORD(MonsterLevelUpResponse, (DefaultResponseModel),
                (MonsterId, MonsterCount, MonsterLevel, IsLevelUp, NumericPlayerInfo, ProgressChanges,
                 PrivateCDP))

namespace Lobby {

int Deck::SummonerOf(const std::map<int, int>& slots) {
    const auto summoner = slots.find(StartSlot);
    if (summoner == slots.end())
        throw Engine::KeyNotFoundError("The deck has no summoner");
    return summoner->second;
}

bool Deck::CanSwap(const std::map<int, int>& slots, int slot1, int slot2) {
    // The summoner's slot 1 is excluded, and the slot must be filled.
    const auto isMovable = [&](int slot) {
        return slot > StartSlot && slot <= MaxSlot && slots.contains(slot);
    };
    // Both slots must lie on the same side of SkillStartSlot: 3 and 5 may swap, 5 and 6 may not.
    return isMovable(slot1) && isMovable(slot2) && (slot1 < SkillStartSlot) == (slot2 < SkillStartSlot);
}

void Deck::RollBack(std::map<int, int>& slots, std::optional<std::map<int, int>>& previous) {
    // The exchange empties the copy, so a second call changes nothing.
    if (previous)
        slots = *std::exchange(previous, std::nullopt);
}

const std::shared_ptr<DeckInfo>& DeckInfoListModel::GetDeckInfo(int deckNo) const {
    if (deckNo < 1 || deckNo > std::ssize(DeckList))
        throw std::out_of_range(fmt::format("There is no deck {} among {}", deckNo, DeckList.size()));
    // Deck numbers start at 1, so deck 1 is element 0.
    return DeckList[deckNo - 1];
}

bool DeckInfoListModel::ApplyPrevUsingDeckNo() {
    // With 3 in use and 1 remembered, it restores 1 and returns true; with equal numbers it
    // returns false. SetPrevUsingDeckNo must come first, since the initial 0 names no deck.
    return std::exchange(CurrentUsingDeck, _prevUsingDeckNo) != _prevUsingDeckNo;
}

}
