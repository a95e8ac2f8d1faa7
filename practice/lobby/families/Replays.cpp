/*
 * Answers two requests for stored replays, the best of a tier and the player's own, each with at
 * most 20 copies from the world's list. AllThat filters, Best also sorts, and ListOf cuts; the cut
 * comes last, or better replays further down would be lost.
 */
#include "engine/base/StableSort.h"
#include "practice/lobby/families/Families.h"
#include "staticdata/records/lobby/TierTable.h"

#include <ranges>

namespace Practice::Service {

using namespace Lobby;

namespace {

constexpr size_t listLength = 20;

template <class Test>
std::vector<ReplayModel> AllThat(const World& world, Test fits) {
    std::vector<ReplayModel> replays;
    std::ranges::copy_if(world.Replays, std::back_inserter(replays), fits);
    return replays;
}

std::vector<std::shared_ptr<ReplayModel>> ListOf(const std::vector<ReplayModel>& replays) {
    std::vector<std::shared_ptr<ReplayModel>> list;
    for (const ReplayModel& replay : replays | std::views::take(listLength))
        list.push_back(Shared(replay));
    return list;
}

// The most contested first, and of those the best players'. What friends play among themselves is nobody
// else's.
ReplayBestListModel Best(Call& call) {
    const int tier = call.Body.Tier;
    // With 10 tier records, arenas 10, 11 and 12 all count as 10 and share that page, while a
    // request for tier 11 finds nothing.
    const int leagues = int(call.Data.EloInfos()->items.size()); // they share the page after the last tier
    std::vector<ReplayModel> replays = AllThat(call.World, [&](const ReplayModel& replay) {
        return std::min(replay.arena, leagues) == tier &&
               replay.matchType != int(Common::Types::ArenaMatchType::FriendlyMatch);
    });
    // Pairs compare by score first, so score 5 with 3000 points goes before score 4 with 9000.
    Engine::StableSort(replays, std::greater(), [](const ReplayModel& replay) {
        return std::pair(replay.score, replay.user1.ArenaPoint + replay.user2.ArenaPoint);
    });
    return {.Tier = tier, .ReplayList = ListOf(replays)};
}

// Not sorted: the 20 kept are the first in the world's order. Friendly matches are included.
ReplayMyListModel Mine(Call& call) {
    return {.ReplayList = ListOf(AllThat(call.World, [pid = call.Me.Pid](const ReplayModel& replay) {
                return replay.oidAccount1 == pid || replay.oidAccount2 == pid;
            }))};
}

}

Routes Replays::Paths() {
    return {Serve<&Best>(Path::ReplayBestList), Serve<&Mine>(Path::ReplayMyList)};
}

}
