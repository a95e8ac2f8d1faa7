/*
 * Describes the elixir match record to reflection; its key needs no entry of its own, being the
 * MatchType field.
 */
#include "staticdata/records/lobby/ElixirMatchInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData;

DESCRIBE_RECORD(ElixirMatchInfo, (),
                (MatchType, ElixirCost, WinnerRewardScale, Name, FreeTicketId, FreeTicketResetCount,
                 FreeTicketResetTime))
