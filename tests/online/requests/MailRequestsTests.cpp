/*
 * Covers the mail list, the reward of a mail and the regular look for new mail. Each test starts
 * logged in, calls MailRequests and reads the result from the events heard, the count of requests
 * sent and the player's record.
 */
#include "engine/Frame.h"
#include "foundation/events/lobby/MailEvents.h"
#include "online/requests/families/MailRequests.h"
#include "online/service/models/MailBodies.h"
#include "tests/online/requests/RequestTest.h"

namespace {

class MailRequestsTest : public RequestTest {
protected:
    MailRequestsTest() { LogIn(); }

    static Lobby::MailRequests& Mail() { return Handler().Mail(); }
};

TEST_F(MailRequestsTest, TheWelcomeGiftIsTakenOnce) {
    HeardRecords<Event::OnMailList, Events::OnMailListParam> pages;
    HeardRecords<Event::OnMailReward, Events::OnMailRewardParam> rewards;
    HeardRecords<Event::OnNews, Events::OnNewsParam> news;
    // Only the third call is sent: a negative start and a size of zero are dropped without a
    // request, hence the count of 1 below.
    Mail().RequestMailList(-1, 10);
    Mail().RequestMailList(0, 0);
    Mail().RequestMailList(0, 10);
    Mail().RequestNewsList();
    EXPECT_EQ(CountOf(Path::MailList), 1u);
    EXPECT_NE(news.Last().NewsList.at(0)->ConvertData(), nullptr);

    // The second round claims the same mail again, and must bring neither a second event nor more
    // gold.
    for (int time = 0; time < 2; ++time) {
        Mail().ReceiveMailReward(pages.Last().MailList.at(0)->OidMail);
        AwaitAnswers();
    }
    ASSERT_EQ(rewards.All.size(), 1u);
    EXPECT_TRUE(dynamic_cast<Lobby::CSDataModel&>(*rewards.Last().ChangedMailModel->ConvertData())
                    .Reward->isReceivedItem);
    EXPECT_EQ(Me().NumericPlayerInfo()->Gold, 200);
    ExpectAgreement();
}

TEST_F(MailRequestsTest, NewMailIsLookedForEachMinuteUntilALookFails) {
    const auto looksAfterAMinute = [&] {
        // Sixty-one steps of a second cover one interval. The totals run 2, 3, 3: the third look
        // fails, and no fourth follows.
        for (int second = 0; second < 61; ++second) {
            Engine::Step(1);
            AwaitAnswers();
        }
        return CountOf(Path::CheckNewMail);
    };
    EXPECT_EQ(looksAfterAMinute(), 2u);
    Service().Fail(Path::CheckNewMail, {.Status = 500});
    EXPECT_EQ(looksAfterAMinute(), 3u);
    EXPECT_EQ(looksAfterAMinute(), 3u);
}

}
