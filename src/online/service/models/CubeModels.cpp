/*
 * Describes the cube, slot and orb records for reflection, so that their fields can be matched to
 * JSON keys by name. MissionModels.h is included here because the header merely forward-declares
 * PeriodicMissionModel, which MakeCubeResultModel points to.
 */
#include "online/service/models/CubeModels.h"

#include "engine/reflect/Describe.h"
#include "online/service/models/MissionModels.h"

using namespace Lobby;

// The enumerators repeat those of the header in the same order; a new state has to be entered in
// both places. Reflection converts by these names, so renaming one changes the text it stands for.
DESCRIBE_ENUM(OrbState, (Locked, Unlocking, Unlocked))
DESCRIBE_RECORD(CubeModel, (), (FixedCubeId, Grade, Level))
DESCRIBE_RECORD(CubeSlotModel, (), (Type, SlotIndex, NumGrade, NumLevel, Begin, End, FixedCubeId))
DESCRIBE_RECORD(OpenCubeResultModel, (DefaultResponseModel),
                (Type, CubeId, MissionRewardId, Grade, Level, RewardList, CubeGold, ProgressChanges,
                 RemainCubeCount, PrivateCDP))
DESCRIBE_RECORD(OpenCubeSlotResultModel, (DefaultResponseModel), (UseElixir, NumericPlayerInfo))
DESCRIBE_RECORD(MakeCubeSlotResultModel, (DefaultResponseModel),
                (NumericPlayerInfo, CubeSlot, CubePieceCount))
DESCRIBE_RECORD(ActiveCubeSlotResultModel, (DefaultResponseModel), (NumericPlayerInfo, CubeSlot))
DESCRIBE_RECORD(MakeCubeResultModel, (DefaultResponseModel),
                (Result, NumericPlayerInfo, PeriodicMission, Tickets, CubePieceCount))
DESCRIBE_RECORD(OrbInfoModel, (), (SlotIndex, OrbId, OpenTime, State))
DESCRIBE_RECORD(OrbRewardInfoModel, (DefaultResponseModel), (RewardList, Gem, Gold, Elixir))
DESCRIBE_RECORD(OrbUnlockResultModel, (DefaultResponseModel), (SlotIndex, OpenTime))
DESCRIBE_RECORD(EmptyCubeModel, (), (count, maxCount))
DESCRIBE_RECORD(BatteryModel, (DefaultResponseModel), (count, maxCount, lastReceive))
