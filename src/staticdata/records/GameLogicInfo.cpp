/*
 * Works out exchange prices from the rates in the game's settings, and describes those settings to
 * the reflection layer. The computed prices go through RoundUp, which makes a fraction a whole
 * unit more and keeps the result between 0 and the largest int. Prices by grade are read straight
 * from their fields.
 */
#include "staticdata/records/GameLogicInfo.h"

#include "engine/reflect/Describe.h"

#include <cmath>
#include <limits>

namespace Common::StaticData {

namespace {

// A rate of 0 in the file can make a price endless, or no number.
int RoundUp(float price) {
    constexpr int Most = std::numeric_limits<int>::max();
    // As a float the largest int becomes 2147483648, one more than an int can hold, so the
    // comparison must include equality. Converting such a price, or an endless one, to int would
    // be undefined.
    if (price >= float(Most))
        return Most;
    // What is no number fails both comparisons and ends as 0, like a price of zero or less.
    return price > 0 ? int(std::ceil(price)) : 0;
}

}

int GameLogicInfo::NumericsInfo::GetExchangeByGrade(Types::MonsterGrade grade) const {
    switch (grade) {
    case Types::MonsterGrade::Common:
        return CommonGoldExchange;
    case Types::MonsterGrade::Rare:
        return RareGoldExchange;
    case Types::MonsterGrade::Epic:
        return EpicGoldExchange;
    case Types::MonsterGrade::Legendary:
        return LegendaryGoldExchange;
    // A grade without a rate of its own is worth no gold.
    default:
        return 0;
    }
}

// With a rate of 0.25, 10 missing gold come to 2.5 and cost 3 jewels.
int GameLogicInfo::NumericsInfo::GetJewelsForGold(int missingGold) const {
    return RoundUp(GoldJewelExchange * float(missingGold));
}

int GameLogicInfo::NumericsInfo::GetJewelsForTimeElixir(int missingElixir) const {
    return RoundUp(float(missingElixir) * float(TimeElixirJewelExchange));
}

// A minute that has begun counts in full: at a rate of 5, 10.2 minutes become 11, then 2.2, and
// cost 3. At a rate of 0 any remaining time costs the largest int, and no remaining time costs 0.
int GameLogicInfo::NumericsInfo::GetTimeElixirForMinutes(double remainingMinutes) const {
    return RoundUp(float(std::ceil(remainingMinutes)) / ElixirToMinuteExchangeRate);
}

}

using namespace Common::StaticData;

// These lists use the fields' own names, so a renamed field has to be renamed here too.
DESCRIBE_RECORD(GameLogicInfo::LimitsInfo, (),
                (MaxGold, MaxPellix, MaxElo, MaxJewel, MinNameLength, MaxNameLength, MaxBronzeCoin,
                 MaxGoldCoin, MaxWhiteCoin, MaxChargeTimeElixir, MaxPvpRewardCubePiece, MaxTimeElixir,
                 MaxCubePiece))
DESCRIBE_RECORD(GameLogicInfo::NumericsInfo, (),
                (GoldJewelExchange, BronzeCoinJewelExchange, GoldCoinJewelExchange, WhiteCoinJewelExchange,
                 CommonGoldExchange, RareGoldExchange, EpicGoldExchange, LegendaryGoldExchange,
                 PeriodicMissionJewelCostForUnit, TimeElixirChargeAmount, TimeElixirChargeIntervalSecond,
                 TimeElixirJewelExchange, EmptySlotSkillId, NoActivityTimeoutSecond,
                 NoActivityTimeoutRefreshPingCount, RequestDamagePreviewMinIntervalSeconds,
                 MysticOrbLevelForBypassFaintSystem, JewelToMinuteExchangeRate, ElixirToMinuteExchangeRate,
                 CubeSlotMaxCount, UpdateGroupLeagueIntervalSeconds, ChangeNicknameJewelCost))
DESCRIBE_RECORD(GameLogicInfo::AccountLevelTableInfo, (), (Level, Exp))
DESCRIBE_RECORD(GameLogicInfo::MatchInfo, (),
                (EloWithAIOpenTierGrade, EloWithAIEloDelta, ELoWithAIBecomeNoEloChangeTierGrade))
DESCRIBE_RECORD(GameLogicInfo, (), (Limits, Numerics, AccountLevelTable, Match))
