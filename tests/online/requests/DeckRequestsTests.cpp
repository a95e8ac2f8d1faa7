#include "foundation/events/lobby/DeckEvents.h"
#include "online/requests/families/DeckRequests.h"
#include "online/service/web/WebClient.h"
#include "tests/online/requests/RequestTest.h"
#include "tests/support/StepUntil.h"
#include "ui/loading/Cover.h"

namespace {

class DeckRequestsTest : public RequestTest {
protected:
    DeckRequestsTest() { LogIn(Profile::Veteran); }

    static Lobby::DeckRequests& Decks() { return Handler().Decks(); }
    static int CardAt(int deckNo, int slot) {
        return Me().DeckInfoModel->GetDeckInfo(deckNo)->SlotData.at(slot);
    }

    HeardEvents<Event::OnChangeDeckOk, Event::OnChangeDeckFail> heard;
};

TEST_F(DeckRequestsTest, AChangeShowsAtOnceAndASecondOneIsDropped) {
    Decks().UpdateDeck(1, 2, 935, false);
    Decks().UpdateDeck(1, 3, 939, false);
    EXPECT_EQ(CardAt(1, 2), 935);
    EXPECT_THAT(heard.Take(), ElementsAre(Event::OnChangeDeckOk));
    EXPECT_EQ(CountOf(Path::UpdateDeck), 1u);
    Decks().UpdateCurrentDeck(3);
    AwaitAnswers();
    ExpectAgreement();
}

TEST_F(DeckRequestsTest, ARefusalTakesBackWhatWasChanged) {
    Decks().UpdateDeck(2, 2, 90001, false); // a skill among the monsters, and not in the deck in use
    AwaitAnswers();
    Refuse(Path::SwapDeck);
    Decks().SwapDeck(1, 2, 5);
    AwaitAnswers();
    Refuse(Path::UpdateCurrentDeck);
    Decks().UpdateCurrentDeck(2);
    AwaitAnswers();
    EXPECT_EQ(heard.Take().size(), 6u);
    Decks().UpdateDeckAll(1, {1, 908, 908, 911, 916, 90001, 90002, 90003, 90017});
    AwaitAnswers();
    EXPECT_THAT(heard.Take(), ElementsAre(Event::OnChangeDeckFail));
    ExpectAgreement();
}

TEST_F(DeckRequestsTest, WhoHearsOfAConfirmedChangeMaySendTheNext) {
    std::vector cards{935, 939, 923};
    heard.Look = [&](auto*) {
        cards.pop_back();
        if (!cards.empty())
            Decks().UpdateDeck(1, 1 + int(cards.size()), cards.back(), true);
    };
    Decks().UpdateDeck(1, 4, cards.back(), true);
    EXPECT_THAT(heard.Take(), IsEmpty());
    AwaitAnswers();
    EXPECT_EQ(CardAt(1, 2), 935);
    ExpectAgreement();
}

TEST_F(DeckRequestsTest, OnlyCardsOfOneKindInTheDeckInUseAreSwapped) {
    StayApart(); // the service has a card in this slot
    Me().DeckInfoModel->GetDeckInfo(1)->SlotData.erase(7);
    for (const auto [deck, a, b] : {std::array{1, 1, 3}, {1, 5, 6}, {1, 2, 10}, {2, 2, 3}, {1, 6, 7}})
        Decks().SwapDeck(deck, a, b);
    EXPECT_EQ(CountOf(Path::SwapDeck), 0u);
    Decks().SwapDeck(1, 2, 5);
    EXPECT_FALSE(UI2::IsScreenCovered()); // the player sees it already
    AwaitAnswers();
    Decks().SwapDeck(1, 6, 9);
    EXPECT_EQ(CountOf(Path::SwapDeck), 2u);
    EXPECT_EQ(CardAt(1, 2), 916);
    EXPECT_EQ(Record().Deck().at(6), 90017);
}

TEST_F(DeckRequestsTest, AWholeDeckChangesWhenItIsAccepted) {
    Decks().UpdateDeckAll(2, {4, 935, 939, 923, 910, 90003, 90000, 90000, 90017});
    EXPECT_EQ(CardAt(2, 1), 1);
    EXPECT_TRUE(UI2::IsScreenCovered());
    AwaitAnswers();
    EXPECT_EQ(CardAt(2, 1), 4);
    ExpectAgreement();
}

TEST_F(DeckRequestsTest, AChangeThatTheLobbyWasLeftInDoesNotBlockTheNextVisit) {
    Service().Fail(Path::UpdateDeck, {.Code = LobbyErrors::InvalidSession});
    Decks().UpdateDeck(1, 2, 935, false);
    AwaitAnswers();
    LogIn();
    Decks().UpdateDeck(1, 2, 939, false);
    EXPECT_EQ(CountOf(Path::UpdateDeck), 2u);
}

// A match may begin behind the box, and takes it away.
TEST_F(DeckRequestsTest, AChangeArrivesWhileThePlayerReadsThatTheLineIsBad) {
    Service().Fail(Path::UpdateDeck, {.Status = 500}); // over a kept connection the next would come by itself
    Service().Fail(Path::UpdateDeck, {.IsUnanswered = true}, 4);
    Decks().UpdateDeck(1, 2, 935, false);
    StepUntil([] { return IsShown("MessageBox"); });
    Wait(1.5);
    EXPECT_FALSE(IsShown("MessageBox")); // though nobody has pressed anything
    ExpectAgreement();
}

// It would be taken back on the screen alone, or at the entry after a battle.
TEST_F(DeckRequestsTest, AChangeIsSentAgainUntilItsAnswerCanBeRead) {
    for (const bool isLobbyLeft : {false, true}) {
        const size_t before = CountOf(Path::UpdateDeck);
        Answer(Path::UpdateDeck, "<html>");
        Decks().UpdateDeck(1, 2, isLobbyLeft ? 939 : 935, false);
        if (isLobbyLeft)
            Lobby::WebClient::Instance()->EndVisit();
        Wait(3);
        EXPECT_EQ(CountOf(Path::UpdateDeck), before + 2) << isLobbyLeft;
        EXPECT_EQ(CardAt(1, 2), isLobbyLeft ? 939 : 935);
        ExpectAgreement();
    }
}

// Nobody but the service knows whether it counts.
TEST_F(DeckRequestsTest, AChangeWhoseAnswerCanNeverBeReadEndsWithAnotherEntry) {
    for (const int card : {935, 939}) {
        Service().Fail(Path::UpdateDeck, {.Body = "<html>"}, 20);
        Decks().UpdateDeck(1, 2, card, false);
        StepUntil([this] { return MustEnterAnew() || IsShown("MessageBox"); });
        EXPECT_FALSE(IsShown("MessageBox"));
        const size_t sent = CountOf(Path::UpdateDeck);
        Wait(3);
        EXPECT_EQ(CountOf(Path::UpdateDeck), sent);
        LogIn();
        EXPECT_EQ(CardAt(1, 2), card);
        ExpectAgreement();
    }
}

TEST_F(DeckRequestsTest, OneAnswerThatCannotBeReadAfterABadLineTakesNoChangeBack) {
    Service().Fail(Path::UpdateDeck, {.Status = 503}, 4);
    Service().Fail(Path::UpdateDeck, {.Body = "<html>"});
    Decks().UpdateDeck(1, 2, 935, false);
    Wait(8);
    EXPECT_FALSE(MustEnterAnew());
    EXPECT_EQ(CardAt(1, 2), 935);
    ExpectAgreement();
}

// Or the old change would be made to the new deck.
TEST_F(DeckRequestsTest, AWholeDeckWaitsForTheChangeBeforeIt) {
    Service().Fail(Path::UpdateDeck, {.Status = 500});
    Decks().UpdateDeck(2, 2, 908, false);
    Decks().UpdateDeckAll(2, {4, 935, 939, 923, 910, 90003, 90000, 90000, 90017});
    Wait(1.2);
    EXPECT_EQ(CardAt(2, 2), 935);
    ExpectAgreement();
    Decks().UpdateDeckAll(2, {4, 935, 939, 923, 908, 90003, 90000, 90000, 90017});
    Decks().UpdateDeck(2, 2, 910, false);
    AwaitAnswers();
    ExpectAgreement();
}

TEST_F(DeckRequestsTest, CardsAndSummonerSkillsRise) {
    HeardRecords<Event::OnMonsterLevelUp, Events::OnMonsterLevelUpParam> risen;
    Decks().LevelUpMonster(908, false);
    Decks().LevelUpMonster(910, false); // within the second
    AwaitAnswers();
    EXPECT_EQ(Lobby::Belongings::FindCard(908)->Level, 7);
    Wait(1.1);
    Decks().LevelUpMonster(908, false);
    AwaitAnswers();
    EXPECT_EQ(risen.Last().Response->ErrorCode, LobbyErrors::NotEnoughMonster);
    for (int puts = 0; puts < 2; ++puts) {
        Decks().LevelUpSummonerSkill(90100, false);
        AwaitAnswers();
    }
    EXPECT_EQ(Lobby::Belongings::FindCard(90100)->Level, 2);
    Me().SetNumericPlayerInfo(risen.Last().Response->NumericPlayerInfo); // as the lobby's screens do
    EXPECT_EQ(Me().NumericPlayerInfo()->Gold, 50'100 - 1000 - 2 * 50);
    ExpectAgreement();
}

}
