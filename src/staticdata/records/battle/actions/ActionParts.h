#pragma once

#include "foundation/shared/Types.h"
#include "foundation/shared/Vector2.h"
#include "staticdata/locale/LocaleType.h"
#include "staticdata/records/battle/HitFreezeInfo.h"
#include "staticdata/tables/KeyData.h"
#include "staticdata/tables/RecordPart.h"
#include "staticdata/tables/VAHeader.h"

#include <limits>
#include <memory>
#include <vector>

// What the actions of monsters and summoners and the skills are put together from. Times are in seconds,
// lengths in units of the arena.
namespace Common::StaticData::Action {

struct OffsetInfo {
    Types::OffsetType Type = Types::OffsetType::World; // along the arena's axes, or turned with the owner
    float X = 0;
    float Y = 0;
    float Z = 0;
};

// A place that some axes fix. NaN leaves an axis as it is.
struct FixedOffsetInfo {
    float X = std::numeric_limits<float>::quiet_NaN();
    float Y = std::numeric_limits<float>::quiet_NaN();
    float Z = std::numeric_limits<float>::quiet_NaN(); // as the black side sees it

    Logic::Vector2 GetPosition(const Logic::Vector2& position, bool isBlackTeam) const;
    glm::vec3 GetPosition(const glm::vec3& position, bool isBlackTeam) const;
};

// One step of a speed profile; the steps of a profile are in order of time, and their speeds add up.
struct MoveParamInfo {
    float StartTime = 0;
    float MoveSpeed = 0;
};

struct ActionRotateInfo {
    Types::ActionRotateType Type = Types::ActionRotateType::None;
    float Time = 0;
};

// How what is hit gets pushed away.
struct PushInfo {
    float Speed = 0;
    float Damping = 0;
    float HitDamageRate = 0;
    int Weight = 0;
    Types::AffectedTargetType PushAffectedTarget = Types::AffectedTargetType::EnemyTeam;
    Types::AffectedTargetType DamageAffectedTarget = Types::AffectedTargetType::EnemyTeam;
    VAHeader TrailEffectPath;
    VAHeader CollisionEffectPath;
    std::string CollisionCameraShakeId;
};

// The owner's way back after a dash or a beam.
struct ReturnInfo {
    float StartTime = 0;
    float MovingTime = 0;
    float Distance = 0;
    bool IsRotateTarget = true;
};

// One hit, or a series of them.
struct BaseHitInfo {
    virtual ~BaseHitInfo() = default;
    // How many hits draw their value from rows of that kind.
    virtual int TableTypeHitCount(Types::ActionTableType tableType) const;

    // The row of the action's level table that gives the hit its value.
    Types::ActionTableType TableType = Types::ActionTableType::Damage;
    Types::DamageType DamageType = Types::DamageType::None;
    float HitInterval = 0;
    int MaxHitCount = 1;
    int MaxHitCountPerActor = 0;
    // Both count from the start of the action.
    float StartTime = 0;
    float TotalProcessTime = 0;
    RecordPart<OffsetInfo> Offset = std::make_shared<OffsetInfo>();
    VAHeader EffectPath;
    VAHeader StrongEffectPath;
};

struct SplashInfo : BaseHitInfo {
    float Radius = 0;
    RecordPart<Action::PushInfo> PushInfo = std::make_shared<Action::PushInfo>();
};

struct LaserInfo : BaseHitInfo {
    float Radius = 0;
    float Distance = 0;
    RecordPart<Action::PushInfo> PushInfo = std::make_shared<Action::PushInfo>();
    // On the ground, as the black side sees it.
    Logic::Vector2 WorldDirection;
    RecordPart<Action::ReturnInfo> ReturnInfo;
};

// A dash, then a hit.
struct DistanceHitInfo : BaseHitInfo {
    float Distance = 0;
    float MovingTime = 0;
    RecordPart<Action::PushInfo> PushInfo = std::make_shared<Action::PushInfo>();
    RecordPart<Action::ReturnInfo> ReturnInfo = std::make_shared<Action::ReturnInfo>();
};

// The monster itself rushes through the arena.
struct RushInfo : BaseHitInfo {
    int TableTypeHitCount(Types::ActionTableType tableType) const override;

    bool IsStopFirstCollision = false;
    bool IsTargetCollisionWithOnlyWall = false;
    bool GiveCollisionDamageImmediately = false;
    RecordPart<Action::PushInfo> PushInfo = std::make_shared<Action::PushInfo>();
    bool IsPushSlip = false;
    std::vector<RecordPart<MoveParamInfo>> MoveParams;
    std::vector<RecordPart<MoveParamInfo>> RushMoveParams;
    RecordPart<Action::SplashInfo> SplashInfo;
    // Turns for which a monster that was hit has no combo action.
    int SealComboActionTurn = 0;
    VAHeader RushTrailEffectPath;
    VAHeader StrongRushTrailEffectPath;
    VAHeader RushHitWallEffectPath;
    VAHeader StrongRushHitWallEffectPath;
    std::string FirstHitCameraShakeId;
};

// A zone that wanders and pushes.
struct PushAreaInfo : BaseHitInfo {
    float Radius = 0;
    float Distance = 0;
    float MoveDistance = 0;
    std::vector<RecordPart<MoveParamInfo>> MoveParams;
    RecordPart<Action::PushInfo> PushInfo = std::make_shared<Action::PushInfo>();
};

// Flies straight on.
struct MissileInfo : BaseHitInfo {
    int TableTypeHitCount(Types::ActionTableType tableType) const override;
    int SplashHitCount() const;

    RecordPart<OffsetInfo> DirectionInfo;
    int MaxPenetrateCount = 1; // with 1 it ends at the first that it hits
    float Radius = 0;
    float Distance = 0;
    float ActivateTime = 0;
    RecordPart<FixedOffsetInfo> FixedWorldOffset;
    std::vector<RecordPart<MoveParamInfo>> MoveParams;
    std::vector<RecordPart<SplashInfo>> SplashInfos;
    bool DestroyWhenWallHit = true;
};

// Turns toward its target.
struct CurvedMissileInfo {
    int TableTypeHitCount(Types::ActionTableType tableType) const { return tableType == TableType ? 1 : 0; }

    Types::ActionTableType TableType = Types::ActionTableType::Damage;
    Types::DamageType DamageType = Types::DamageType::Normal;
    float StartTime = 0;
    float HomingStartTime = 0;
    float HitTime = 0;
    float RotateSpeed = 0;
    Logic::Vector2 ShotDirection;
    bool IsRotateModel = true;
    bool IsRandomDirection = false;
    std::vector<RecordPart<MoveParamInfo>> MoveParams;
    VAHeader EffectPath;
    VAHeader StrongEffectPath;
    VAHeader MoveStartEffectPath;
    RecordPart<OffsetInfo> StartOffset = std::make_shared<OffsetInfo>();
};

// Is lobbed and lands with a splash.
struct ParabolicMissileInfo {
    // The curve of a flight over that distance.
    struct HeightInfo {
        float Distance = 0;
        float ArriveTime = 0;
        std::string HeightGraphPrefabPath;
    };

    int TableTypeCount(Types::ActionTableType tableType) const { return tableType == TableType ? 1 : 0; }

    Types::ActionTableType TableType = Types::ActionTableType::Damage;
    Types::DamageType DamageType = Types::DamageType::Normal;
    float StartTime = 0;
    std::vector<RecordPart<HeightInfo>> HeightInfos;
    RecordPart<Action::SplashInfo> SplashInfo;
    VAHeader EffectPath;
    VAHeader StrongEffectPath;
};

struct SummonMinionInfo {
    int Id = 0;
    float StartTime = 0;
    RecordPart<OffsetInfo> Offset = std::make_shared<OffsetInfo>();
};

struct TargetSelectInfo {
    bool FirstHitTarget = false;
    float Distance = 0;
    float AngleDegree = 0;
};

// How an action looks and reads. "Strong" is what shows when it plays in its strong form.
struct ActionClientInfo {
    struct HitCameraShakeInfo {
        std::string NoHit;
        std::string Normal;
        std::string Strong;
        std::string StunSummonor;
        std::string StunSummonerStrong;
    };
    struct ActiveCameraShakeInfo {
        float StartTime = 0;
        std::string Normal;
        std::string Strong;
    };

    LocaleType Name;
    LocaleType DescText;
    LocaleType ActionMessage; // what the battle lists when the action starts
    std::string HitActorShakeId;
    RecordPart<HitCameraShakeInfo> HitCameraShake = std::make_shared<HitCameraShakeInfo>();
    RecordPart<ActiveCameraShakeInfo> ActiveCameraShake = std::make_shared<ActiveCameraShakeInfo>();
    VAHeader ReadyEffectPath;
    VAHeader BodyEffectPath;
    VAHeader StrongBodyEffectPath;
    VAHeader ActivateEffectPath;
    VAHeader StrongActivateEffectPath;
    VAHeader HitEffectPath;
    VAHeader StrongHitEffectPath;
    float AnimationStartTime = 0;
    bool AnimationPlayingWhenHit = false;
    bool IsLoopAnimation = false;
};

// What one kind of row is worth at one level.
struct MonsterActionParam : MonsterActionParamKeyTable {
    float SummonerValue = 0;
    float MonsterValue = 0;
};

// Takes a share of the hit points that its target has.
struct IPercentDamagable {
    virtual ~IPercentDamagable() = default;
    virtual float GetPercentDamageForActor() const = 0;
    virtual float GetPercentDamageForSummoner() const = 0;
};

}
