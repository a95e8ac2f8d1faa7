#include "lobby/shell/tabs/SliderMeneu.h"

#include "collection/tabs/LobbyCanvas.h"
#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointers.h"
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
constexpr float mostPixelsOfDrift = 100; // up or down

}

const Events::EventHandlers& SliderMeneu::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&SliderMeneu::OnInitPlayerInfo>(Events::EventAttributeType::OnInitPlayerInfo),
    };
    return handlers;
}

void SliderMeneu::Destroyed() {
    if (_isMove)
        Engine::Pointers::SetEnabled(true);
    Events::EventComponent::Destroyed();
}

void SliderMeneu::FrameStep() {
    if (Input::PointerWentDown() && _isInit && OpenPopups::All().empty()) {
        _isMouseDown = true;
        _pressPoint = Input::PointerPoint();
    }
    if (!_isMouseDown)
        return;
    if (Input::IsPointerHeld())
        return Follow();
    _isMouseDown = false;
    if (std::exchange(_isMove, false))
        Settle();
}

float SliderMeneu::Travel() const {
    return (Input::PointerPoint().x - _pressPoint.x) / _deltaValue;
}

void SliderMeneu::Follow() {
    _isMove = _isMove || (std::abs(Travel()) > travelToStart &&
                          std::abs(Input::PointerPoint().y - _pressPoint.y) < mostPixelsOfDrift);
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
    for (const int side : {-1, 1}) {
        const auto neighbour = SceneName(int(_bottomMenu->CurrentScene()) + side);
        if (show)
            hider->OnShow(neighbour);
        else
            hider->OnHide(neighbour);
    }
}

}
