#pragma once

#include "foundation/shared/Types.h"
#include "staticdata/tables/RecordPart.h"

#include <vector>

namespace Common::StaticData {

// The limits, prices and levels of an account.
struct GameLogicInfo {
    struct LimitsInfo {
        int MaxGold = 0;
        int MaxPellix = 0;
        int MaxElo = 0;
        int MaxJewel = 0;
        int MinNameLength = 0;
        int MaxNameLength = 0;
        int MaxBronzeCoin = 0;
        int MaxGoldCoin = 0;
        int MaxWhiteCoin = 0;
        int MaxChargeTimeElixir = 0; // up to here it charges by itself
        int MaxPvpRewardCubePiece = 0;
        int MaxTimeElixir = 0;
        int MaxCubePiece = 0;
    };

    struct NumericsInfo {
        // The gold that a surplus card is worth.
        int GetExchangeByGrade(Types::MonsterGrade grade) const;
        // Prices are rounded up, in single precision, and never below 0.
        int GetJewelsForGold(int missingGold) const;
        int GetJewelsForTimeElixir(int missingElixir) const;
        // To open a cube now. A minute that has begun counts in full.
        int GetTimeElixirForMinutes(double remainingMinutes) const;

        float GoldJewelExchange = 0; // jewels for each missing piece of gold
        float BronzeCoinJewelExchange = 0;
        float GoldCoinJewelExchange = 0;
        float WhiteCoinJewelExchange = 0;
        int CommonGoldExchange = 0;
        int RareGoldExchange = 0;
        int EpicGoldExchange = 0;
        int LegendaryGoldExchange = 0;
        int PeriodicMissionJewelCostForUnit = 0; // seconds of waiting that one jewel buys
        int TimeElixirChargeAmount = 0;
        int TimeElixirChargeIntervalSecond = 0;
        double TimeElixirJewelExchange = 0; // jewels for each missing elixir
        int EmptySlotSkillId = 0;           // what a deck holds where it has no skill
        int NoActivityTimeoutSecond = 0;
        int NoActivityTimeoutRefreshPingCount = 0;
        float RequestDamagePreviewMinIntervalSeconds = 0;
        int MysticOrbLevelForBypassFaintSystem = 0;
        float JewelToMinuteExchangeRate = 0;
        float ElixirToMinuteExchangeRate = 0; // minutes of a cube's timer that one elixir buys
        int CubeSlotMaxCount = 0;
        float UpdateGroupLeagueIntervalSeconds = 0;
        int ChangeNicknameJewelCost = 0;
    };

    struct AccountLevelTableInfo {
        int Level = 0;
        int Exp = 0; // from here on an account has the level
    };

    struct MatchInfo {
        Types::ConsumeGrade EloWithAIOpenTierGrade = Types::ConsumeGrade::Unknown;
        int EloWithAIEloDelta = 0;
        Types::ConsumeGrade ELoWithAIBecomeNoEloChangeTierGrade = Types::ConsumeGrade::Unknown;
    };

    RecordPart<LimitsInfo> Limits;
    RecordPart<NumericsInfo> Numerics;
    std::vector<RecordPart<AccountLevelTableInfo>> AccountLevelTable; // lowest level first
    RecordPart<MatchInfo> Match;
};

}
