/*
 * Works out fixed positions and hit counts for the parts that actions are built from, then
 * describes those parts to the reflection layer. A part counts hits just for its own table type
 * and gives 0 for others, so the counts of several parts can be added. A rush adds its splash and
 * a missile adds its list of splashes, each judged by its own table type.
 */
#include "staticdata/records/battle/actions/ActionParts.h"

#include "engine/reflect/Describe.h"

#include <glm/vec3.hpp>

#include <algorithm>
#include <cmath>

namespace Common::StaticData::Action {
namespace {

// NaN is unequal even to itself, so only isnan can detect an axis left open. Zero is a real
// coordinate: FixedOr(0, 5) gives 0, while FixedOr(NaN, 5) gives 5.
float FixedOr(float fixed, float value) {
    return std::isnan(fixed) ? value : fixed;
}

}

// Lays the flat position on the ground, its Y becoming the 3D z at height 0, so that the mirroring
// rule lives in one overload. The height is dropped again on the way back, so a fixed Y changes
// nothing here.
Logic::Vector2 FixedOffsetInfo::GetPosition(const Logic::Vector2& position, bool isBlackTeam) const {
    const glm::vec3 fixed = GetPosition(glm::vec3(position.X, 0, position.Y), isBlackTeam);
    return {fixed.x, fixed.z};
}

// Only Z is mirrored: a fixed Z of 3 gives 3 for the black team and -3 for the other. An open Z
// stays NaN when negated, so both teams then keep position.z.
glm::vec3 FixedOffsetInfo::GetPosition(const glm::vec3& position, bool isBlackTeam) const {
    return {FixedOr(X, position.x), FixedOr(Y, position.y), FixedOr(isBlackTeam ? Z : -Z, position.z)};
}

// Takes the larger limit, not the sum: the defaults 1 and 0 give 1, and limits of 2 and 5 give 5.
int BaseHitInfo::TableTypeHitCount(Types::ActionTableType tableType) const {
    return tableType == TableType ? std::max(MaxHitCount, MaxHitCountPerActor) : 0;
}

// The splash is optional. The call to the base must stay qualified, or it would come back to this
// override without end. A rush of 1 hit with a splash of 3 gives 4 when both use the asked type,
// and 3 when only the splash does.
int RushInfo::TableTypeHitCount(Types::ActionTableType tableType) const {
    const int splash = SplashInfo != nullptr ? SplashInfo->TableTypeHitCount(tableType) : 0;
    return BaseHitInfo::TableTypeHitCount(tableType) + splash;
}

// Each entry is dereferenced unchecked, so the list must hold no null parts. One own hit and two
// splashes of 2, all of the asked type, give 5.
int MissileInfo::TableTypeHitCount(Types::ActionTableType tableType) const {
    int count = BaseHitInfo::TableTypeHitCount(tableType);
    for (const auto& splash : SplashInfos)
        count += splash->TableTypeHitCount(tableType);
    return count;
}

// Reads the first splash alone and looks at neither its table type nor its limit per actor;
// splashes of 2 and 3 give 2.
int MissileInfo::SplashHitCount() const {
    return SplashInfos.empty() ? 0 : SplashInfos.front()->MaxHitCount;
}

}

namespace Parts = Common::StaticData::Action;

// Records based on BaseHitInfo list only what they add. The curved and parabolic missiles do not
// derive from it, so they list TableType, DamageType and StartTime themselves.
DESCRIBE_RECORD(Parts::OffsetInfo, (), (Type, X, Y, Z))
DESCRIBE_RECORD(Parts::FixedOffsetInfo, (), (X, Y, Z))
DESCRIBE_RECORD(Parts::MoveParamInfo, (), (StartTime, MoveSpeed))
DESCRIBE_RECORD(Parts::ActionRotateInfo, (), (Type, Time))
DESCRIBE_RECORD(Parts::PushInfo, (),
                (Speed, Damping, HitDamageRate, Weight, PushAffectedTarget, DamageAffectedTarget,
                 TrailEffectPath, CollisionEffectPath, CollisionCameraShakeId))
DESCRIBE_RECORD(Parts::ReturnInfo, (), (StartTime, MovingTime, Distance, IsRotateTarget))

DESCRIBE_RECORD(Parts::BaseHitInfo, (),
                (TableType, DamageType, HitInterval, MaxHitCount, MaxHitCountPerActor, StartTime, Offset,
                 TotalProcessTime, EffectPath, StrongEffectPath))
DESCRIBE_RECORD(Parts::SplashInfo, (Parts::BaseHitInfo), (Radius, PushInfo))
DESCRIBE_RECORD(Parts::LaserInfo, (Parts::BaseHitInfo),
                (Radius, Distance, PushInfo, WorldDirection, ReturnInfo))
DESCRIBE_RECORD(Parts::DistanceHitInfo, (Parts::BaseHitInfo), (Distance, MovingTime, PushInfo, ReturnInfo))
DESCRIBE_RECORD(Parts::RushInfo, (Parts::BaseHitInfo),
                (IsStopFirstCollision, IsTargetCollisionWithOnlyWall, GiveCollisionDamageImmediately,
                 PushInfo, IsPushSlip, MoveParams, RushMoveParams, SplashInfo, SealComboActionTurn,
                 RushTrailEffectPath, StrongRushTrailEffectPath, RushHitWallEffectPath,
                 StrongRushHitWallEffectPath, FirstHitCameraShakeId),
                Element("MoveParams", "MoveParam"), Element("RushMoveParams", "RushMoveParam"))
DESCRIBE_RECORD(Parts::PushAreaInfo, (Parts::BaseHitInfo),
                (Radius, Distance, MoveDistance, MoveParams, PushInfo), Element("MoveParams", "MoveParam"))
DESCRIBE_RECORD(Parts::MissileInfo, (Parts::BaseHitInfo),
                (DirectionInfo, MaxPenetrateCount, Radius, Distance, ActivateTime, FixedWorldOffset,
                 MoveParams, SplashInfos, DestroyWhenWallHit),
                Element("MoveParams", "MoveParam"), Element("SplashInfos", "SplashInfo"))

DESCRIBE_RECORD(Parts::CurvedMissileInfo, (),
                (TableType, DamageType, StartTime, HomingStartTime, HitTime, RotateSpeed, ShotDirection,
                 IsRotateModel, IsRandomDirection, MoveParams, EffectPath, StrongEffectPath,
                 MoveStartEffectPath, StartOffset),
                Element("MoveParams", "MoveParam"))
DESCRIBE_RECORD(Parts::ParabolicMissileInfo::HeightInfo, (), (Distance, ArriveTime, HeightGraphPrefabPath))
DESCRIBE_RECORD(Parts::ParabolicMissileInfo, (),
                (TableType, DamageType, StartTime, HeightInfos, SplashInfo, EffectPath, StrongEffectPath),
                Element("HeightInfos", "HeightInfo"))

DESCRIBE_RECORD(Parts::SummonMinionInfo, (), (Id, StartTime, Offset))
DESCRIBE_RECORD(Parts::TargetSelectInfo, (), (FirstHitTarget, Distance, AngleDegree))
DESCRIBE_RECORD(Parts::ActionClientInfo::HitCameraShakeInfo, (),
                (NoHit, Normal, Strong, StunSummonor, StunSummonerStrong))
DESCRIBE_RECORD(Parts::ActionClientInfo::ActiveCameraShakeInfo, (), (StartTime, Normal, Strong))
DESCRIBE_RECORD(Parts::ActionClientInfo, (),
                (Name, DescText, ActionMessage, HitActorShakeId, HitCameraShake, ActiveCameraShake,
                 ReadyEffectPath, BodyEffectPath, StrongBodyEffectPath, ActivateEffectPath,
                 StrongActivateEffectPath, HitEffectPath, StrongHitEffectPath, AnimationStartTime,
                 AnimationPlayingWhenHit, IsLoopAnimation))
DESCRIBE_RECORD(Parts::MonsterActionParam, (Common::StaticData::MonsterActionParamKeyTable),
                (SummonerValue, MonsterValue))
