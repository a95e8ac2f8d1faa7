/*
 * Describes the account records field by field for reflection and holds the few answers that are
 * worked out from them. The daily reset is left to LocalResetDaily, and the tier is looked up in
 * the static tables.
 */
#include "online/service/models/AccountModels.h"

#include "engine/reflect/Describe.h"
#include "foundation/util/TimeUtility.h"
#include "staticdata/tables/StaticInfoManager.h"

using namespace Lobby;

// The first parentheses are for base records, and none of these has one.
DESCRIBE_RECORD(SessionKey, (), (Key, TimeStamp))
DESCRIBE_RECORD(NumericPlayerInfoModel, (), (Level, Exp, Gold, Jewel))
DESCRIBE_RECORD(PlayerInfoModel, (),
                (Nickname, UsingDeck, SummonerId, Timezone, Country, NumericPlayerInfo, OidClan,
                 ClanMarkIndex, ClanName))
DESCRIBE_RECORD(DynamicInfoModel, (), (vipExpire))
DESCRIBE_RECORD(DailyRewardInfoModel, (),
                (oidAccount, numWinGold, numMatchElixir, numMatchPellixCount, matchHpElixir, paidVip,
                 dtmUpdatedDaily))
DESCRIBE_RECORD(AchievementModel, (), (numLevel, numElo))
DESCRIBE_RECORD(LicenseModel, (), (id))
DESCRIBE_RECORD(UnRewardModel, (), (RewardId))
DESCRIBE_RECORD(BonusModel, (), (BonusId))
DESCRIBE_RECORD(TicketModel, (), (oidAccount, numTicketId, numCount, dtmUpdated))
DESCRIBE_RECORD(TimeElixirModel, (), (Count, MaxCount, lastReceive))
DESCRIBE_RECORD(CubePieceModel, (), (Count))
DESCRIBE_RECORD(WeeklyLeagueModel, (), (season, start, end))

namespace Lobby {

// The timezone shifts the day's end: at 9 hours ahead, local midnight falls at 15:00 UTC.
Engine::DateTime DailyRewardInfoModel::NextResetDaily(int timezone) const {
    return Foundation::LocalResetDaily::NextResetDaily(dtmUpdatedDaily, timezone);
}

// Only answers: the counters keep their old values, so ask this before relying on them.
bool DailyRewardInfoModel::IsResetDaily(int timezone) const {
    return Foundation::LocalResetDaily::IsResetDaily(dtmUpdatedDaily, timezone);
}

// Worked out from numElo at each call, so it needs the static tables to be loaded.
int AchievementModel::numTier() const {
    return Common::StaticInfo::StaticInfoManager::Instance().GetTierWithLeague(numElo);
}

}
