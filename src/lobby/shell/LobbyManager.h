#pragma once

#include "engine/routine/Routine.h"
#include "foundation/events/EventComponent.h"
#include "foundation/events/lobby/CubeEvents.h"
#include "foundation/events/lobby/LeagueEvents.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "foundation/events/lobby/PlayerEvents.h"
#include "foundation/events/lobby/QuestEvents.h"
#include "foundation/events/lobby/TutorialEvents.h"

namespace UI2::Lobby {

// Answers what concerns the whole lobby and no single tab: the steps after the entry, the rewards that come
// unasked, and the cubes that are opened. The managers of the tabs are Manager::LobbyManagers.
class LobbyManager final : public Events::EventComponent {
public:
    using CardList = std::vector<std::shared_ptr<::Lobby::MonsterPellixModel>>;

    // Splits the largest piles until there are so many, for a cube that would look poor with fewer.
    static CardList SplitMaximumModels(CardList cards, int minimumCount);
    // A league's cube waits in the LobbyModel until the popup of its reward has closed.
    static void OnShowRewardCubePopup(int missionRewardId);

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;
    void Started() override;

private:
    void OnInitPlayerInfo();
    void OnCheckLobbyMission();
    void OnSetTutorial(const Events::OnSetTutorialParam& lesson);
    void OnCompleteTutorial(const Events::OnCompleteTutorialParam& lesson);
    void OnChangeMenu(const Events::OnChangeMenuParam& change);

    void OnRewardCompletedMission(const Events::OnRewardCompletedMissionParam& mission);
    void OnCheckLinearQuestResult(const Events::OnCheckLinearQuestResultParam& quest);
    void OnUpdatePeriodicMission(const Events::OnUpdatePeriodicMissionParam* update);

    void OnOpenCubeSlot(const Events::OnOpenCubeSlotParam& slot);
    void OnOpenCube(const Events::OnOpenCubeParam& cube);
    Engine::Routine ShowCube(Events::OnOpenCubeParam cube);

    void OnCompletTierLeague();
    void OnRefreshTierLeague(const Events::OnRefreshTierLeagueParam& league);
    void OnChangeNickName(const Events::OnChangeNickNameParam& change);
    void OnFeedbackSubmit(const Events::OnFeedbackSubmitParam& feedback);

    bool _isCraftCube = false; // the next cube comes from a slot
    bool _isOnBattleTab = false;
};

}
