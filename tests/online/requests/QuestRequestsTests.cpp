/*
 * Checks expeditions, the chain of quests and the daily event quest on a veteran account. A test
 * prepares counters or moves the time, claims through QuestRequests and then looks at which quest
 * the client holds and what was paid. Claims are repeated or their replies spoiled, since a claim
 * may neither pay twice nor be offered again.
 */
#include "engine/base/Clock.h"
#include "engine/device/SettingsStore.h"
#include "online/requests/families/QuestRequests.h"
#include "tests/online/requests/RequestTest.h"

namespace {

class QuestRequestsTest : public RequestTest {
protected:
    QuestRequestsTest() { LogIn(Profile::Veteran); }

    static Lobby::QuestRequests& Quests() { return Handler().Quests(); }
    static Lobby::Quest Expedition(int place) { return *Me().ExpeditionContext->Expeditions.at(place); }
    static Lobby::Quest DailyQuest() {
        return **std::ranges::find(Me().EventContext->EventQuests, 201, &Lobby::Quest::questIndex);
    }
};

TEST_F(QuestRequestsTest, ExpeditionsPayWhenTheirTimeIsOver) {
    for (const int place : {0, 1}) {
        Quests().StartExpedition(Expedition(place), Me().ExpeditionContext->Slots.at(place),
                                 {.Monsters = {908}});
        AwaitAnswers();
    }
    // Asked before its time is over, so the player only gets a message. After a day both
    // expeditions pay, and the third claim, for place 0 again, brings no event: two in all.
    Quests().CheckExpeditionResult(Expedition(0));
    Wait(0.5);
    EXPECT_EQ(TextOf("SystemMessage"), "NotDone");
    SavePicture("SystemMessage");

    HeardEvents<Event::OnCheckExpeditionResult> heard;
    Later(TimeSpan::FromDays(1));
    for (const int place : {0, 1, 0}) {
        Quests().CheckExpeditionResult(Expedition(place));
        AwaitAnswers();
    }
    EXPECT_EQ(heard.Take().size(), 2u);
    ExpectAgreement();
}

TEST_F(QuestRequestsTest, TheChainMovesOnAndAnEventBeginsAnewEachDay) {
    EditRecord([](Ledger& books) { books.Count("PlayPVP"); });
    // A copy from before the claim. The second round sends this old quest again, while the chain
    // has already moved on, and must not push it further than 202.
    const Lobby::Quest first = *Me().LinearQuest;
    for (int time = 0; time < 2; ++time) {
        Quests().CheckLinearQuestResult(first);
        Quests().CheckEventQuestResult(DailyQuest());
        AwaitAnswers();
    }
    EXPECT_EQ(Me().LinearQuest->infoId, 202);
    EXPECT_EQ(DailyQuest().infoId, 302);
    LogIn(); // the two replies may have crossed
    EXPECT_EQ(Me().NumericPlayerInfo()->Gold, 50'100 + 30 + 20);

    Later(TimeSpan::FromHours(13));
    Step(2);
    EXPECT_EQ(DailyQuest().infoId, 301);
    // The event's own counter starts again with the day, while the overall count of the same
    // action keeps its 1.
    EXPECT_EQ(Me().Progresses.Get("Event_1_PlayPVP"), 0);
    EXPECT_EQ(Me().Progresses.Get("PlayPVP"), 1);
}

TEST_F(QuestRequestsTest, EventsAreAskedForAgainAfterADayThatAPhoneAheadOfTimeNoted) {
    const size_t questions = RequestsTo(RestfulAPI::Lobby::RefreshQuest).size();
    // The noted time lies three days ahead. If the client merely waited for the clock to pass it,
    // no question would go out until then.
    Engine::SettingsStore::Shared().Set("DailyEventRefreshTime",
                                        Engine::Clock::UtcNow() + TimeSpan::FromDays(3));
    Later(TimeSpan::FromSeconds(2)); // the entry has just asked
    Quests().CheckEventDay();
    Step(2);
    EXPECT_EQ(RequestsTo(RestfulAPI::Lobby::RefreshQuest).size(), questions + 1);
}

TEST_F(QuestRequestsTest, AClaimWhoseAnswerIsLostIsNotOfferedAgain) {
    EditRecord([](Ledger& books) { books.Count("PlayPVP"); });
    for (const char* path : {Path::CheckLinearQuestResult, Path::CheckEventQuestResult}) {
        Wait(1.1);
        Answer(path, "oops");
        // Compares addresses rather than text, which works because path is taken from this same
        // constant.
        if (path == Path::CheckLinearQuestResult)
            Quests().CheckLinearQuestResult(*Me().LinearQuest);
        else
            Quests().CheckEventQuestResult(DailyQuest());
        AwaitAnswers();
        EXPECT_TRUE(MustEnterAnew());
        LogIn();
    }
    EXPECT_EQ(Me().LinearQuest->infoId, 202);
    EXPECT_EQ(DailyQuest().infoId, 302);
}

TEST_F(QuestRequestsTest, CountersStayUnlessAReplyNamesThem) {
    // An error with an empty list, a reply that names no counters and one that can't be read: none
    // of them may clear the counters.
    for (const char* reply : {R"({"ErrorCode":5,"Progresses":{}})", "{}", "oops"}) {
        Answer(Path::ProgressList, reply);
        Quests().GetProgressList();
        AwaitAnswers();
        EXPECT_EQ(Me().Progresses.Get("AchieveBestElo"), 3300) << reply;
    }
}

}
