/*
 * Follows one cube from its crafting to its opening twelve hours later, and then uses cards in two
 * decks. The fixture's helpers press through the screens and compare the service's record before
 * and after each step. Reminders must be allowed before the cube is started, since the player
 * comes back by tapping the banner. A restart at the end checks that the emptied slot and the
 * chosen deck were stored.
 */
#include "engine/base/Clock.h"
#include "online/platform/NotificationManager.h"
#include "online/platform/Notifier.h"
#include "online/platform/standins/NotificationBanner.h"
#include "tests/app/journeys/JourneyTest.h"

namespace {

class CubesAndCardsJourney : public JourneyTest {
protected:
    static void ChooseCardIn(const std::string& slot) { Tap("Deck/Slots/" + slot); }

    // Night reminders are allowed too, so that the banner does not depend on the hour at which the
    // shifted clock arrives.
    static void AllowReminders() {
        Notification::NotificationBanner::Install();
        Notification::Manager::SetUseNotification(true);
        Notification::Notifier::SetUseNightNotification(true);
    }

    void CraftAndStartACube() {
        Tap("Cubes/Slots/Slot1");
        Wait(2.5);
        TapUntilGone("MakeCubeMotion");
        Wait(1);
        // The same slot is tapped twice: first to craft the cube, now to open the choices for it.
        // Once started, its end time is set.
        Tap("Cubes/Slots/Slot1");
        Tap("Choices/Start");
        EXPECT_NE(Record().CubeSlots[0].End, Practice::Service::NotSet);
    }

    void ComeBackByTheReminderAndOpenIt() {
        Engine::Clock::Shift(Engine::TimeSpan::FromHours(12));
        WaitFor("NotificationBanner/Safe/Card");
        EXPECT_THAT(TextsOf("NotificationBanner"), Says("Notification.Cube.CanOpenCubeSlot"));
        Tap("NotificationBanner/Safe/Card");
        CloseGreetings();

        // A copy, so it keeps the old amounts while the cube is opened.
        const Practice::Service::Player before = Record();
        Tap("Cubes/Slots/Slot1");
        WaitFor("CubeOpenPopup");
        TapUntilGone("CubeOpenPopup");
        EXPECT_GT(Record().Wallet.Gold, before.Wallet.Gold);
        EXPECT_EQ(Record().Elixir.Count, before.Elixir.Count);
    }

    void LevelACard() {
        const int card = Record().Deck().at(2), level = Record().LevelOf(card);
        ChooseCardIn("Slot2");
        Tap("Select/Upgrade");
        Tap("MonsterTooltip/Panel/Buttons/Upgrade");
        WaitFor("MonsterLevelUp");
        CloseGreetings();
        EXPECT_EQ(Record().LevelOf(card), level + 1);
        Wait(3); // experience flies into the top bar
    }

    void EditTheSecondDeck() {
        // Child 2 belongs to the second deck, which the record keeps at index 1. CurrentUsingDeck
        // counts from one as well and is expected to be 2 at the end.
        Tap(Find("Deck/Numbers")->Child(2));
        Wait(1);
        const int first = Record().Decks[1].at(2);
        ChooseCardIn("Slot2");
        Tap("Select/Swap");
        ChooseCardIn("Slot5");
        EXPECT_EQ(Record().Decks[1].at(5), first);
    }
};

TEST_F(CubesAndCardsJourney, ACubeIsCraftedAndOpenedHoursLaterAndItsCardsAreUsed) {
    BeginInTheMorning();
    EnterAsVeteran();
    AllowReminders();
    lobby->Edit(Me().Pid, [](Practice::Service::Ledger& books) { books.Me.CraftedCubes = 1; }); // any grade
    CraftAndStartACube();
    ComeBackByTheReminderAndOpenIt();

    GoTo("Deck");
    LevelACard();
    EditTheSecondDeck();

    ExpectAgreementAcrossARestart();
    EXPECT_EQ(Me().CubeSlots[0]->NumGrade, 0);
    EXPECT_EQ(Me().DeckInfoModel->CurrentUsingDeck, 2);
    log.ExpectNoErrorsBut({});
}

}
