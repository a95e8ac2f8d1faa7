#include "tests/lobby/whole/LobbyTest.h"

#include "collection/tabs/LobbyCanvas.h"
#include "engine/device/SettingsStore.h"
#include "lobby/shell/tabs/BottomMenu.h"

using UI2::Lobby::BottomMenu;

void LobbyTest::EnterLobby(Profile profile) {
    Engine::SettingsStore::Shared().Set("IsReturnToLobby", true);
    LoadScene("scene/lobby:Lobby");
    LogIn(profile);
    Step();
}

void LobbyTest::GoTo(SceneName tab) {
    Press("BottomMenu/Buttons/" + UI2::Lobby::NameOfTab(tab) + "Tab");
    Wait(BottomMenu::SlideSeconds + 2 * FrameSeconds);
}

LobbyTest::SceneName LobbyTest::CurrentTab() {
    return Get<BottomMenu>("BottomMenu")->CurrentScene();
}
