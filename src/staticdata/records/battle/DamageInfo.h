#pragma once

#include "staticdata/tables/RecordPart.h"

#include <optional>
#include <vector>

namespace Common::StaticData {

// The turn timer, and what scales all damage.
struct DamageInfo {
    // A summoner is stunned when one of its monsters dies.
    struct DeadMonsterInfo {
        float DamageRate = 0; // what it takes on top while stunned
        int TurnCount = 0;
    };
    struct TurnInfo {
        int TotalTurnSeconds = 0;
        int PenaltyIntervalSeconds = 0; // once the time is over
        std::vector<float> PenaltyDamageRates;
    };
    // For Min to Max hits.
    struct HitCountValueRate {
        int Min = 0;
        int Max = 0;
        float Rate = 0;
    };

    // What the start of that turn announces: its rate, 0 in the turn after the last that has one, then
    // nothing.
    std::optional<float> GetAnnouncedRate(int turn) const;

    std::vector<float> TeamDamageReduceRatesByTurn; // from turn 0 on
    RecordPart<DeadMonsterInfo> AdditionalEffectWhenDead;
    RecordPart<TurnInfo> TurnDamageInfo;
    std::vector<RecordPart<HitCountValueRate>> MatchShotDampingRates;
    std::vector<RecordPart<HitCountValueRate>> HitCountDamageRates;
    std::vector<RecordPart<HitCountValueRate>> MatchShotNormalDamageInfos;
    std::vector<RecordPart<HitCountValueRate>> MatchShotSlingActionDamageInfos;
    float MatchShotDistance = 0.2236f;
    int AdditionalNormalHitDamageApplyCount = 1;
};

}
