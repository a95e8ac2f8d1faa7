/*
 * Covers what comes back with time: attendance and free gifts, periodic missions and rewarded ads.
 * The tests push the clock with Later, let the client notice with Wait, and count requests to see
 * that it asks again when something is due and not more often.
 */
#include "engine/Frame.h"
#include "foundation/events/lobby/ShopEvents.h"
#include "online/requests/families/DailyRequests.h"
#include "online/requests/families/RewardAdRequests.h"
#include "online/service/web/WebClient.h"
#include "tests/online/requests/RequestTest.h"

namespace {

class DailyRequestsTest : public RequestTest {
protected:
    DailyRequestsTest() { LogIn(Profile::Veteran); }

    static Lobby::DailyRequests& Daily() { return Handler().Daily(); }
    static int FreeGiftsTaken() { return Me().RefreshDailyFreeRewardInfo->DailyFreeReward->CompleteCount; }
};

TEST_F(DailyRequestsTest, ADaysGiftsAreTakenOnceAndTheNextDayIsNoticed) {
    // Four rounds, half an hour apart, ask for more than a day gives: attendance pays once and is
    // refused three times, the free gift pays three times and is refused once. With the entry's
    // request that makes 4 and 2 refreshes.
    for (int time = 0; time < 4; ++time) {
        Later(TimeSpan::FromMinutes(30));
        Daily().ReceiveAttendanceEvent();
        AwaitAnswers();
        Daily().ReceiveDailyFreeReward();
    }
    Wait(10.1);
    EXPECT_EQ(FreeGiftsTaken(), 3);
    EXPECT_EQ(Me().AttendanceModel->ReceiveRewardDays, 1);
    EXPECT_EQ(CountOf(Path::RefreshDailyFreeReward), 2u); // at the entry, and after each refusal
    EXPECT_EQ(CountOf(Path::RefreshAttendanceEvent), 4u);

    // With the two hours above this passes into the next day: the client refreshes by itself, and
    // the free gifts start again at 0.
    Later(TimeSpan::FromHours(11));
    Wait(10.1);
    EXPECT_EQ(FreeGiftsTaken(), 0);
    EXPECT_EQ(CountOf(Path::RefreshAttendanceEvent), 5u);
    Daily().ReceiveAttendanceEvent();
    AwaitAnswers();
    EXPECT_EQ(Me().AttendanceModel->ReceiveRewardDays, 2);
    ExpectAgreement();
    EXPECT_EQ(Me().Progresses.Get("GainGold"), Record().Progress["GainGold"]);

    // The day changes while the game is paused, so the client has to notice it after resuming.
    Engine::SetPaused(true);
    Later(TimeSpan::FromHours(24));
    Engine::SetPaused(false);
    Wait(30);
    EXPECT_EQ(CountOf(Path::RefreshAttendanceEvent), 6u) << "once, though the day's gift lies there";
}

TEST_F(DailyRequestsTest, PeriodicMissionsAreLockedEachByItself) {
    ExpectMissing("PeriodicMissionInfo not found. Name : 4"); // the tables have one only
    Refuse(Path::RefreshPeriodicMission);
    // The second 1 is dropped while the first is out, but 4 has its own lock and goes through.
    // Once answered, whether refused or not, both can be asked for again.
    for (const int id : {1, 1, 4})
        Daily().RefreshPeriodicMission(id);
    EXPECT_EQ(CountOf(Path::RefreshPeriodicMission), 2u);
    for (const int id : {1, 4})
        Daily().RefreshPeriodicMission(id);
    EXPECT_EQ(CountOf(Path::RefreshPeriodicMission), 4u);
}

TEST_F(DailyRequestsTest, AnAdPaysAndItsStatusIsKnownUntilTheNextIsDue) {
    HeardRecords<Event::OnRewardAds, Events::OnRewardAdsParam> rewards;
    Me().AdsStatus = nullptr;
    for (int time = 0; time < 2; ++time) {
        // Sends the reward request directly, in place of an ad that was watched. The second one
        // comes too early and gives NotDone.
        Lobby::WebClient::Instance()->Request(Path::RewardAds, {}, {std::to_string(Me().Pid)});
        AwaitAnswers();
    }
    EXPECT_EQ(rewards.Last().Result->ErrorCode, LobbyErrors::NotDone);
    Handler().RewardAds().OnFailToLoadAd("No fill");
    EXPECT_EQ(rewards.Last().Result->ErrorCode, LobbyErrors::InternalError);
    ExpectAgreement();

    // The waits add up: after 3599 seconds the known status still serves, and at 3600 it is asked
    // for again.
    for (const auto& [seconds, requests] : {std::pair(3599, 1u), {1, 2u}}) {
        Later(TimeSpan::FromSeconds(seconds));
        Handler().RewardAds().StatusAds();
        EXPECT_EQ(CountOf(Path::StatusAds), requests);
    }
}

}
