/*
 * Describes the match rewards that don't depend on the tier to reflection; the type of SummonerHit
 * belongs to the battle records.
 */
#include "staticdata/records/lobby/MatchRewardFixedInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData;

DESCRIBE_RECORD(DropPellixProbabilityInfo, (), (Grade, Probability))
DESCRIBE_RECORD(DropElixirRateInfo, (), (RemainHpPercent, ElixirRate))
DESCRIBE_RECORD(MatchRewardFixedInfo, (), (DropPellixProbability, DropElixirRate, SummonerHit))
