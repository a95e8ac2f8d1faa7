/*
 * Takes a veteran through two days of gifts, quests, mail and expeditions and checks what they
 * leave in the player's record. The first day's gifts are collected, and a restart shows that none
 * is marked as ready again. Moving the clock by a day then opens the next ones and brings the
 * expeditions home. A last restart comes before the final counts, so these also show that nothing
 * was lost or taken twice.
 */
#include "engine/base/Clock.h"
#include "tests/app/journeys/JourneyTest.h"

namespace {

class NextDayJourney : public JourneyTest {
protected:
    // Gives the gold that it has brought.
    int Collect(const std::string& opener, const std::string& button) {
        // Read before the page opens and again after it is closed, so the difference is all that
        // came in between: 500 before and 530 after gives 30.
        const int gold = Record().Wallet.Gold;
        Tap(opener);
        Tap(button);
        Wait(2.5); // what flies has landed
        EXPECT_FALSE(IsShown(button)) << button;
        PressBack();
        return Record().Wallet.Gold - gold;
    }

    void ReceiveAMail() {
        Tap("MailButton");
        // Looked up before the press, so that the check below is about this very button and not
        // another of the same name that may have taken its place.
        const auto gift = Find("Receive");
        const int gold = Record().Wallet.Gold;
        Tap("Receive");
        Wait(2.5);
        EXPECT_FALSE(gift && gift->IsShownInScene());
        EXPECT_GT(Record().Wallet.Gold, gold);
        PressBack();
    }

    // A tap on one glides the map, so that the other may be parked at the edge.
    static void SendTwoExpeditions() {
        GoTo("Expedition");
        for (const std::string point : {"Point1", "Point3"}) {
            Tap(point + "/Body");
            Tap(point + "/Start/Button");
            Wait(1.2);
            EXPECT_TRUE(IsShown(point + "/Notes/Away")) << point;
        }
        Snapshot("ExpeditionsAway");
        GoTo("Battle");
    }

    void CollectTheExpeditions() {
        GoTo("Expedition");
        Snapshot("ExpeditionsBack");
        for (const std::string point : {"Point1", "Point3"}) {
            EXPECT_TRUE(IsShown(point + "/Notes/Back")) << point;
            Tap(point + "/Body");
            Wait(2.5);
            EXPECT_TRUE(IsShown("ExpeditionRewardPopup")) << point;
            PressBack();
            EXPECT_TRUE(IsShown(point + "/Notes/Offer")) << point;
        }
        GoTo("Battle");
    }

    void ComeBackAfterABattle() {
        // The battle is only entered in the service's books, not played. The start has to come
        // after it, so that the client finds it counted.
        lobby->Edit(Me().Pid, [](Practice::Service::Ledger& books) { books.Count("PlayPVP"); });
        StartBoth();
        WaitForTheLobby();
        CloseGreetings();
    }
};

TEST_F(NextDayJourney, EachGiftPaysOnceADay) {
    BeginInTheMorning();
    EnterAsVeteran();
    ComeBackAfterABattle();
    Snapshot("GiftsWait");
    EXPECT_EQ(Collect("LeftColumn/FreeRewardButton", "Gift1/Collect"), 30);
    EXPECT_EQ(Collect("LeftColumn/AttendanceButton", "Day1/Collect"), 100);
    EXPECT_EQ(Collect("EventButton", "Event1/Collect"), 20);
    EXPECT_EQ(Collect("QuestButton", "Panel/Current/Collect"), 30);
    ReceiveAMail();
    CloseGreetings(); // the mail box is still open
    SendTwoExpeditions();

    ExpectAgreementAcrossARestart();
    CloseGreetings();
    for (const std::string button : {"FreeRewardButton", "AttendanceButton", "EventButton", "QuestButton"})
        EXPECT_FALSE(IsShown("LeftColumn/" + button + "/Ready")) << button;
    Snapshot("GiftsTaken");

    Engine::Clock::Shift(Engine::TimeSpan::FromDays(1));
    ComeBackAfterABattle();
    CollectTheExpeditions();
    // The amounts of the second day are not checked here; the counts at the end show that both
    // gifts were taken.
    Collect("LeftColumn/FreeRewardButton", "Gift2/Collect");
    Collect("LeftColumn/AttendanceButton", "Day2/Collect");
    EXPECT_EQ(Collect("EventButton", "Event1/Collect"), 20);

    ExpectAgreementAcrossARestart();
    EXPECT_EQ(std::ranges::count(Record().Expeditions, -1, &Lobby::Quest::slotIndex), 5);
    EXPECT_EQ(Record().AttendedDays, 2);
    EXPECT_EQ(Record().FreeGifts.CompleteCount, 2);
    log.ExpectNoErrorsBut({});
}

}
