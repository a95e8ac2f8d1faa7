#include "practice/lobby/families/Families.h"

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
    return {.Tier = tier, .ReplayList = NewestThat(call.World, [&](const ReplayModel& replay) {
                              return replay.arena == tier;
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
