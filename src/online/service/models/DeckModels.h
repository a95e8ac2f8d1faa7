#pragma once

#include "foundation/shared/Types.h"

#include <map>
#include <memory>
#include <vector>

// Decks, cards and cubes.
namespace Lobby {

// The slots of every deck: the summoner, four monsters, four skills.
namespace Deck {
inline constexpr int StartSlot = 1;
inline constexpr int MonsterStartSlot = 2;
inline constexpr int SkillStartSlot = 6;
inline constexpr int MaxSlot = 9;
}

struct DeckInfo {
    int DeckNo = 0; // from 1
    std::vector<int> MonsterIds;
    std::map<int, int> SlotData; // slot to card
};

struct DeckInfoListModel {
    int CurrentUsingDeck = 0; // from 1
    std::vector<std::shared_ptr<DeckInfo>> DeckList;

    // None when the number names no deck.
    std::shared_ptr<DeckInfo> CurrentDeck() const;
};

// A card that the player owns or is given: summoner, monster or skill.
struct MonsterPellixModel {
    int Id = 0;
    int Level = 0;
    int Count = 0;
    int GainOverflowCount = 0;
};

// A cube held outside the slots.
struct CubeModel {
    int FixedCubeId = 0;
    Common::Types::ConsumeGrade Grade{};
    int Level = 0;
};

}
