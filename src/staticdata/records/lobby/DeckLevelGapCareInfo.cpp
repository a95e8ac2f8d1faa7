/*
 * Describes the gold for level gaps to reflection: the row type, then the record that keeps a list
 * of such rows.
 */
#include "staticdata/records/lobby/DeckLevelGapCareInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData;

DESCRIBE_RECORD(DeckLevelGapCareInfo::GapInfo, (), (LevelGap, Gold, DifficultType))
DESCRIBE_RECORD(DeckLevelGapCareInfo, (), (GapInfos, LimitGold, MinHpPercent, MinTurnCount))
