/*
 * Describes the tables that depend on a player's tier to the reflection layer. Elo and summoner
 * health rows sit in wrapper records with a list called items, while the daily limits and match
 * rewards are rows keyed by Level. That key is a field of their own, so it has to be listed here.
 */
#include "staticdata/records/lobby/TierTable.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData::TierTable;

DESCRIBE_RECORD(EloInfoData, (), (Level, Elo))
DESCRIBE_RECORD(EloInfo, (), (items))
DESCRIBE_RECORD(TierInfoData, (),
                (Level, AdditionalSummonerHp, ReduceSummonerHpByLegendary, ReduceSummonerHpByEpic,
                 ReduceSummonerHpByRare, ReduceSummonerHpByCommon, ReduceSummonerHpByLarge,
                 ReduceSummonerHpByMedium, ReduceSummonerHpBySmall))
DESCRIBE_RECORD(TierAdditionalInfo, (), (items))
DESCRIBE_RECORD(DailyRewardLimitInfo, (), (Level, MatchElixir, MatchPellixCount, MatchWinGold, MatchHpElixir))
DESCRIBE_RECORD(MatchRewardInfo, (), (Level, MinRewardWinGold, MaxRewardWinGold, RewardPellixCount))
