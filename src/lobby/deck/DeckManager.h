#pragma once

#include "collection/tabs/LobbyManager.h"
#include "foundation/events/EventComponent.h"
#include "foundation/events/lobby/CubeEvents.h"
#include "foundation/events/lobby/DeckEvents.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "foundation/events/lobby/PlayerEvents.h"
#include "foundation/events/lobby/QuestEvents.h"
#include "foundation/events/lobby/TutorialEvents.h"

namespace UI2::Lobby::Deck {

class DeckView;

// Runs the deck tab: passes the player's edits on to the service, keeps the card catalogue in step with what
// they win and level, and tells the DeckView beside it what to redraw.
class DeckManager final : public Events::WithEvents<Manager::LobbyManager> {
public:
    void UpdateDeck(int deckNo, int slot, int cardId, bool waitResponse);
    // In the deck in use.
    void SwapDeck(int slot1, int slot2);
    void LevelUpMonster(int cardId);
    void OnChangeDeckIndex(int deckNo);
    void OnEnterTrainingRoom();

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;

private:
    using CardList = std::vector<std::shared_ptr<::Lobby::MonsterPellixModel>>;

    void OnInitPlayerInfo();
    void OnActiveTutorial(const Events::OnActiveTutorialParam& lesson);
    void OnChangeDeckOk();
    void OnMonsterLevelUp(const Events::OnMonsterLevelUpParam& levelUp);
    void OnChangeNumericPlayerInfo(const Events::OnChangeNumericPlayerInfoParam& change);
    void OnChangeMysticOrbLevel();
    void OnChangeMenu(const Events::OnChangeMenuParam& menu);
    void OnMoveMenu(const Events::OnMoveMenuParam& menu);

    void OnOpenCube(const Events::OnOpenCubeParam& cube);
    template <class Param>
    void OnQuestResult(const Param& quest);
    void OnRefreshDeckView(const Events::OnRefreshDeckViewParam& won);
    void OnRewardCompletedMission(const Events::OnRewardCompletedMissionParam& mission);
    void TakeCards(const CardList& cards);

    Engine::Ref<DeckView> _view;
};

}
