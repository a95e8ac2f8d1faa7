/*
 * Describes the rating rewards to the reflection layer, as entries within one list.
 */
#include "staticdata/records/mission/EloAchievementMissionInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData::Mission;

DESCRIBE_RECORD(EloAchievementMissionInfo::MissionInfo, (), (MinEloPoint, MissionRewardId))
DESCRIBE_RECORD(EloAchievementMissionInfo, (), (MissionInfos))
