#pragma once

#include "app/GameManager.h"
#include "battle/session/ArenaSession.h"
#include "engine/device/Device.h"
#include "online/player/MyInfo.h"
#include "online/servers/ServerSelector.h"
#include "practice/http/HttpServer.h"
#include "services/FPSRateTuner.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/ClientTest.h"
#include "tests/support/GameData.h"
#include "tests/support/StepUntil.h"

#include <gmock/gmock.h>

// The game from where the title leaves it: the content is there and the lobby service's address is known.
class GameTest : public ClientTest {
protected:
    GameTest() {
        LoadGameData();
        const auto selector = Build<App::ServerSelector>(
            R"(<Object name="Selector"><ServerSelector isDistribution="false" LobbySelectorType="Manual"/></Object>)");
        selector->ManualLobbyUrl = service.Address();
        selector->CheckMaintenance();
    }

    static void CreateGameManager() {
        Load("dev:OfflineGameManager");
        Step();
    }
    static void StartGame() {
        CreateGameManager();
        WaitForTheCurtain();
    }
    static void WaitForTheCurtain() {
        // There is no game server here, so a battle says so above its curtain.
        StepUntil([] { return !IsShown("LoadingWnd") || (!Game().IsLoading() && IsInBattle()); });
    }
    static bool IsInBattle() {
        return Engine::Scenes::FindComponent<Net::ArenaSession>() && IsShown("MessageBox");
    }
    static App::IGameManager& Game() { return *App::IGameManager::Instance(); }
    static Lobby::MyInfo& Me() { return *Lobby::MyInfo::Instance(); }

    Practice::HttpServer service;
    Engine::PracticeDevice& phone = Engine::UseDevice<Engine::PracticeDevice>();
    CaughtLog log;
};
