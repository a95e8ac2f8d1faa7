/*
 * Turns the parts of an action into hit counts, once for several families. Each template derives
 * from the `Family` given to it and overrides virtual counts of `MonsterActionInfo`, so
 * `PostProcess` in that base reaches the kind's own calculation. Kinds with a list of parts count
 * 0 per row kind when it is empty; kinds with a single part fetch it through `Required`, which
 * throws when it is null. The parts must therefore be filled before a count is asked for.
 */
#pragma once

#include "staticdata/records/battle/actions/HitCounts.h"
#include "staticdata/records/battle/actions/MonsterActionInfo.h"
#include "staticdata/tables/RecordPart.h"

#include <memory>
#include <vector>

// Kinds that more than one family of actions has. `Family` is the base class of combo, sling or auto actions.
namespace Common::StaticData::Action {

// Splashes around a point.
template <class Family>
struct BombKind : Family {
    int CalcTableTypeHitCount(Types::ActionTableType tableType) const override {
        return HitCounts::OfKind(SplashInfos, tableType);
    }
    int HitCount() const override { return HitCounts::Sum(SplashInfos); }
    int HitCountUsingTooltip() const override { return HitCounts::OfFirst(SplashInfos); }

    std::vector<RecordPart<Action::SplashInfo>> SplashInfos;
};

// Dashes at an enemy and strikes.
template <class Family>
struct SlashKind : Family {
    int CalcTableTypeHitCount(Types::ActionTableType tableType) const override {
        // `this->` is needed because `Required` lives in a base that depends on the template
        // parameter, where a plain name is not looked up.
        return this->Required(HitInfo, "HitInfo").TableTypeHitCount(tableType);
    }
    int HitCount() const override { return this->Required(HitInfo, "HitInfo").MaxHitCount; }

    RecordPart<Action::DistanceHitInfo> HitInfo;
};

// Dashes from one enemy to the next.
template <class Family>
struct ChainSlashKind : Family, IPercentDamagable {
    int CalcTableTypeHitCount(Types::ActionTableType tableType) const override {
        // With 2 matching hits and a `MaxChainCount` of 3 this gives 6. The default chain count of
        // 0 gives 0, though a missing part still throws.
        return this->Required(HitInfo, "HitInfo").TableTypeHitCount(tableType) * MaxChainCount;
    }
    int HitCount() const override { return HitCountUsingTooltip() * MaxChainCount; }
    // Must stay overridden: the version in the base returns `HitCount()`, which here calls this
    // method, so the two would recurse without end.
    int HitCountUsingTooltip() const override { return this->Required(HitInfo, "HitInfo").MaxHitCount; }
    float GetPercentDamageForActor() const override { return PercentDamageForActor; }
    float GetPercentDamageForSummoner() const override { return PercentDamageForSummoner; }

    RecordPart<Action::DistanceHitInfo> HitInfo;
    float ReturnDistance = 0;
    int MaxChainCount = 0;
    RecordPart<Action::OffsetInfo> Offset = std::make_shared<Action::OffsetInfo>();
    float DelayActiveTime = 0;
    float ModelHeight = 0;
    float PercentDamageForActor = 0;
    float PercentDamageForSummoner = 0;
};

// One beam at a target.
template <class Family>
struct OneLaserKind : Family {
    int CalcTableTypeHitCount(Types::ActionTableType tableType) const override {
        return this->Required(LaserInfo, "LaserInfo").TableTypeHitCount(tableType);
    }
    int HitCount() const override { return this->Required(LaserInfo, "LaserInfo").MaxHitCount; }

    RecordPart<Action::LaserInfo> LaserInfo;
};

// Missiles that fly straight and may end in splashes.
template <class Family>
struct MissilesKind : Family {
    int CalcTableTypeHitCount(Types::ActionTableType tableType) const override {
        return HitCounts::OfKind(MissileInfos, tableType);
    }
    // Two missiles with one splash of 3 hits each give 2 * (1 + 3) = 8.
    int HitCount() const override { return HitCounts::OfMissilesAndSplashes(MissileInfos); }
    int HitCountUsingTooltip() const override {
        // The impact and the splash hits of the first missile, which stands for the others.
        return MissileInfos.empty() ? 0 : MissileSplashHitCount() + 1;
    }
    int CountUsingTooltip() const override { return int(MissileInfos.size()); }
    // Checks for an empty list itself, as `front()` on an empty vector is undefined and this can
    // be called directly.
    int MissileSplashHitCount() const {
        return MissileInfos.empty() ? 0 : MissileInfos.front()->SplashHitCount();
    }

    std::vector<RecordPart<Action::MissileInfo>> MissileInfos;
};

// Missiles that find their targets.
template <class Family>
struct HomingMissileKind : Family {
    int CalcTableTypeHitCount(Types::ActionTableType tableType) const override {
        return HitCounts::OfKind(CurvedMissileInfos, tableType);
    }
    // One hit per missile, so 4 missiles show as 4 projectiles of 1 hit each.
    int HitCount() const override { return CountUsingTooltip(); }
    int HitCountUsingTooltip() const override { return 1; }
    int CountUsingTooltip() const override { return int(CurvedMissileInfos.size()); }

    std::vector<RecordPart<Action::CurvedMissileInfo>> CurvedMissileInfos;
    float OffsetRandomtRate = 0; // how far their starting points scatter
};

// The monster itself charges.
template <class Family>
struct RushKind : Family {
    int CalcTableTypeHitCount(Types::ActionTableType tableType) const override {
        return Rushing().TableTypeHitCount(tableType);
    }
    int HitCount() const override { return HitCounts::OfRush(Rushing()); }
    // Both counts, and kinds derived from this one, get the part here and so fail alike when it is
    // missing.
    const Action::RushInfo& Rushing() const { return this->Required(RushInfo, "RushInfo"); }

    RecordPart<Action::RushInfo> RushInfo;
};

// Zones that sweep enemies along.
template <class Family>
struct PushAreaKind : Family {
    int CalcTableTypeHitCount(Types::ActionTableType tableType) const override {
        return HitCounts::OfKind(PushAreaInfos, tableType);
    }
    // Taken from the record and not summed, so a change to the zones leaves it as it is.
    int HitCount() const override { return TooltipHitcount; }

    int TooltipHitcount = 0;
    std::vector<RecordPart<Action::PushAreaInfo>> PushAreaInfos;
};

}
