/*
 * Describes the battle score tables to the reflection layer, with the two row types first and then
 * the record whose seven lists use them.
 */
#include "staticdata/records/lobby/ScoreInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData;

DESCRIBE_RECORD(ScoreInfo::EqualScore, (), (Value, Score))
DESCRIBE_RECORD(ScoreInfo::MinMaxScore, (), (Min, Max, Score))
DESCRIBE_RECORD(ScoreInfo, (),
                (ComboActionScore, SummonerHpScore, MonsterKillScore, ScoreDiffScore, WinnerHpScore,
                 DeckPowerDiffScore, BestEloDiffScore))
