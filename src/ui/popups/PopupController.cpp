#include "ui/popups/PopupController.h"

#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "foundation/core/Debug.h"
#include "ui/popups/OpenPopups.h"

#include <ranges>

DESCRIBE_COMPONENT(UI2::PopupController, (), (_container), (OnSetOrder, OnShowAnimation, FloatOnTop))

namespace UI2 {

using namespace Engine;

Ref<PopupController> PopupController::Topmost() {
    for (const Canvas* layer : std::views::reverse(Canvas::InDrawingOrder()))
        for (const Ref<SceneObject>& root : std::views::reverse(OpenPopups::All()))
            if (const auto popup = root->Get<PopupController>();
                popup && popup->TakesBackKey() && root->IsShownInScene() && Canvas::Of(*root).Get() == layer)
                return popup;
    return nullptr;
}

void PopupController::Created() {
    Debug::Log("Create Popup " + Owner().Name());
    if (const Ref<Canvas> canvas = Get<Canvas>())
        canvas->SetMatch(ScreenMatch::Expand);
    OpenPopups::Add(&Owner());
    OnSetOrder();
    OnShowAnimation();
}

void PopupController::Destroyed() {
    Debug::Log("Destroy Popup " + Owner().Name());
    OpenPopups::LowerOrder();
    OpenPopups::Remove(&Owner());
}

void PopupController::OnSetOrder() {
    SetCanvasOrder(OpenPopups::RaiseOrder());
}

void PopupController::OnShowAnimation() {
    if (!_container)
        return;
    _container->Transform.SetLocalScale(0.5f);
    // In real time: a popup must also open over a battle that stands still.
    Tween::Scale(_container, 1, 0.3f).SetEase(Ease::OutBack).InRealTime();
}

void PopupController::FloatOnTop() {
    SetCanvasOrder(TopOrder);
}

bool PopupController::FloatsOnTop() const {
    const Ref<Canvas> canvas = Get<Canvas>();
    return canvas && canvas->Order() >= TopOrder;
}

void PopupController::SetCanvasOrder(int order) {
    if (const Ref<Canvas> canvas = Get<Canvas>())
        canvas->SetOrder(order);
}

}
