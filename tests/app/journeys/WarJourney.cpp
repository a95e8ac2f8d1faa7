/*
 * Leads a veteran through a whole clan war: the application, the preparation of cards with a
 * training battle, three battles, and the prize. Each phase is reached by moving the clock, and
 * the war page has to change over on its own, so the steps must run in this order. Battles are cut
 * short by making the opponent give up. The checks then look at the player's record and at the
 * texts on the screen.
 */
#include "online/player/MyClanWarInfo.h"
#include "tests/app/journeys/JourneyTest.h"

namespace {

using Engine::TimeSpan;

class WarJourney : public JourneyTest {
protected:
    WarJourney() { BeginInTheMorning(); }

    // The page moves on by itself.
    static void PassUntil(double hours, const std::string& screen) {
        Engine::Clock::Shift(TimeSpan::FromHours(hours));
        WaitFor(screen);
        Wait(1);
        CloseGreetings();
    }
    static void OpenWarPage() {
        GoTo("Social");
        Tap("WarTab");
    }
    void Apply() {
        OpenWarPage();
        Tap("Stage/Apply");
        Tap("Buttons/Enter");
        Wait(0.5);
        Confirm();
        WaitFor("ClanWarApplyComplete");
    }
    void LevelAndSwapCards() {
        lobby->Edit(Me().Pid, [](Practice::Service::Ledger& books) { books.Me.War.Record.PrivateCDP = 10; });
        // Each press relies on the one before. The slot is opened twice, first to upgrade its card
        // and then to swap it with slot 3, which is why card 908 must end at level 2 and in place
        // 3 of the deck.
        for (const auto name :
             {"Foot/WarDeck", "Cards/Slot2", "ClanWarDeck/Select/Upgrade", "Buttons/Pay",
              "ClanWarMonsterTooltip/Panel/Close", "Cards/Slot2", "ClanWarDeck/Select/Swap", "Cards/Slot3"}) {
            Tap(name);
            Wait(0.5);
        }
        EXPECT_EQ(Record().War.Cards.at(908).Level, 2);
        EXPECT_EQ(Record().War.Deck.at(3), 908);
    }
    // It ends in the editor, where it began.
    void Train() {
        Tap("Foot/Training");
        Wait(0.5);
        Confirm();
        WinAndReturn("WarTrainingWon", "Buttons/Lobby");
        WaitFor("ClanWarDeck");
        Wait(1);
        Snapshot("WarDeckAfterTraining");
        CloseGreetings();
        Tap("WarTab");
    }
    void WinAndReturn(const std::string& picture, const std::string& button) {
        LetTheOpponentGiveUp();
        WaitFor(button);
        Wait(6);
        Snapshot(picture);
        Press(button);
        WaitForTheLobby();
    }
    void WinABattle() {
        Tap("Foot/Fight");
        WaitFor("Matching");
        WinAndReturn("WarBattleWon", "Panel/Buttons/OK");
        WaitFor("ClanWarBattle");
        Wait(1);
        CloseGreetings();
    }
};

TEST_F(WarJourney, FromTheApplicationToThePrize) {
    EnterAsVeteran();
    Apply();
    PassUntil(49, "ClanWarReady");
    LevelAndSwapCards();
    Train();
    Snapshot("WarPreparing");

    PassUntil(96, "ClanWarBattle");
    const int elo = Record().Elo;
    for (int battle = 0; battle < 3; ++battle)
        WinABattle();
    // Three wins at three stars each: 3 * 3 = 9.
    EXPECT_EQ(TextOf("Stars/Own"), "9/9");
    EXPECT_EQ(Record().Elo, elo);
    Tap("NoFight");
    EXPECT_THAT(TextOf("SystemMessage"), testing::HasSubstr("all your battles"));
    Snapshot("WarFought");

    // The shifts of 49, 96 and 24 hours add up to 169, a week and an hour, after which the page
    // takes applications again.
    PassUntil(24, "Stage/Apply");
    GoTo("Battle");
    GoTo("Social");
    WaitFor("ClanWarSeasonEndResult/Panel/Group/Up");
    Wait(7);
    Snapshot("WarResult");
    Tap("ClanWarSeasonEndResult/Panel/Buttons/Ok");
    WaitFor("Stage/Up");
    Wait(1.5);
    PressBack();

    GoTo("Battle");
    Tap("MailButton");
    const int gold = Record().Wallet.Gold;
    Tap("Receive");
    WaitFor("CubeOpenPopup");
    TapUntilGone("CubeOpenPopup");
    Wait(2.5);
    // A lower bound, as a cube is opened in between and may hold gold too.
    EXPECT_GE(Record().Wallet.Gold, gold + 500);

    ExpectAgreementAcrossARestart();
    CloseGreetings();
    OpenWarPage();
    // The result was closed before the restart and must not come up a second time.
    EXPECT_FALSE(IsShown("ClanWarSeasonEndResult"));
    EXPECT_EQ(Lobby::MyClanWarInfo::Instance().ClanInfo->CurrentTier, 2);
    log.ExpectNoErrorsBut({});
}

}
