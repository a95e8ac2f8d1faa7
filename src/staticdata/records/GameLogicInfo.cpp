#include "staticdata/records/GameLogicInfo.h"

#include "engine/reflect/Describe.h"

namespace Common::StaticData {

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
    default:
        return 0;
    }
}

}

using namespace Common::StaticData;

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
