#include "tests/lobby/whole/LobbyTest.h"

#include "collection/tabs/LobbyCanvas.h"
#include "engine/device/SettingsStore.h"
#include "foundation/core/CoroutineManager.h"
#include "lobby/shell/tabs/BottomMenu.h"
#include "online/account/AgreeTermsController.h"
#include "online/platform/RateAppManager.h"
#include "online/player/Lessons.h"
#include "ui/loading/LoadingWnd.h"
#include "ui/popups/OpenPopups.h"
#include "ui/scenes/AsyncSceneLoader.h"

using App::AsyncSceneLoader;
using UI2::Lobby::BottomMenu;

static Engine::Routine RaiseAfterTheEntry(Engine::Ref<UI2::LoadingWnd> curtain) {
    while (!AsyncSceneLoader::Instance()->DisableLoadingScene)
        co_yield Engine::NextFrame();
    co_yield curtain->Fade();
}

LobbyTest::LobbyTest(const MemoryBundles::Files& tables) : TabTest(tables) {
    Engine::SettingsStore::Shared().Set(Lobby::Lessons::ReturnToLobbyKey, true);
    App::AgreeTermsController::Agree();
    Lobby::RateAppManager::OnMoveToStore();
}

void LobbyTest::EnterLobbyWithGreetings(Profile profile) {
    LoadScene("scene/lobby:Lobby");
    LogIn(profile);
    Step();
}

void LobbyTest::EnterLobby(Profile profile) {
    EnterLobbyWithGreetings(profile);
    ClosePopups();
}

void LobbyTest::EnterLobbyBehindTheCurtain(Profile profile) {
    const auto curtain = UI2::LoadingWnd::IsInit() ? UI2::LoadingWnd::Instance()
                                                   : Load<UI2::LoadingWnd>("ui2/common:LoadingWnd");
    curtain->Owner().SurviveSceneLoads();
    curtain->Hide();
    curtain->SetON();
    AsyncSceneLoader::Instance()->DisableLoadingScene = false;
    Foundation::CoroutineManager::StartCoroutine(RaiseAfterTheEntry(curtain));
    EnterLobbyWithGreetings(profile);
}

void LobbyTest::ClosePopups() {
    for (const auto& popup : std::vector(UI2::OpenPopups::All()))
        Engine::SceneObject::Destroy(popup);
}

void LobbyTest::ReadEverything() {
    Wait(1);
    for (int taps = 0; !UI2::OpenPopups::All().empty(); ++taps) {
        ASSERT_LT(taps, 99);
        if (IsShown("CubeOpenPopup"))
            PressAt({360, 200});
        else
            PressBack();
        Wait(0.7);
    }
    Wait(2);
}

void LobbyTest::EnterLobbyWith(const std::function<void(Ledger&)>& change, Profile profile) {
    if (Me().Pid == 0)
        LogIn(profile);
    Service().Edit(Me().Pid, change);
    EnterLobby();
}

void LobbyTest::PrepareToCraft(Ledger& books) {
    books.Me.CubePieces = 10;
    for (auto& slot : books.Me.CubeSlots)
        slot = {.SlotIndex = slot.SlotIndex};
}

void LobbyTest::GoTo(SceneName tab) {
    Press("BottomMenu/Buttons/" + UI2::Lobby::NameOfTab(tab) + "Tab");
    Wait(BottomMenu::SlideSeconds + 2 * FrameSeconds);
}

LobbyTest::SceneName LobbyTest::CurrentTab() {
    return Get<BottomMenu>("BottomMenu")->CurrentScene();
}
