#pragma once

#include "online/requests/RepeatedQuestion.h"
#include "online/requests/RequestFamily.h"
#include "online/service/models/LeagueModels.h"

namespace Lobby {

// The ranking of the tier league, and the player's group in the group league, which is kept up to date while
// the lobby is open. A callback is called once, whatever becomes of its request.
class LeagueRequests final : public RequestFamily {
public:
    using RequestFamily::RequestFamily;

    using Members = std::shared_ptr<GetGroupLeaguePlayersModel>; // none when they could not be had
    using Order = std::optional<std::vector<int64_t>>;           // of a group's players, the first first

    void ListTierLeague();
    // More and more seldom while the service does not tell how the season has ended.
    void RefreshTierLeague();
    // Once a season is over, a player of its league has other trophies and a reward.
    static void LookForSeasonEnd();

    void RefreshGroupLeague(std::function<void(bool success)> doneCallback = {});
    // More and more seldom while the service has no next one.
    void RefreshPaidGroup();
    // These two are one request: while either is out, both fail.
    void GetGroupLeaguePlayers(int64_t groupId, std::function<void(const Members&)> doneCallback);
    void GetMyGroupLeaguePlayers(std::function<void(const Members&)> doneCallback = {});
    // Begins the regular updates anew.
    void UpdateGroupLeague();

    // The places gained by everybody who is in both.
    static std::map<int64_t, int> CheckRankChanged(const Order& prev, const Order& cur);
    // Opens the ranking once a day, and when the player has crossed the line of promotion or demotion.
    void CheckShowRankingPopupGroupLeagueView(const Order& cur, const Order& prev);

    void Release() override;
    const HttpMessageHandlers& GetHttpMessageHandlers() const override;

private:
    void OnListTierLeague(const std::shared_ptr<TierLeagueRankingModel>& reply);
    void OnRefreshTierLeague(const std::shared_ptr<RewardTierLeagueRankingModel>& reply);
    void OnRefreshGroupLeague(const RefreshGroupLeagueModel& reply);
    void ShowResultOfLastRound();
    void OnGetGroupLeaguePlayers(const Members& reply);
    void TakeMyGroup(GetGroupLeaguePlayersModel& group);
    static Engine::Routine ShowRankingLast();
    Engine::Routine KeepUpdating();
    void Update();

    bool _isGroupMissed = false; // the last refresh has brought nothing
    RepeatedQuestion _forTheGroup{30}, _forTheSeason{30};
    Engine::RoutineHandle _updates;
    Engine::RoutineHandle _ranking; // waits for its turn
    std::function<void(bool)> _refreshGroupLeagueCallback;
    std::function<void(const Members&)> _getGroupLeaguePlayersCallback;
};

}
