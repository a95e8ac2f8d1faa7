#include "tests/lobby/tab/TabTest.h"

#include "collection/tabs/LobbyCanvas.h"
#include "collection/tabs/LobbyManager.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/events/EventSystem.h"
#include "foundation/util/NumberObfuscator.h"
#include "online/requests/ILobbyTabs.h"
#include "services/AppSettings.h"
#include "tests/support/ScrollIntoView.h"

using Engine::Ref;
using Engine::SceneObject;

namespace {

constexpr auto frame = R"(
<Object name="LobbyOfOneTab" position="0 0 0">
  <Object name="LobbyCamera" tag="MainCamera" position="0 0 -100"><Camera orthographic="true"/></Object>
  <Object name="Lobby"><Canvas mode="Camera" unitSize="@LobbyUnit"/></Object>
  <Object name="Frame">
    <Canvas mode="Camera" unitSize="@LobbyUnit" order="5"/>
    <Object name="Safe" fill="parent">
      <SafeArea/>
      <Object name="TopBar" fill="top" height="@TopBarHeight"><Picture color="#3A3E70A0"/></Object>
      <Object name="BottomMenu" fill="bottom" height="@BottomMenuHeight"><Picture color="#3A3E70"/></Object>
    </Object>
  </Object>
</Object>)";

class OneTab final : public Lobby::ILobbyTabs {
public:
    bool IsLoadComplete() const override { return true; }
    void InitLobbyManager() override {
        if (const auto manager = Owner().Child(0)->Get<UI2::Lobby::Manager::LobbyManager>())
            if (!std::exchange(_isInit, true))
                manager->OnInit();
    }

    void Adopt(Ref<Engine::Scene> scene) {
        if (Owner().ChildCount() == 0)
            scene->Find(scene->Name())->SetParent(&Owner(), SceneObject::Keep::Local);
    }

private:
    bool _isInit = false;
};

}

TabTest::TabTest(const MemoryBundles::Files& tables) : OnlineTest(tables) {
    Foundation::CoroutineManager::Init();
    Foundation::NumberObfuscator::SetKey(App::AppSettings::Current().DisplayCodeKey);
}

Ref<SceneObject> TabTest::OpenTab(SceneName tab, Profile profile) {
    SceneObject::Destroy(_lobby);
    _lobby = Build(frame);
    _lobby->Find("Frame/Safe/TopBar")->SetShown(tab != SceneName::Social);
    const auto tabs = _lobby->Child("Lobby")->Add<OneTab>();
    Engine::Scenes::Loaded.Add({tabs.Get(), &OneTab::Adopt});
    const std::string path = UI2::Lobby::PathOfTabScene(UI2::Lobby::NameOfTab(tab));
    Engine::Scenes::Unload(LoadScene(path, Engine::SceneMode::Additive));
    Engine::Scenes::Loaded.Remove({tabs.Get(), &OneTab::Adopt});

    LogIn(profile);
    Events::Send(Events::EventAttributeType::OnChangeMenu, Events::OnChangeMenuParam(tab, true));
    Step();
    return tabs->Owner().Child(0);
}

void TabTest::Tap(const std::string& name) {
    Press(name);
    Wait(0.4);
}

void TabTest::ScrollTo(const std::string& name) {
    Step();
    ScrollIntoView(Find(name));
    Step();
}
