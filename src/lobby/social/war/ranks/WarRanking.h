#pragma once

#include "engine/math/Colour.h"
#include "engine/routine/Routine.h"
#include "online/requests/clan/ClanFamily.h"
#include "online/service/models/ClanWarModels.h"

#include <algorithm>

namespace Social {

// The rankings of the clan war, as the service sends them: the best first.
namespace WarRanking {

using Clans = std::vector<std::shared_ptr<Lobby::ClanWarClanRankModel>>;
using Members = std::vector<std::shared_ptr<Lobby::ClanWarMemberRankModel>>;

// Asks for the clans of the group: OnClanWarPointRank. It waits if another screen has done so just now.
Engine::Routine AskForClans(bool isPrevSeason, ReplyCallback<Lobby::ClanWarGroupRankResponse> done = {});

inline constexpr Engine::Colour InkOnAMedal{37 / 255.f, 35 / 255.f, 35 / 255.f, 1};

template <class Row>
int Total(const std::vector<std::shared_ptr<Row>>& rows, int Row::* field) {
    int64_t total = 0;
    for (const auto& row : rows)
        total += (*row).*field;
    return int(std::clamp<int64_t>(total, INT32_MIN, INT32_MAX));
}

// Those who have fought a battle.
int Fighters(const Members& members);

enum class Fate { Promoted, Stays, Demoted };
// `place` counts from 0.
Fate FateOf(int place, int clanCount, int tier);

}

}
