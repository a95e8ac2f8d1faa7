#pragma once

#include "staticdata/records/battle/actions/ActionParts.h"
#include "staticdata/tables/RecordPart.h"

// The ways in which actions count their hits.
namespace Common::StaticData::Action::HitCounts {

template <class Hit>
using List = std::vector<RecordPart<Hit>>;

// Those that draw their value from rows of one kind.
template <class Hit>
int OfKind(const List<Hit>& hits, Types::ActionTableType tableType) {
    int count = 0;
    for (const auto& hit : hits)
        count += hit->TableTypeHitCount(tableType);
    return count;
}

template <class Hit>
int Sum(const List<Hit>& hits) {
    int count = 0;
    for (const auto& hit : hits)
        count += hit->MaxHitCount;
    return count;
}

template <class Hit>
int OfFirst(const List<Hit>& hits) {
    return hits.empty() ? 0 : hits.front()->MaxHitCount;
}

// Where an actor is hit by one beam only, the first stands for all.
int OfBeams(const List<LaserInfo>& lasers, bool canDuplicateHit, Types::ActionTableType tableType);
int OfMissilesAndSplashes(const List<MissileInfo>& missiles);
// Those of the first missile on one actor; 1 without missiles.
int OfStraightMissiles(const List<MissileInfo>& missiles);
// The impact and its splash; 0 for a rush without a splash.
int OfRush(const RushInfo& rush);
// Those on one actor.
int OfPenetratingRush(const RushInfo& rush);

}
