/*
 * Two callers ask to join a friendly match in a row, and only the first one's request and callback
 * may count.
 */
#include "online/requests/MatchAPI.h"

#include "tests/online/requests/RequestTest.h"

namespace {

using MatchAPITest = RequestTest;

TEST_F(MatchAPITest, OfTwoJoinersTheFirstIsSentAndHearsTheAnswer) {
    LogIn();
    std::vector<int> told;
    for (const int caller : {1, 2})
        Lobby::MatchAPI::EnqueuePlayer("room", Common::Types::FriendlyMatchGameType::ClanWar,
                                       [&, caller](auto&) { told.push_back(caller); });
    AwaitAnswers();
    // The second response must find no callback left, neither the first caller's again nor that of
    // caller 2.
    for (int reply = 0; reply < 2; ++reply)
        Lobby::MatchAPI::EnqueuePlayerResponse({});
    EXPECT_THAT(told, ElementsAre(1));
    EXPECT_THAT(RequestsTo(Path::EnqueuePlayer).at(0).Body,
                HasSubstr(R"("FriendlyMatchGameType":"ClanWar","KindMatch":"Friendly")"));
}

}
