#include "foundation/events/lobby/ReplayEvents.h"
#include "online/requests/families/ReplayRequests.h"
#include "tests/online/requests/RequestTest.h"

namespace {

using ReplayRequestsTest = RequestTest;

TEST_F(ReplayRequestsTest, ReplaysAreMarkedAndFoundByTheirDayInUtc) {
    LogIn();
    std::string address;
    Lobby::Openers::Instance().Replay.Open = [&](auto&, const std::string& url) { address = url; };
    HeardRecords<Event::OnGetReplayBestList, Events::OnGetReplayBestListParam> lists;
    Service().Edit([](Practice::Service::World& world) {
        world.Replays = {
            {.uniqueKey = "../a b", .arena = 3, .version = "2.51.0", .datetime = "2021-03-06 01:00"},
            {.uniqueKey = "old", .arena = 3, .version = "2.50.9", .datetime = "2021-03-06"}};
    });
    const auto list = [&] {
        Handler().Replays().GetReplayBestList(3);
        AwaitAnswers();
        return lists.Last().List;
    };
    const auto replays = list();
    EXPECT_TRUE(replays.at(0)->CanView && !replays.at(1)->CanView && !replays.at(0)->IsSaw);

    Engine::Clock::SetLocalOffset(TimeSpan::FromHours(9));
    Me().ReplayUrl = "http://host/replays/";
    const std::string key = Lobby::ReplayRequests::SawKey("3");
    Handler().Replays().ShowReplay(replays[0], key);
    EXPECT_EQ(address, "http://host/replays/2021/03/05/..%2Fa%20b.bin");
    for (int others = 0; others < 49; ++others)
        Handler().Replays().ShowReplay(replays[1], key);
    EXPECT_TRUE(list().at(0)->IsSaw);
    Handler().Replays().ShowReplay(replays[1], key);
    EXPECT_FALSE(list().at(0)->IsSaw);
}

}
