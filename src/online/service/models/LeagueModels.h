#pragma once

#include "online/service/models/MissionModels.h"

// The tier league and the group league.
namespace Lobby {

struct TierLeagueRankingModel : DefaultResponseModel {
    std::vector<std::vector<std::string>> list; // best first: nickname, country, Elo, player id
};

struct RewardTierLeagueRankingModel : DefaultResponseModel {
    int Elo = 0;
    std::shared_ptr<CompletedMissionModel> CompletedMission;
};

// The few players who compete for points over one period.
struct GroupLeagueModel {
    int64_t GroupId = 0;
    Engine::DateTime StartTime;
    Engine::DateTime EndTime;
    Engine::DateTime RewardTime;
    bool BitRewarded = false;
    int Tier = 0;
};

// The player's own standing in a group.
struct GroupLeaguePlayerModel {
    int64_t OidAccount = 0;
    int64_t GroupId = 0;
    int64_t Point = 0;
    Engine::DateTime CreateTime;
    Engine::DateTime LastUpdate;
    int Tier = 0;
    int DeltaTier = 0; // at the end of the last period
};

struct GroupLeaguePlayerRankModel {
    int64_t OidAccount = 0;
    std::string Country;
    Engine::DateTime CreateTime;
    Engine::DateTime LastUpdate;
    std::string NickName;
    int64_t Point = 0;
};

struct RefreshGroupLeagueModel : DefaultResponseModel {
    std::shared_ptr<Lobby::GroupLeagueModel> GroupLeagueModel;
    std::shared_ptr<Lobby::GroupLeaguePlayerModel> GroupLeaguePlayerModel;
    std::shared_ptr<Lobby::GroupLeaguePlayerModel> LastGroupLeaguePlayer;
    std::shared_ptr<std::vector<BonusModel>> Bonuses; // none when the reply does not tell
};

struct GetGroupLeaguePlayersModel : DefaultResponseModel {
    std::vector<std::shared_ptr<GroupLeaguePlayerRankModel>> Players;
};

}
