/*
 * Describes the two ways a flung monster moves, their common base and the team pushing speeds for
 * reflection.
 */
#include "staticdata/records/battle/MoveInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData;

// MoveInfo has a protected constructor, so an entry has to be one of the sub-kinds named here; a
// new kind must join them.
DESCRIBE_RECORD(MoveInfo, (IntegerKeyData),
                (AttackSize, StopWhenHit, MaxMovingSpeed, MaxDampingSpeed, MinDampingSpeed, HitDampingSpeed),
                SubKinds<SlingInfo, ParabolicInfo>())
DESCRIBE_RECORD(SlingInfo, (MoveInfo), (MinMovingSpeed, IsPenetrateEnemy))
DESCRIBE_RECORD(ParabolicInfo::OverlapRateInfo, (), (OverlapRate, DamageRate, PushingRate))
DESCRIBE_RECORD(ParabolicInfo, (MoveInfo),
                (FlightDuration, OverlapAttackSize, OverlapRates, PushingSpeed, HeightGraphPrefabPath),
                Element("OverlapRates", "OverlapRateInfo"))
DESCRIBE_RECORD(TeamPushingSpeedInfo, (SizeTypeKeyData), (ActivatorMoveSpeedRate, MinSpeed, MaxSpeed))
