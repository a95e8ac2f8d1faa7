/*
 * Keeps the entry price, the winner's reward scale and the free ticket settings of a match type,
 * with the type itself as the key.
 */
#pragma once

#include "engine/base/DateTime.h"
#include "foundation/shared/Types.h"
#include "staticdata/locale/LocaleType.h"
#include "staticdata/tables/RecordContract.h"

namespace Common::StaticData {

// A kind of match that costs elixir to enter.
struct ElixirMatchInfo : IStaticData<Types::ArenaMatchType> {
    // Returns a reference to the field, so the key follows MatchType when that is filled in.
    const Types::ArenaMatchType& Key() const override { return MatchType; }

    Types::ArenaMatchType MatchType = Types::ArenaMatchType::Single;
    int ElixirCost = 0;
    float WinnerRewardScale = 0;
    LocaleType Name;
    int FreeTicketId = 0;
    int FreeTicketResetCount = 0;
    Engine::DateTime FreeTicketResetTime;
};

}
