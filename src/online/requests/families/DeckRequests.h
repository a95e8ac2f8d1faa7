#pragma once

#include "online/requests/RequestFamily.h"
#include "online/service/models/DeckModels.h"

namespace Lobby {

// Changes decks and levels cards. A change of one deck is shown at once and taken back if the service refuses
// it; while one is on its way, others are dropped.
class DeckRequests final : public RequestFamily {
public:
    using RequestFamily::RequestFamily;

    // With `waitResponse` the change is told only when the service has accepted it.
    void UpdateDeck(int deckNo, int slot, int monsterId, bool waitResponse);
    // The cards of the slots in order. It follows the change that is on its way, and the deck changes only
    // when the service has accepted it.
    void UpdateDeckAll(int deckNo, const std::vector<int>& cards);
    void UpdateCurrentDeck(int deckNo);
    // Two monsters or two skills of the deck in use.
    void SwapDeck(int deckNo, int slot1, int slot2);
    void DeleteDeck(int64_t pid, int deckNo);

    // OnMonsterLevelUp tells of both, and of a refusal too.
    void LevelUpMonster(int monsterId, bool isUseJewel);
    void LevelUpSummonerSkill(int skillId, bool isUseJewel);

    void Release() override;
    const HttpMessageHandlers& GetHttpMessageHandlers() const override;

private:
    void BeginChange();
    // Gives the deck that was to be changed.
    std::shared_ptr<DeckInfo> EndChange(const DefaultResponseModel& reply, const char* operation);

    void OnUpdateDeck(const UpdateDeckModel& reply);
    void OnUpdateAllDeck(const UpdateAllDeckModel& reply);
    void OnUpdateCurrentDeck(const DefaultResponseModel& reply);
    void OnSwapDeck(const DefaultResponseModel& reply);
    void OnDeleteDeck(const DefaultResponseModel& reply);
    void OnMonsterLevelUp(const std::shared_ptr<MonsterLevelUpResponse>& reply);
    void OnSummonerSkillLevelUp(const std::shared_ptr<MonsterLevelUpResponse>& reply);
    static void TakeLevelUp(const std::shared_ptr<MonsterLevelUpResponse>& reply);

    int _changesOut = 0;
};

}
