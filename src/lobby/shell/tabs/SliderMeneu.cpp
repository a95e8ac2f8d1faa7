/*
 * Lets a finger drag the lobby's camera sideways from tab to tab. Each frame FrameStep turns the
 * pointer into a press, a drag or a release: Follow moves the camera and shows the neighbours,
 * Settle picks the tab to end on. While a drag lasts, pointer events are disabled for the UI, so
 * each way out of it has to enable them again.
 */
#include "lobby/shell/tabs/SliderMeneu.h"

#include "collection/tabs/LobbyCanvas.h"
#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/ScrollArea.h"
#include "engine/world/Camera.h"
#include "lobby/shell/tabs/BottomMenu.h"
#include "lobby/shell/tabs/LobbySceneHider.h"
#include "ui/popups/OpenPopups.h"

#include <algorithm>

DESCRIBE_COMPONENT(UI2::Lobby::SliderMeneu, (), (_bottomMenu, _deltaValue), ())

namespace UI2::Lobby {

namespace Input = Engine::Input;

namespace {

constexpr float travelToStart = 5;
constexpr float mostDrift = 100; // up or down

// The map of the expeditions, as long as there is more of it to see.
bool IsOnSidewaysScroll(glm::vec2 screenPoint) {
    const Engine::Ref<Engine::SceneObject> pressed = Engine::Pointers::MeantAt(screenPoint);
    const auto area = pressed ? pressed->GetFromParents<Engine::ScrollArea>() : nullptr;
    return area && area->IsHorizontal() && area->LargestOffset().x > 0;
}

}

const Events::EventHandlers& SliderMeneu::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&SliderMeneu::OnInitPlayerInfo>(Events::EventAttributeType::OnInitPlayerInfo),
    };
    return handlers;
}

void SliderMeneu::Destroyed() {
    // Destroyed in mid-drag, Settle will not come, and pointers would stay disabled beyond this
    // object's life.
    if (_isMove)
        Engine::Pointers::SetEnabled(true);
    Events::EventComponent::Destroyed();
}

void SliderMeneu::FrameStep() {
    if (Input::PointerWentDown() && _isInit && !IsOnSidewaysScroll(Input::PointerPoint())) {
        _isMouseDown = true;
        _pressPoint = Input::PointerPoint();
    }
    // Ends a press that has not become a drag yet; a drag already begun goes on to its release.
    if (!_isMove && !OpenPopups::All().empty()) // one may also open under the finger
        _isMouseDown = false;
    if (!_isMouseDown)
        return;
    if (Input::IsPointerHeld())
        return Follow();
    _isMouseDown = false;
    if (std::exchange(_isMove, false))
        Settle();
}

glm::vec2 SliderMeneu::Way() const {
    return (Input::PointerPoint() - _pressPoint) / Engine::Canvas::Of(_bottomMenu->Owner())->ScaleFactor();
}

float SliderMeneu::Travel() const {
    return Way().x / _deltaValue;
}

void SliderMeneu::Follow() {
    // Once true it holds until release, even if the finger comes back. At the default 10 a drag
    // starts beyond 50 layout units sideways, with less than 100 up or down.
    _isMove = _isMove || (std::abs(Travel()) > travelToStart && std::abs(Way().y) < mostDrift);
    if (!_isMove)
        return;
    Engine::Pointers::SetEnabled(false);
    _bottomMenu->MainCamera()->Owner().Transform.SetLocalPosition(_bottomMenu->CameraPos() -
                                                                  glm::vec3(Travel(), 0, 0));
    ShowNeighbours(true);
}

void SliderMeneu::Settle() {
    Engine::Pointers::SetEnabled(true);
    const int current = int(_bottomMenu->CurrentScene());
    // At 10, a travel of -8 (80 units to the left) passes the threshold of 5 and picks the next
    // tab; 8 picks the one before. Past the first or last tab the clamp yields the current one,
    // and the camera springs back.
    const int step = std::abs(Travel()) < _deltaValue / 2 ? 0 : Travel() < 0 ? 1 : -1;
    if (const int target = std::clamp(current + step, 0, TabCount - 1); target != current)
        return _bottomMenu->OnSelectMenu(SceneName(target));
    Engine::Tween::LocalPosition(_bottomMenu->MainCamera(), _bottomMenu->CameraPos(),
                                 BottomMenu::SlideSeconds)
        .SetEase(Engine::Ease::OutCubic);
    ShowNeighbours(false);
}

void SliderMeneu::ShowNeighbours(bool show) {
    const auto hider = Get<LobbySceneHider>();
    // At the first or last tab one side names no tab, which the hider ignores because its map
    // lacks it.
    for (const int side : {-1, 1}) {
        const auto neighbour = SceneName(int(_bottomMenu->CurrentScene()) + side);
        if (show)
            hider->OnShow(neighbour);
        else
            hider->OnHide(neighbour);
    }
}

}
