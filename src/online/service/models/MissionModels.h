#pragma once

#include "online/service/models/CubeModels.h"

// Missions, their rewards, and the gifts of each day.
namespace Lobby {

// What a mission, a mail or a daily gift has paid.
struct RewardModel {
    std::vector<int> Ids; // of the missions or rewards
    std::shared_ptr<NumericPlayerInfoModel> NumericPlayerInfo;
    Lobby::ProgressChanges ProgressChanges;
    std::vector<CubeModel> Cubes;
    int Elo = 0; // afterwards
    std::vector<std::shared_ptr<TicketModel>> Tickets;
    std::shared_ptr<LicenseModel> License;
    std::vector<int> Summoners;
    int TimeElixir = 0;     // gained
    int CubePieceCount = 0; // gained
    int PrivateCDP = 0;     // the player's own clan-war points afterwards; 0 when unchanged
};

struct RewardWithOpenCubeModel : RewardModel {
    std::shared_ptr<OpenCubeResultModel> OpenCubeResult;
};

struct CompletedMissionModel {
    int numMissionId = 0;
    bool bitIsRewarded = false;
};

struct CompletedMissionsModel : DefaultResponseModel {
    std::vector<int> MissionIds;
    std::vector<int> AlreadyCompleteMissionIds;
    bool IsDummyResponse = false; // made by the client, ahead of the service's
};

struct PeriodicMissionModel : DefaultResponseModel {
    int id = 0;
    int completeCount = 0;
    int remainCount = 0;
    Engine::DateTime lastReceive;
};

struct RewardMissionModel : DefaultResponseModel {
    std::shared_ptr<RewardModel> Reward;
    std::shared_ptr<PeriodicMissionModel> PeriodicMission;
};

struct ResetPeriodicMissionModel : DefaultResponseModel {
    std::shared_ptr<PeriodicMissionModel> PeriodicMission;
    std::shared_ptr<NumericPlayerInfoModel> NumericPlayerInfo;
};

struct CheckEloAchievementModel : DefaultResponseModel {
    std::shared_ptr<std::map<int, bool>> CompletedMissions; // none when the reply does not tell
};

struct SkipTutorialRewardModel : DefaultResponseModel {
    std::shared_ptr<RewardWithOpenCubeModel> Reward;
};

struct AttendanceModel : DefaultResponseModel {
    int ReceiveRewardDays = 0;
    bool IsChangeDays = false;
    Engine::DateTime ResetTime;
};

struct AttendanceRewardModel : DefaultResponseModel {
    int ReceiveRewardDays = 0;
    Engine::DateTime ResetTime;
    std::shared_ptr<RewardModel> Reward;
};

struct DailyFreeRewardModel {
    int64_t OidAccount = 0;
    int BeginId = 0; // the first reward of the current row
    int CompleteCount = 0;
    Engine::DateTime LastReceive;
};

struct RefreshDailyFreeRewardModel : DefaultResponseModel {
    std::shared_ptr<DailyFreeRewardModel> DailyFreeReward;
    int64_t NextResetDailySeconds = 0;
};

struct ReceiveDailyFreeRewardModel : DefaultResponseModel {
    std::shared_ptr<DailyFreeRewardModel> DailyFreeReward;
    std::shared_ptr<RewardModel> Reward;
};

}
