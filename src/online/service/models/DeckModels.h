#pragma once

#include "foundation/shared/Types.h"
#include "online/service/models/AccountModels.h"
#include "online/service/models/Progresses.h"

#include <map>
#include <optional>
#include <vector>

// Decks and cards.
namespace Lobby {

// The slots of every deck: the summoner, four monsters, four skills.
namespace Deck {
inline constexpr int StartSlot = 1;
inline constexpr int MonsterStartSlot = 2;
inline constexpr int SkillStartSlot = 6;
inline constexpr int MaxSlot = 9;

// Throws KeyNotFoundError for a deck without one.
int SummonerOf(const std::map<int, int>& slots);
// Two monsters may change places, and two skills.
bool CanSwap(const std::map<int, int>& slots, int slot1, int slot2);
// After a refused change.
void RollBack(std::map<int, int>& slots, std::optional<std::map<int, int>>& previous);
}

struct DeckInfo {
    int SummonerId() const { return Deck::SummonerOf(SlotData); }
    void ApplyPrevSlotData() { Deck::RollBack(SlotData, PrevSlotData); }

    int DeckNo = 0; // from 1
    std::vector<int> MonsterIds;
    std::map<int, int> SlotData;                    // slot to card
    std::optional<std::map<int, int>> PrevSlotData; // while a change awaits its answer
};

// The player's decks, as the client holds them.
struct DeckInfoListModel {
    // Both throw for a number that names no deck.
    const std::shared_ptr<DeckInfo>& GetDeckInfo(int deckNo) const;
    const std::shared_ptr<DeckInfo>& GetCurrentDeckInfo() const { return GetDeckInfo(CurrentUsingDeck); }

    // Before another deck is chosen, and after the service has refused that: true if there was a way back.
    void SetPrevUsingDeckNo() { _prevUsingDeckNo = CurrentUsingDeck; }
    bool ApplyPrevUsingDeckNo();

    int CurrentUsingDeck = 0; // from 1
    std::vector<std::shared_ptr<DeckInfo>> DeckList;
    bool IsRequestUpdateDeck = false; // a change is on its way; further ones are dropped

private:
    int _prevUsingDeckNo = 0;
};

struct UpdateDeckModel : DefaultResponseModel {
    int DeckNo = 0;
    bool WaitResponse = false; // as in the request
};

struct UpdateAllDeckModel : DefaultResponseModel {};

// A card that the player owns or is given: summoner, monster or skill.
struct MonsterPellixModel {
    int Id = 0;
    int Level = 0;
    int Count = 0;
    int GainOverflowCount = 0; // given beyond what can be held, and paid as gold
};

struct MonsterPellixListModel {
    std::vector<std::shared_ptr<MonsterPellixModel>> MonsterList;
};

struct MonsterLevelUpResponse : DefaultResponseModel {
    int MonsterId = 0;
    int MonsterCount = 0;
    int MonsterLevel = 0;
    bool IsLevelUp = false;
    std::shared_ptr<NumericPlayerInfoModel> NumericPlayerInfo;
    Lobby::ProgressChanges ProgressChanges;
    int PrivateCDP = 0;
};

}
