#pragma once

#include "tests/lobby/tab/TabTest.h"

// The whole lobby, with its frame and all its tabs, and a player who has logged in.
//
//     TEST_F(LobbyTest, TheDeckIsOneTapAway) {
//         EnterLobby();
//         GoTo(SceneName::Deck);
//     }
//
// Tabs that are not open are faded out, not hidden: Find meets their objects too. The player has rated the
// app and agreed to the terms, and is not sent into a story stage.
class LobbyTest : public TabTest {
protected:
    explicit LobbyTest(const MemoryBundles::Files& tables = {});

    // As after a battle: the lobby's scene is loaded anew. Popups that greet the player are closed.
    void EnterLobby(Profile profile = Profile::Veteran);
    // The same, but they stay.
    void EnterLobbyWithGreetings(Profile profile = Profile::Veteran);
    // The same behind the curtain, which begins to rise at the end, as in the game.
    void EnterLobbyBehindTheCurtain(Profile profile = Profile::Veteran);
    // Changes the player's record at the service, and enters anew.
    void EnterLobbyWith(const std::function<void(Ledger&)>& change, Profile profile = Profile::Veteran);

    // Empty slots, and the pieces for a cube.
    static void PrepareToCraft(Ledger& books);
    // An answer to the craft: a better cube than the first that the service would make.
    static constexpr auto BetterCubeIsMade = R"({"CubeSlot":{"NumGrade":3,"NumLevel":3}})";

    // All popups, as if the player had read them.
    static void ClosePopups();
    // Taps through all that opens, until the last of the gold has flown into the wallet.
    static void ReadEverything();

    // By the tab's button, to the end of the slide.
    static void GoTo(SceneName tab);
    static SceneName CurrentTab();
};
