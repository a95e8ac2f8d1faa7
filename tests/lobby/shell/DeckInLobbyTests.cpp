/*
 * Drives the deck tab inside the whole lobby, where popups, the player's gold and the swipe
 * between tabs meet. One test buys a level and finds its way back to the tab, the other drags a
 * card to a slot without changing the tab.
 */
#include "collection/cards/Element.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "online/service/models/AccountModels.h"
#include "practice/flinger/Finger.h"
#include "tests/lobby/whole/LobbyTest.h"

// What the deck tab and the lobby's frame only do together.
namespace {

using DeckInLobbyTest = LobbyTest;

TEST_F(DeckInLobbyTest, ALevelIsPaidOnceAndTheTabComesBack) {
    EnterLobby();
    SavePicture("LobbyBeforeDeck");
    GoTo(SceneName::Deck);
    // Read before the upgrade, so that the later EXPECT_LT compares with what the player had
    // before paying.
    const int gold = Me().NumericPlayerInfo()->Gold;
    Press("Panel/Deck/Slots/Slot2");
    Wait(0.2);
    SavePicture("LobbyDeck");
    Press("Select/Upgrade");
    Wait(0.4);
    Press("MonsterTooltip/Panel/Buttons/Upgrade");
    Wait(0.5);
    ASSERT_TRUE(IsShown("MonsterLevelUp"));
    EXPECT_LT(Me().NumericPlayerInfo()->Gold, gold);
    ExpectAgreement();

    // Presses back while either popup is open, three times at most, so a popup that refuses to
    // close fails the test below instead of hanging it.
    for (int popups = 0; popups < 3 && (IsShown("MonsterLevelUp") || IsShown("MonsterTooltip")); ++popups)
        PressBack();
    Wait(3); // the experience flies into the bar
    Press("Panel/Deck/Slots/Slot3");
    EXPECT_TRUE(IsShown("Select/Swap"));
}

// It goes sideways, too, and the tabs follow a finger that does.
TEST_F(DeckInLobbyTest, ACardThatIsHeldAndPulledToItsSlotStaysOnTheTab) {
    EnterLobby();
    GoTo(SceneName::Deck);
    const auto first =
        Find("Deck/Safe/Screen/List/Content")->GetFromChildren<UI2::Lobby::Deck::View::Element>(true);
    const glm::vec2 card = PlaceOf(&first->Owner()), slot = PlaceOf("Panel/Deck/Slots/Slot5");
    Practice::Finger::PutDown(card);
    // The finger rests until the SwapBoard is there; the drag is tested from that state on.
    Wait(0.7);
    ASSERT_TRUE(IsShown("SwapBoard"));
    // Moves a twentieth of the way in each frame, so step 10 is halfway and step 20 is on the
    // slot. One jump would give the tabs no movement to follow.
    for (int step = 1; step <= 20; ++step, Step())
        Practice::Finger::MoveTo(glm::mix(card, slot, float(step) / 20));
    Practice::Finger::Lift();
    Wait(0.5);
    EXPECT_EQ(CurrentTab(), SceneName::Deck);
    EXPECT_TRUE(IsShown("SwapBoard"));
}

}
