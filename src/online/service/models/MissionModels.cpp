/*
 * Gives reflection the field lists of the mission, attendance and daily gift replies. Most of them
 * carry a RewardModel, directly or through a pointer, so a field added there reaches several
 * replies at once. The file holds no logic of its own.
 */
#include "online/service/models/MissionModels.h"

#include "engine/reflect/Describe.h"

using namespace Lobby;

// Each entry names the record, then its base, then only the fields it adds. CompletedMissionsModel
// leaves out `IsDummyResponse`, which the client sets itself, so a new client-only field should
// stay off its list too.
DESCRIBE_RECORD(RewardModel, (),
                (Ids, NumericPlayerInfo, ProgressChanges, Cubes, Elo, Tickets, License, Summoners, TimeElixir,
                 CubePieceCount, PrivateCDP))
DESCRIBE_RECORD(RewardWithOpenCubeModel, (RewardModel), (OpenCubeResult))
DESCRIBE_RECORD(CompletedMissionModel, (), (numMissionId, bitIsRewarded))
DESCRIBE_RECORD(CompletedMissionsModel, (DefaultResponseModel), (MissionIds, AlreadyCompleteMissionIds))
DESCRIBE_RECORD(PeriodicMissionModel, (DefaultResponseModel), (id, completeCount, remainCount, lastReceive))
DESCRIBE_RECORD(RewardMissionModel, (DefaultResponseModel), (Reward, PeriodicMission))
DESCRIBE_RECORD(ResetPeriodicMissionModel, (DefaultResponseModel), (PeriodicMission, NumericPlayerInfo))
DESCRIBE_RECORD(CheckEloAchievementModel, (DefaultResponseModel), (CompletedMissions))
DESCRIBE_RECORD(SkipTutorialRewardModel, (DefaultResponseModel), (Reward))
DESCRIBE_RECORD(AttendanceModel, (DefaultResponseModel), (ReceiveRewardDays, IsChangeDays, ResetTime))
DESCRIBE_RECORD(AttendanceRewardModel, (DefaultResponseModel), (ReceiveRewardDays, ResetTime, Reward))
DESCRIBE_RECORD(DailyFreeRewardModel, (), (OidAccount, BeginId, CompleteCount, LastReceive))
DESCRIBE_RECORD(RefreshDailyFreeRewardModel, (DefaultResponseModel), (DailyFreeReward, NextResetDailySeconds))
DESCRIBE_RECORD(ReceiveDailyFreeRewardModel, (DefaultResponseModel), (DailyFreeReward, Reward))
