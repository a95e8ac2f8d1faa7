#pragma once

#include "services/IGameManager.h"
#include "tests/lobby/tab/TabTest.h"

#include <gmock/gmock.h>

// The battle tab of a player who has been through the lessons.
class BattleTabTest : public TabTest {
protected:
    BattleTabTest() { OpenTab(SceneName::Battle); }

    // Changes the service's record of the player, and opens the tab anew.
    void Given(const std::function<void(Ledger&)>& change) {
        Service().Edit(Me().Pid, change);
        OpenTab(SceneName::Battle);
    }
    // Runs `look` with "en" and, on a tab that is opened anew, with "ko".
    void InBothLanguages(const std::function<void(const std::string& language)>& look) {
        look("en");
        SpeakKorean();
        OpenTab(SceneName::Battle);
        look("ko");
    }
    static App::GameContextType Context() { return App::IGameManager::Instance()->CurrentContextType(); }
};
