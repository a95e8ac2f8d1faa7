#include "foundation/events/lobby/MenuEvents.h"
#include "online/service/models/AccountModels.h"
#include "tests/lobby/whole/LobbyTest.h"

// What the deck tab and the lobby's frame only do together.
namespace {

using DeckInLobbyTest = LobbyTest;

TEST_F(DeckInLobbyTest, ALevelIsPaidOnceAndTheTabComesBack) {
    EnterLobby();
    SavePicture("LobbyBeforeDeck");
    GoTo(SceneName::Deck);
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

    for (int popups = 0; popups < 3 && (IsShown("MonsterLevelUp") || IsShown("MonsterTooltip")); ++popups)
        PressBack();
    Wait(3); // the experience flies into the bar
    Press("Panel/Deck/Slots/Slot3");
    EXPECT_TRUE(IsShown("Select/Swap"));
}

}
