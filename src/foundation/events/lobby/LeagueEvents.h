/*
 * Carries the data of events about arena points, the tier league and the group league. The tier
 * league events wrap one shared model each, while the group league events are filled field by
 * field and hold whole lists of players.
 */
#pragma once

#include "engine/base/Ref.h"
#include "foundation/events/EventAttributeType.h"

#include <cstdint>
#include <map>
#include <memory>
#include <utility>
#include <vector>

namespace Lobby {
class EloInfoPopupElement;
struct GroupLeaguePlayerRankModel;
struct MatchInfo;
struct RewardTierLeagueRankingModel;
struct TierLeagueRankingModel;
}

// The arena's points and leagues.
namespace Events {

struct OnChangeEloParam : EventParamType {
    int PrevElo = 0;
    int CurrentElo = 0;
};

struct OnShowEloInfoPopupSelectElementParam : EventParamType {
    Engine::Ref<Lobby::EloInfoPopupElement> Element;
    bool IsMyElo = false;
};

struct OnListTierLeagueParam : EventParamType {
    OnListTierLeagueParam() = default;
    explicit OnListTierLeagueParam(std::shared_ptr<Lobby::TierLeagueRankingModel> model)
        : Model(std::move(model)) {}
    std::shared_ptr<Lobby::TierLeagueRankingModel> Model;
};

struct OnRefreshTierLeagueParam : EventParamType {
    OnRefreshTierLeagueParam() = default;
    explicit OnRefreshTierLeagueParam(std::shared_ptr<Lobby::RewardTierLeagueRankingModel> model)
        : Model(std::move(model)) {}
    std::shared_ptr<Lobby::RewardTierLeagueRankingModel> Model;
};

// Empty, because the event itself is the whole message; a receiver has to get the league's data
// elsewhere.
struct OnRefreshGroupLeagueParam : EventParamType {};

struct OnGetGroupLeaguePlayersParam : EventParamType {
    std::vector<std::shared_ptr<Lobby::GroupLeaguePlayerRankModel>> Players;
};

struct OnGetMyGroupLeaguePlayersParam : EventParamType {
    int64_t MyOidAccount = 0;
    std::vector<std::shared_ptr<Lobby::GroupLeaguePlayerRankModel>> Players;
    // Looking up an absent key with operator[] would insert a 0. Use find where a missing entry
    // must be told from a change of 0.
    std::map<int64_t, int> RankChanges;
};

// Belong to events that nothing sends today.

struct OnCloseEloAchiveMentPopupParam : EventParamType {
    bool IsComplet = false;
};

struct OnEloMatchSuccessParam : EventParamType {
    std::shared_ptr<Lobby::MatchInfo> MatchInfo;
};

}
