/*
 * Describes a mission step and the actors it summons. The Element entries give the name of a
 * single item in each list, such as SummonInfo in SummonInfos.
 */
#include "staticdata/records/mission/StepInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData::Mission;

DESCRIBE_RECORD(SummonInfo, (), (Type, Team, Id, Level, Hp, PickShotTurn, FaintTurn, Position, Direction))
DESCRIBE_RECORD(StepInfo, (),
                (Description, StartMp, SkillCoolTimeReset, ResetMpIncreasement, Snapping, ResetStepIndex,
                 SummonInfos, WallInfos, Conditions),
                Element("SummonInfos", "SummonInfo"), Element("WallInfos", "WallInfo"),
                Element("Conditions", "Condition"))
