/*
 * Defines automatic actions as MonsterActionInfo with shared timing fields and one struct for each
 * kind. Three kinds are templates instantiated over AutoActionInfo, while the heal and the laser
 * are written out. Hit counts are asked for through virtual methods.
 */
#pragma once

#include "staticdata/records/battle/actions/SharedKinds.h"
#include "staticdata/tables/RecordPart.h"

#include <vector>

namespace Common::StaticData::AutoAction {

// What a monster does by itself between two turns.
struct AutoActionInfo : Action::MonsterActionInfo {
    // Which of its other actions it goes with.
    Types::AutoActionActiveType ActiveType = Types::AutoActionActiveType::Both;
    Types::ActionTableType TableType = Types::ActionTableType::Damage;
    bool IsMovingAction = false;
    float DelayActionTime = 0;
};

struct IntervalActionAutoTargetHeal : AutoActionInfo {
    // Stays 0 although Projectile, taken alone, counts 1 for its table type.
    int HitCount() const override { return 0; }

    RecordPart<Action::CurvedMissileInfo> Projectile;
};

struct IntervalActionBomb : Action::BombKind<AutoActionInfo> {};

struct IntervalActionChainSlash : Action::ChainSlashKind<AutoActionInfo> {};

struct IntervalActionHomingMissile : Action::HomingMissileKind<AutoActionInfo> {};

struct IntervalActionLaser : AutoActionInfo {
    // Like the two counts below, reads LaserInfos on each call, so nothing needs refreshing when
    // the list changes.
    int CalcTableTypeHitCount(Types::ActionTableType tableType) const override {
        return Action::HitCounts::OfKind(LaserInfos, tableType);
    }
    int HitCount() const override { return Action::HitCounts::Sum(LaserInfos); }
    int HitCountUsingTooltip() const override { return Action::HitCounts::OfFirst(LaserInfos); }

    std::vector<RecordPart<Action::LaserInfo>> LaserInfos;
};

}
