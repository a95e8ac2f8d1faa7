#pragma once

#include "engine/base/Signal.h"
#include "foundation/events/EventComponent.h"
#include "foundation/events/lobby/ExpeditionEvents.h"
#include "foundation/events/lobby/MenuEvents.h"

namespace Engine {
class Camera;
class Canvas;
}

namespace UI2::Lobby {

class BottomMenuElement;
class LobbySceneHider;

// The row of the five tabs' buttons. The tabs stand side by side, a screen apart; choosing one takes the
// camera there and sends OnChangeMenu. Other screens ask for a tab with OnMoveMenu.
class BottomMenu final : public Events::EventComponent {
public:
    static constexpr float SlideSeconds = 0.3f;

    std::vector<Engine::Ref<Engine::SceneObject>> Contents; // the tabs' roots
    Engine::Signal<SceneName> OnChangeMenu;

    // Nothing happens for the tab that is open. `direct` jumps there.
    void OnSelectMenu(SceneName tab, bool direct = false);

    SceneName CurrentScene() const { return _currentScene; }
    Engine::Ref<BottomMenuElement> ButtonOf(SceneName tab) const { return _buttons.at(size_t(tab)); }
    Engine::Ref<Engine::Camera> MainCamera() const { return _mainCamera; }
    glm::vec3 CameraPos() const { return _cameraPos; } // where it rests before the current tab

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void FrameStep() override;

private:
    DESCRIBED_FIELDS(BottomMenu)

    void OnInitPlayerInfo();
    void OnSetInit(SceneName openingTab);
    void PlaceTabs();
    void LoadUIScene(SceneName tab, bool direct);
    void AimCamera();

    void OnMoveMenu(const Events::OnMoveMenuParam& move) { OnSelectMenu(move.SceneName); }
    void OnShowHideScene(const Events::OnShowHideSceneParam& wish);

    void LockTabs();

    void OnRefreshExpedition(const Events::OnRefreshExpeditionParam& news);
    void OnCheckExpeditionResult(const Events::OnCheckExpeditionResultParam& news);
    void OnFinishExpedition();
    void LightIfFinished(const ::Lobby::ExpeditionContext* expeditions);

    std::vector<Engine::Ref<BottomMenuElement>> _buttons; // by SceneName
    Engine::Ref<Engine::Canvas> _container;
    Engine::Ref<Engine::Camera> _mainCamera;
    Engine::Ref<LobbySceneHider> _lobbySceneHider; // none until it is set up

    SceneName _currentScene = SceneName::Shop; // never the opening one
    glm::vec3 _cameraPos{0};
    float _movePos = 0;       // from one tab to the next, in the world
    glm::vec2 _screenSize{0}; // for which the tabs are placed
};

}
