/*
 * Works out hit counts from the limits stored in an action's parts, without keeping any state.
 */
#include "staticdata/records/battle/actions/HitCounts.h"

namespace Common::StaticData::Action::HitCounts {

int OfBeams(const List<LaserInfo>& lasers, bool canDuplicateHit, Types::ActionTableType tableType) {
    if (canDuplicateHit || lasers.empty())
        return OfKind(lasers, tableType);
    // Three beams with 2 matching hits each give 2 here, but 6 through `OfKind`.
    return lasers.front()->TableTypeHitCount(tableType);
}

int OfMissilesAndSplashes(const List<MissileInfo>& missiles) {
    int count = 0;
    for (const auto& missile : missiles)
        count += 1 + Sum(missile->SplashInfos);
    return count;
}

int OfStraightMissiles(const List<MissileInfo>& missiles) {
    if (missiles.empty())
        return 1;
    const MissileInfo& first = *missiles.front();
    return first.MaxPenetrateCount >= 2 ? first.MaxHitCountPerActor : first.MaxHitCount;
}

int OfRush(const RushInfo& rush) {
    return rush.SplashInfo != nullptr ? rush.SplashInfo->MaxHitCount + 1 : 0;
}

int OfPenetratingRush(const RushInfo& rush) {
    // The splash's limit counts only when the rush's own is 0; without a splash that 0 is
    // returned.
    if (rush.MaxHitCountPerActor != 0 || rush.SplashInfo == nullptr)
        return rush.MaxHitCountPerActor;
    return rush.SplashInfo->MaxHitCountPerActor;
}

}
