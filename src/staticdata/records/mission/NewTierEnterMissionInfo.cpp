/*
 * Describes the rewards for entering a tier or level, with each element record described beside
 * the record whose lists hold it.
 */
#include "staticdata/records/mission/NewTierEnterMissionInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData;

DESCRIBE_RECORD(TierLeageEnterMission, (), (Grade, MissionRewardId))
DESCRIBE_RECORD(MysticOrbLevelEnterMission, (), (Level, MissionRewardId))
DESCRIBE_RECORD(NewTierEnterMissionInfo, (), (TierLeageEnterMissions, MysticOrbLevelEnterMissions))
