#pragma once

#include "foundation/events/EventComponent.h"
#include "foundation/events/lobby/LeagueEvents.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "foundation/events/lobby/PlayerEvents.h"
#include "foundation/events/lobby/QuestEvents.h"
#include "foundation/events/lobby/TutorialEvents.h"

namespace UI2::Lobby {

// Answers what concerns the whole lobby and no single tab: the steps after the entry, and the rewards that
// come unasked. The managers of the tabs are Manager::LobbyManagers.
class LobbyManager final : public Events::EventComponent {
public:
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

    void OnCompletTierLeague();
    void OnRefreshTierLeague(const Events::OnRefreshTierLeagueParam& league);
    void OnChangeNickName(const Events::OnChangeNickNameParam& change);
    void OnFeedbackSubmit(const Events::OnFeedbackSubmitParam& feedback);

    bool _isOnBattleTab = false;
};

}
