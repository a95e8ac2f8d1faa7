/*
 * Derives one struct for each combo effect from ComboActionInfo, so callers can work through its
 * virtual methods without knowing the kind. Kinds whose data also suits other actions come from
 * templates that take ComboActionInfo as their base, and add only what sets them apart. The rest
 * declare their fields and counts here. Hit counts come in three forms, by table type, in total
 * and for the tooltip, and a kind may answer them differently.
 */
#pragma once

#include "staticdata/records/battle/DirectingInfo.h"
#include "staticdata/records/battle/actions/SharedKinds.h"
#include "staticdata/tables/RecordPart.h"

#include <memory>
#include <string>
#include <vector>

namespace Common::StaticData::ComboAction {

// What a monster does when a flung team-mate touches it.
struct ComboActionInfo : Action::MonsterActionInfo {
    // The team-mate that sets it off does not push it away.
    virtual bool IsIgnoreTeamPush() const { return false; }
};

// Speeds the team-mate up, by its size.
struct Acceleration : ComboActionInfo {
    struct AdditionalMoveInfo {
        float AddSpeed = 0;
        float DecreaseHitDampingRate = 0;
    };

    int HitCount() const override { return 0; }

    // None of the three sizes gets a default object here, unlike the Offset of SlingMissile.
    RecordPart<AdditionalMoveInfo> SmallMoveInfo;
    RecordPart<AdditionalMoveInfo> MediumMoveInfo;
    RecordPart<AdditionalMoveInfo> LargeMoveInfo;
    VAHeader TargetBodyEffect;
};

struct AddBuff : ComboActionInfo {
    int HitCount() const override { return 0; }

    std::string BuffId;
};

struct Bomb : Action::BombKind<ComboActionInfo> {
    RecordPart<Action::TargetSelectInfo> TargetSelect;
};

struct ChainSlash : Action::ChainSlashKind<ComboActionInfo> {};

struct Grab : ComboActionInfo {
    int HitCount() const override { return 0; }
    // The tooltip shows 1 although HitCount is 0, so the two must not be used for each other.
    int HitCountUsingTooltip() const override { return 1; }

    float StartTime = 0;
    float ThrowSpeed = 0;
    float DelayTime = 0;
    float PullingSpeed = 0;
    int ShieldAliveTurn = 0;
    Logic::Vector3 Offset; // its Y is the height of the line
};

struct HomingMissile : Action::HomingMissileKind<ComboActionInfo> {};

struct Laser : ComboActionInfo {
    // Hands on CanDuplicateHit, because beams that cross on one actor count differently when each
    // may hit it. The two counts below do not take the flag into account.
    int CalcTableTypeHitCount(Types::ActionTableType tableType) const override {
        return Action::HitCounts::OfBeams(LaserInfos, CanDuplicateHit, tableType);
    }
    int HitCount() const override { return Action::HitCounts::Sum(LaserInfos); }
    int HitCountUsingTooltip() const override { return Action::HitCounts::OfFirst(LaserInfos); }

    std::vector<RecordPart<Action::LaserInfo>> LaserInfos;
    bool CanDuplicateHit = true; // each beam hits an actor that several cross
};

struct LockOnLaser : Action::OneLaserKind<ComboActionInfo> {};

struct LockOnMissile : Action::MissilesKind<ComboActionInfo> {};

struct LockOnRush : Action::RushKind<ComboActionInfo> {
    // The four rush kinds here answer true, against the default of false in ComboActionInfo.
    bool IsIgnoreTeamPush() const override { return true; }
};

struct LockOnSummonMinion : ComboActionInfo {
    int HitCount() const override { return 0; }

    int AliveTurn = 0;
    std::string ThrowMinionCurveId;
    float ThrowTime = 0;
    std::vector<RecordPart<Action::SummonMinionInfo>> SummonInfos;
};

struct Missile : Action::MissilesKind<ComboActionInfo> {
    // Replaces the count from MissilesKind; the other three missile kinds here leave it alone.
    // MaxMissileHitCountPerActor plays no part, since only the list is passed.
    int HitCount() const override { return Action::HitCounts::OfStraightMissiles(MissileInfos); }

    int MaxMissileHitCountPerActor = 0;
};

struct MpGain : ComboActionInfo {
    int HitCount() const override { return 0; }

    int MpAmount = 0;
    RecordPart<DirectingInfo::MonsterAliveGainMpInfo> MpEffect;
};

struct MultiLockOnMissile : Action::MissilesKind<ComboActionInfo> {
    VAHeader LockOnEffectPath;
};

struct NearLaser : Action::OneLaserKind<ComboActionInfo> {
    float TargetMaxDistance = 0;
};

struct NearMissile : Action::MissilesKind<ComboActionInfo> {
    bool IsHoming = false;
};

struct NearPenetrateRush : Action::RushKind<ComboActionInfo> {
    // Counts as a rush that passes through what it hits, while NearRush, with the same fields,
    // does not override the count.
    int HitCount() const override { return Action::HitCounts::OfPenetratingRush(Rushing()); }
    bool IsIgnoreTeamPush() const override { return true; }

    float Distance = 0;
};

struct NearRush : Action::RushKind<ComboActionInfo> {
    bool IsIgnoreTeamPush() const override { return true; }

    float Distance = 0;
};

struct PushArea : Action::PushAreaKind<ComboActionInfo> {
    float Distance = 0;
};

struct Rush : Action::RushKind<ComboActionInfo> {
    bool IsIgnoreTeamPush() const override { return true; }
};

struct Slash : Action::SlashKind<ComboActionInfo> {};

// A barrage for as long as the team-mate moves.
struct SlingMissile : ComboActionInfo {
    // How long the team-mate moves is not known from the data, so the counts report this fixed
    // number instead of working one out.
    static constexpr int MaxShootCount = 50;

    // Gives 50 for whichever table type is asked, so adding the results over several types would
    // count the same barrage repeatedly.
    int CalcTableTypeHitCount(Types::ActionTableType) const override { return MaxShootCount; }
    int HitCount() const override { return MaxShootCount; }
    // Shows a single hit in the tooltip rather than the fixed 50.
    int HitCountUsingTooltip() const override { return 1; }

    float StartTime = 0;
    float Radius = 0;
    float Interval = 0;
    float Speed = 0;
    int ShootCountWhenStop = 0;
    bool DestroyWhenHit = false;
    RecordPart<Action::OffsetInfo> Offset = std::make_shared<Action::OffsetInfo>();
    VAHeader EffectPath;
    VAHeader StrongEffectPath;
};

struct TargetHeal : ComboActionInfo {
    // A heal is no hit, so this is 0 whether or not SelfHealing is set.
    int HitCount() const override { return 0; }

    bool SelfHealing = false;
    RecordPart<Action::CurvedMissileInfo> Projectile;
};

}
