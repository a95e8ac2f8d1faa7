/*
 * Declares a tab with one child view for each league state and a single redraw method,
 * OnChangeState, which serves the opening, the player list event and the ends of both timers.
 */
#pragma once

#include "lobby/ranking/RankingPopupView.h"

namespace Ranking {

class GroupLeagueCounting;
class GroupLeagueInProgress;
class GroupLeagueLock;
class GroupLeagueMaintenance;
class GroupLeaguePreparing;

// The group league's tab: one view for each of the league's states.
class RankingPopupGroupLeagueView final : public RankingPopupView {
public:
    void OnInit() override;
    void OnShow(bool isShown) override;

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(RankingPopupGroupLeagueView)

    void OnChangeState(bool focusesMine);
    // The event is just a prompt: the redraw takes its data from GroupLeagueHelper.
    void OnGetMyGroupLeaguePlayers() { OnChangeState(false); }
    void EndRound();
    void EndCounting();
    void OpenAllLeagues();
    void OpenInfo();

    Engine::Ref<GroupLeagueLock> _lock;
    Engine::Ref<GroupLeagueMaintenance> _maintenance;
    Engine::Ref<GroupLeaguePreparing> _preparing;
    Engine::Ref<GroupLeagueInProgress> _inProgress;
    Engine::Ref<GroupLeagueCounting> _counting;
    Engine::Ref<Engine::SceneObject> _infoButtonBadge;
};

}
