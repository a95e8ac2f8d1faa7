#pragma once

#include "foundation/events/lobby/MenuEvents.h"
#include "tests/online/support/OnlineTest.h"

// One tab of the lobby alone, with a player who has logged in. Grey strips lie where the top bar and the
// bottom menu would.
//
//     TEST_F(TabTest, TheShopShowsItsOffers) {
//         OpenTab(SceneName::Shop);
//         SavePicture("Shop");
//     }
//
// Nothing of the lobby's frame is there: no badge manager, no lessons, and no opener is filled.
class TabTest : public OnlineTest {
protected:
    using SceneName = UI2::Lobby::SceneName;

    explicit TabTest(const MemoryBundles::Files& tables = {});

    // The tab is loaded, hears of the entry and is told that it is the open one. Gives its root. Another call
    // enters the lobby anew, with the player and the language as they are then.
    Engine::Ref<Engine::SceneObject> OpenTab(SceneName tab, Profile profile = Profile::Veteran);

    // A press, and the time that a popup takes to open.
    static void Tap(const std::string& name);
    // Brings an object to the middle of the list that it lies in, as far as that goes.
    static void ScrollTo(const std::string& name);

private:
    Engine::Ref<Engine::SceneObject> _lobby;
};
