/*
 * Follows cubes from crafting through the timer to opening, together with the elixir that shortens
 * the wait. The constructor logs a veteran in, and the Heard members collect the events by which
 * the requests report their results. Cubes().MakeCubeSlot, ActiveCubeSlot and OpenCubeSlot check
 * the client's data first, so a refusal may come as an event without any request. Time moves
 * through Later, and AwaitAnswers or Step lets the client act on it.
 */
#include "online/requests/families/CubeRequests.h"
#include "tests/online/requests/RequestTest.h"

namespace {

class CubeRequestsTest : public RequestTest {
protected:
    // The members below are built before this body runs, so they already listen during the login.
    CubeRequestsTest() { LogIn(Profile::Veteran); }

    static Lobby::CubeRequests& Cubes() { return Handler().Cubes(); }

    HeardRecords<Event::OnMakeCubeSlot, Events::OnMakeCubeSlotParam> made;
    HeardRecords<Event::OnActiveCubeSlot, Events::OnActiveCubeSlotParam> started;
    HeardRecords<Event::OnOpenCubeSlot, Events::OnOpenCubeSlotParam> emptied;
    HeardCubes opened;
};

TEST_F(CubeRequestsTest, ACubeIsCraftedTimedAndOpened) {
    Cubes().MakeCubeSlot(2);
    Cubes().MakeCubeSlot(3); // dropped: the first is out
    EXPECT_EQ(CountOf(Path::MakeCubeSlot), 1u);
    Cubes().ActiveCubeSlot(2);
    AwaitAnswers();
    EXPECT_EQ((Me().CubeSlots[2]->End - Engine::Clock::UtcNow()).TotalMinutes(), 15);

    // The 15 minutes have not begun to pass and no elixir is offered, hence NotDone; the same slot
    // opens once the time is up.
    Cubes().OpenCubeSlot(2, false, false);
    AwaitAnswers();
    EXPECT_EQ(emptied.Last().ErrorCode, LobbyErrors::NotDone);
    Later(TimeSpan::FromMinutes(15));
    Cubes().OpenCubeSlot(2, false, true);
    AwaitAnswers();
    EXPECT_EQ(Me().CubeSlots[2]->NumGrade, 0);
    EXPECT_EQ(Me().Progresses.Get("OpenCube"), 1);
    EXPECT_THAT(opened.Last().RewardList, testing::Not(IsEmpty()));
    ExpectAgreement();

    const int gold = Record().Wallet.Gold;
    // The cube's gold is held back from the displayed amount until its popup has shown it. A new
    // login takes the full amount from the record.
    EXPECT_EQ(Me().NumericPlayerInfo()->Gold, gold - opened.Last().CubeGold); // its popup shows the rest
    LogIn();
    EXPECT_EQ(Me().NumericPlayerInfo()->Gold, gold); // as it is gone
}

TEST_F(CubeRequestsTest, TheElixirThatOpensACubeIsGoneAtOnce) {
    Cubes().MakeCubeSlot(2);
    AwaitAnswers();
    Cubes().RefreshTimeElixir(); // as the gauge does for each new unit
    AwaitAnswers();
    // Read after the refresh, so that the drop below can only come from opening the cube.
    const int before = Me().TimeElixir->Count;
    Cubes().OpenCubeSlot(2, false, true);
    AwaitAnswers();
    EXPECT_LT(Me().TimeElixir->Count, before);
    EXPECT_EQ(Me().TimeElixir->Count, Record().Elixir.Count);
    // One request is the refresh above, the other follows the opening and brings the count that is
    // left.
    EXPECT_EQ(CountOf(Path::RefreshTimeElixir), 2u); // the cube's contents do not overtake it
}

TEST_F(CubeRequestsTest, TheElixirThatIsLeftIsAskedForAgainWhenTheServiceRefusesToTell) {
    Cubes().MakeCubeSlot(2);
    AwaitAnswers();
    // Goes second by second, because Later only moves the clock and Step lets the client notice
    // it. One big leap would hide how often it asks.
    const auto questionsIn = [this](int seconds) {
        for (int second = 0; second < seconds; ++second) {
            Later(TimeSpan::FromSeconds(1));
            Step();
        }
        return CountOf(Path::RefreshTimeElixir);
    };
    // Nine refusals in a row. In 12 seconds fewer than nine questions go out, as the pauses grow;
    // within a minute there are ten, the last being answered, and then the asking ends.
    Service().Fail(Path::RefreshTimeElixir, {.Code = LobbyErrors::DbError}, 9);
    Cubes().OpenCubeSlot(2, false, true);
    EXPECT_LT(questionsIn(12), 9u); // ever more seldom
    EXPECT_EQ(questionsIn(48), 10u);
    EXPECT_EQ(Me().TimeElixir->Count, Record().Elixir.Count);

    Later(TimeSpan::FromMinutes(1));
    // Faults are met in the order they are set: one refusal, then a reply that is held back. That
    // makes 10 + 2 = 12 requests, and no further one while the held reply is awaited.
    Service().Fail(Path::RefreshTimeElixir, {.Code = LobbyErrors::DbError});
    Service().Fail(Path::RefreshTimeElixir, {.Held = 9});
    Cubes().RefreshTimeElixir();
    EXPECT_EQ(questionsIn(9), 12u); // one at a time, on a slow line too
    EXPECT_EQ(questionsIn(9), 12u);
    EXPECT_EQ(Me().TimeElixir->Count, Record().Elixir.Count);
}

TEST_F(CubeRequestsTest, WhatCannotWorkIsRefusedWithoutARequest) {
    StayApart(); // the service knows nothing of these cubes
    Me().CubeSlots[0]->NumGrade = int(Common::Types::ConsumeGrade::Silver);
    Cubes().MakeCubeSlot(4);
    EXPECT_EQ(made.Last().ErrorCode, LobbyErrors::NotExistsCube);
    Cubes().MakeCubeSlot(0);
    EXPECT_EQ(made.Last().ErrorCode, LobbyErrors::AlreadyFull);
    // Slot 0 is still full, yet the missing pieces are reported, so they are checked before the
    // slot.
    Me().SetCubePiece(9);
    Cubes().MakeCubeSlot(0);
    EXPECT_EQ(made.Last().ErrorCode, LobbyErrors::NotEnoughCubePiece);

    Me().CubeSlots[0]->Begin = {}; // a date that the service leaves out
    Me().CubeSlots[1]->Begin = Engine::Clock::UtcNow();
    Me().CubeSlots[1]->End = Engine::Clock::UtcNow() + TimeSpan::FromHours(1);
    // Slot 0 has no start date and is idle, but slot 1 is still running, and one running cube
    // blocks the start of another.
    Cubes().ActiveCubeSlot(0);
    EXPECT_EQ(started.Last().ErrorCode, LobbyErrors::ProcessedAlready);

    Cubes().OpenCubeSlot(7, false, true);
    EXPECT_EQ(emptied.Last().ErrorCode, LobbyErrors::InvalidRequest);
    // The price is 6 for an hour. 17 is one short and stops in the client; 18 is exactly enough
    // and sends the only open request of this test.
    Me().TimeElixir->Count = 17; // three hours cost 18
    Cubes().OpenCubeSlot(0, false, true);
    EXPECT_EQ(emptied.Last().ErrorCode, LobbyErrors::NotEnoughElixir);
    EXPECT_EQ(CountOf(Path::MakeCubeSlot) + CountOf(Path::ActiveCubeSlot) + CountOf(Path::OpenCubeSlot), 0u);
    Me().TimeElixir->Count = 18;
    Cubes().OpenCubeSlot(0, false, true);
    EXPECT_EQ(CountOf(Path::OpenCubeSlot), 1u);
}

TEST_F(CubeRequestsTest, HeldCubesOpenOneAfterAnotherAndThenTheMail) {
    std::vector<int> mailTabs;
    Lobby::Openers::Instance().Mail.Open = [&](int tab) { mailTabs.push_back(tab); };
    EditRecord([](Ledger& books) {
        books.Me.Cubes.assign(2, books.CubeOf(0, Common::Types::ConsumeGrade::Gold, 99));
    });
    Me().RequestOpenMailBox = true;
    // The first two closings open one cube each. The third finds none left and opens the mailbox
    // that was asked for, at tab 1.
    for (int closings = 0; closings < 3; ++closings) {
        Cubes().OnCubeOpenPopupClosed();
        AwaitAnswers();
    }
    EXPECT_EQ(opened.All.size(), 2u);
    EXPECT_THAT(mailTabs, ElementsAre(1));
}

TEST_F(CubeRequestsTest, AnUnreadableReplyLeavesNoLock) {
    // This is no JSON, so the reply fails while being read. If the request's lock outlived the new
    // login, the next craft would be dropped and no event for slot 1 would come.
    Answer(Path::MakeCubeSlot, "<html>");
    Cubes().MakeCubeSlot(0);
    AwaitAnswers();
    LogIn();
    Cubes().MakeCubeSlot(1);
    AwaitAnswers();
    EXPECT_EQ(made.Last().CubeSlotModel->SlotIndex, 1);
}

}
