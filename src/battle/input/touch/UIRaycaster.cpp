#include "battle/input/touch/UIRaycaster.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/CanvasRaycaster.h"
#include "engine/ui/Input.h"

DESCRIBE_COMPONENT(Battle::UIRaycaster, (), (ForceBlock), ())
DESCRIBE_COMPONENT(Battle::UIRaycastTarget, (), (), ())

namespace Battle {

using namespace Engine;

void UIRaycaster::Created() {
    SceneSingleton::Created();
    Input::SetMultiTouch(false);
}

void UIRaycaster::Register(Ref<UIRaycastTarget> target) {
    _raycastTargets.push_back(target);
}

void UIRaycaster::Unregister(Ref<UIRaycastTarget> target) {
    std::erase(_raycastTargets, target);
}

bool UIRaycaster::CheckEntered(glm::vec2 screenPosition) const {
    return std::ranges::any_of(_raycastTargets, [&](Ref<UIRaycastTarget> target) {
        const Ref<CanvasRaycaster> raycaster = target ? target->Get<CanvasRaycaster>() : nullptr;
        return raycaster && raycaster->IsRunning() && !raycaster->Hits(screenPosition).empty();
    });
}

void UIRaycastTarget::Started() {
    UIRaycaster::Instance()->Register(this);
}

void UIRaycastTarget::Destroyed() {
    if (const Ref<UIRaycaster> raycaster = UIRaycaster::Current())
        raycaster->Unregister(this);
}

}
