#pragma once

#include "engine/ui/ScrollArea.h"
#include "foundation/shared/JsonText.h"
#include "online/service/models/ShopModels.h"
#include "tests/lobby/tab/TabTest.h"

#include <gmock/gmock.h>

namespace Path = RestfulAPI::Lobby;
using Engine::TimeSpan;
using testing::HasSubstr;
using testing::Not;

// The shop's tab, with a rich player.
class ShopTest : public TabTest {
protected:
    ShopTest() {
        OpenTab(SceneName::Shop);
        Wait(1); // the store is slow to tell its prices
    }

    static Engine::Ref<Engine::ScrollArea> List() { return Get<Engine::ScrollArea>("Layout/List"); }

    // Scrolls to it, presses it, and lets what opens come to rest.
    static void Tap(const std::string& name) {
        ScrollTo(name);
        Press(name);
        Wait(0.4);
    }

    // The price in the box that asks, and on until the list has been fetched again.
    static void Confirm() {
        Press("BuyMessageBox/Panel/Prices/Price");
        Wait(1.2);
    }

    // As if the service had sent the list like this, to a shop that is entered anew.
    void ChangeList(const std::function<void(Lobby::ShopListResponseModel&)>& change) {
        Lobby::ShopListResponseModel reply = *std::exchange(Me().ShopInfo, nullptr);
        change(reply);
        Service().Fail(Path::ShopList, {.Body = Common::Utility::ToJson(reply)});
        OpenTab(SceneName::Shop);
    }
};
