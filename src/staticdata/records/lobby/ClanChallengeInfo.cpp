/*
 * Works out which challenge season a moment falls in and whether it is within the active days;
 * IsActiveSeason turns the number from GetSeasonNumber back into that season's start.
 */
#include "staticdata/records/lobby/ClanChallengeInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData;

DESCRIBE_RECORD(ClanChallengeInfo::ChallengeInfoData, (),
                (Enable, SeasonStartTime, ActiveDay, SeasonInterval))
DESCRIBE_RECORD(ClanChallengeInfo::RewardInfo, (), (BeginElixirAmountRange, EndElixirAmountRange, RewardId))
DESCRIBE_RECORD(ClanChallengeInfo, (), (ChallengeInfo, Rewards))

namespace Common::StaticData {

int ClanChallengeInfo::GetSeasonNumber(Engine::DateTime now) const {
    if (!ChallengeInfo.Enable)
        return 0;
    // No interval means one single season, and returning here avoids a division by zero.
    if (ChallengeInfo.SeasonInterval == 0)
        return 1;
    // With an interval of 7, day 15 gives 15 / 7 + 1, season 3.
    return (now - ChallengeInfo.SeasonStartTime).Days() / ChallengeInfo.SeasonInterval + 1;
}

bool ClanChallengeInfo::IsActiveSeason(Engine::DateTime now) const {
    using Engine::TimeSpan;
    if (!ChallengeInfo.Enable)
        return false;
    const int daysBefore = (GetSeasonNumber(now) - 1) * ChallengeInfo.SeasonInterval;
    const Engine::DateTime start = ChallengeInfo.SeasonStartTime + TimeSpan::FromDays(daysBefore);
    // Both ends count: season 3 starts on day 14 and, with an ActiveDay of 5, lasts up to the very
    // start of day 19.
    return start <= now && now <= start + TimeSpan::FromDays(ChallengeInfo.ActiveDay);
}

}
