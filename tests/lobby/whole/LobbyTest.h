#pragma once

#include "tests/lobby/tab/TabTest.h"

// The whole lobby, with its frame and all its tabs, and a player who has logged in.
//
//     TEST_F(LobbyTest, TheDeckIsOneTapAway) {
//         EnterLobby();
//         GoTo(SceneName::Deck);
//     }
//
// Tabs that are not open are faded out, not hidden: Find meets their objects too.
class LobbyTest : public TabTest {
protected:
    // As after a battle: the lobby's scene is loaded anew, and no story stage is entered.
    void EnterLobby(Profile profile = Profile::Veteran);
    // By the tab's button, to the end of the slide.
    static void GoTo(SceneName tab);
    static SceneName CurrentTab();
};
