/*
 * Looks up the damage rate to announce for a turn and describes the damage record with its nested
 * parts.
 */
#include "staticdata/records/battle/DamageInfo.h"

#include "engine/reflect/Describe.h"

namespace Common::StaticData {

// With rates 0.5 and 0.25, turns 0 and 1 give those, turn 2 gives 0, and turn 3 or a negative turn
// gives nothing. With no rates, turn 0 already gives the closing 0.
std::optional<float> DamageInfo::GetAnnouncedRate(int turn) const {
    // Signed, so the comparisons with turn stay signed.
    const auto count = std::ssize(TeamDamageReduceRatesByTurn);
    if (turn < 0 || turn > count)
        return std::nullopt;
    return turn < count ? TeamDamageReduceRatesByTurn[size_t(turn)] : 0;
}

}

using namespace Common::StaticData;

DESCRIBE_RECORD(DamageInfo::DeadMonsterInfo, (), (DamageRate, TurnCount))
DESCRIBE_RECORD(DamageInfo::TurnInfo, (), (TotalTurnSeconds, PenaltyIntervalSeconds, PenaltyDamageRates),
                Element("PenaltyDamageRates", "PenaltyDamageRate"))
DESCRIBE_RECORD(DamageInfo::HitCountValueRate, (), (Min, Max, Rate))
DESCRIBE_RECORD(DamageInfo, (),
                (TeamDamageReduceRatesByTurn, AdditionalEffectWhenDead, TurnDamageInfo, MatchShotDampingRates,
                 HitCountDamageRates, MatchShotNormalDamageInfos, MatchShotSlingActionDamageInfos,
                 MatchShotDistance, AdditionalNormalHitDamageApplyCount),
                Element("TeamDamageReduceRatesByTurn", "TeamDamageReduceRateByTurn"),
                Element("MatchShotDampingRates", "MatchShotDampingRate"),
                Element("HitCountDamageRates", "HitCountDamageRate"),
                Element("MatchShotNormalDamageInfos", "MatchShotNormalDamageInfo"),
                Element("MatchShotSlingActionDamageInfos", "MatchShotSlingActionDamageInfo"))
