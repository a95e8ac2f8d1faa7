#include "practice/lobby/families/Families.h"
#include "staticdata/records/lobby/TierTable.h"

namespace Practice::Service {

using namespace Lobby;

namespace {

constexpr size_t listLength = 20;

template <class Test>
std::vector<std::shared_ptr<ReplayModel>> NewestThat(const World& world, Test fits) {
    std::vector<std::shared_ptr<ReplayModel>> list;
    for (const ReplayModel& replay : world.Replays)
        if (fits(replay) && list.size() < listLength)
            list.push_back(Shared(replay));
    return list;
}

ReplayBestListModel Best(Call& call) {
    const int tier = call.Body.Tier;
    const int leagues = int(call.Data.EloInfos()->items.size()); // they share the page after the last tier
    return {.Tier = tier, .ReplayList = NewestThat(call.World, [&](const ReplayModel& replay) {
                              return std::min(replay.arena, leagues) == tier;
                          })};
}

ReplayMyListModel Mine(Call& call) {
    return {.ReplayList = NewestThat(call.World, [pid = call.Me.Pid](const ReplayModel& replay) {
                return replay.oidAccount1 == pid || replay.oidAccount2 == pid;
            })};
}

}

Routes Replays::Paths() {
    return {Serve<&Best>(Path::ReplayBestList), Serve<&Mine>(Path::ReplayMyList)};
}

}
