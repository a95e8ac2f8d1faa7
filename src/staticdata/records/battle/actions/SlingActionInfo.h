/*
 * Holds the settings of the sling family's actions and decides how many hits each kind reports.
 * Some kinds take their fields and counts from the templates of SharedKinds.h, with
 * `SlingActionInfo` as the `Family`, and add or override what differs; the others derive from
 * `SlingActionInfo` directly. `HitCount` is pure in the base, so each concrete kind needs one,
 * while `CalcTableTypeHitCount` falls back to 0, which leaves `AddDamageApplyType` untouched in
 * `PostProcess`.
 */
#pragma once

#include "staticdata/records/battle/DirectingInfo.h"
#include "staticdata/records/battle/actions/SharedKinds.h"
#include "staticdata/tables/RecordPart.h"

#include <string>
#include <vector>

namespace Common::StaticData::SlingAction {

// What a monster does while it is flung.
struct SlingActionInfo : Action::MonsterActionInfo {
    Types::ActionTableType TableType = Types::ActionTableType::Damage;
    bool IsMovingAction = false;
    bool ActivateWhenNotHit = false;
};

struct Bomb : Action::BombKind<SlingActionInfo> {
    RecordPart<Action::TargetSelectInfo> TargetSelect;
    int MaxActivateCount = 1;
};

struct ChainSlash : Action::ChainSlashKind<SlingActionInfo> {
    bool ChainWithTeam = false;
    float ComboActiveRadius = 0;
};

struct GiveShield : SlingActionInfo {
    // The tooltip's count follows this one by default and is 0 too.
    int HitCount() const override { return 0; }

    int MaxCount = 0;
    int ShieldAliveTurn = 0;
};

struct GrabMove : SlingActionInfo {
    int HitCount() const override { return 0; }

    float StartTime = 0;
    float ThrowSpeed = 0;
    float DelayTime = 0;
    float PullingSpeed = 0;
    Logic::Vector3 Offset; // its Y is the height of the line
};

struct HomingMissile : Action::HomingMissileKind<SlingActionInfo> {
    int MaxActivateCountAtATime = 0;
    int MaxActivateCount = 0;
    Types::HomingTargetType HomingTargetType = Types::HomingTargetType::Undefined;
    VAHeader HomingTargetEffectPath;
};

struct Laser : SlingActionInfo {
    int CalcTableTypeHitCount(Types::ActionTableType tableType) const override {
        return Action::HitCounts::OfBeams(LaserInfos, CanDuplicateHit, tableType);
    }
    // Adds up all beams whatever `CanDuplicateHit` says; the flag matters only to the count per
    // kind of row.
    int HitCount() const override { return Action::HitCounts::Sum(LaserInfos); }
    int HitCountUsingTooltip() const override { return Action::HitCounts::OfFirst(LaserInfos); }

    std::vector<RecordPart<Action::LaserInfo>> LaserInfos;
    bool CanDuplicateHit = false; // each beam hits an actor that several cross
};

// A struct and not an alias, since the data picks a kind by its class name and an alias has none
// of its own.
struct LockOnLaser : Action::OneLaserKind<SlingActionInfo> {};

struct LockOnMissile : Action::MissilesKind<SlingActionInfo> {};

struct Missile : Action::MissilesKind<SlingActionInfo> {
    // Looks at the first missile only, so more missiles do not raise the count. A
    // `MaxPenetrateCount` of 3 with a `MaxHitCountPerActor` of 2 gives 2.
    int HitCount() const override { return Action::HitCounts::OfStraightMissiles(MissileInfos); }
    // Replaces the list's size that `MissilesKind` reports: five missiles still give 0.
    int CountUsingTooltip() const override { return 0; }

    bool IsChangeDirByTeam = false;
    int MaxActivateCount = 1;
    int MaxMissileHitCountPerActor = 0;
};

struct MpGain : SlingActionInfo {
    int HitCount() const override { return 0; }

    int MaxActivateCount = 1;
    int MpAmount = 0;
    RecordPart<DirectingInfo::MonsterAliveGainMpInfo> MpEffect;
};

struct PenetrateRush : Action::RushKind<SlingActionInfo> {
    // Replaces the count of impact and splash from `RushKind` with the limit for one actor.
    int HitCount() const override { return Action::HitCounts::OfPenetratingRush(Rushing()); }

    bool StraightPenetration = false;
    bool FixedDirection = false;
};

struct PushArea : Action::PushAreaKind<SlingActionInfo> {};

struct Rush : Action::RushKind<SlingActionInfo> {};

// Sends the team-mate that it hits flying.
struct ShotMonster : SlingActionInfo {
    int HitCount() const override { return 0; }

    int MaxActivateCount = 0;
    Logic::Vector2 DiffDirectionAngleRange;
    std::string BuffId;
    RecordPart<HitFreezeInfo> AttackerFreezeInfo;
};

struct Slash : Action::SlashKind<SlingActionInfo> {};

struct SummonMinion : SlingActionInfo {
    // The number of entries in `SummonInfos` plays no part in this.
    int HitCount() const override { return 0; }

    int AliveTurn = 0;
    std::vector<RecordPart<Action::SummonMinionInfo>> SummonInfos;
};

struct TargetHeal : SlingActionInfo {
    // Fixed, whether or not `Projectile` is set.
    int HitCount() const override { return 1; }
    int CountUsingTooltip() const override { return 1; }

    bool SelfHealing = false;
    RecordPart<Action::CurvedMissileInfo> Projectile;
};

struct TouchAddBuff : SlingActionInfo {
    int HitCount() const override { return 0; }

    int MaxActivateCount = 0;
    std::string BuffId;
    bool ToEnemy = false;
    bool ToTeam = false;
    bool ToMonster = false;
    bool ToSummoner = false;
};

}
