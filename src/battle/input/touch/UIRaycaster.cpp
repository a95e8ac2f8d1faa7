/*
 * Tells touches on the interface from touches on the arena, using a set of blockers and a list of
 * marked canvases that enter at their start and leave at their end.
 */
#include "battle/input/touch/UIRaycaster.h"

#include "engine/base/Contains.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointers.h"

DESCRIBE_COMPONENT(Battle::UIRaycaster, (), (), ())
DESCRIBE_COMPONENT(Battle::UIRaycastTarget, (), (), ())

namespace Battle {

using namespace Engine;

void UIRaycaster::Created() {
    SceneSingleton::Created();
    Input::SetMultiTouch(false);
}

// Blocking twice counts once, so a single release by the same caller undoes it, while other
// blockers keep theirs.
void UIRaycaster::Block(const void* who, bool blocked) {
    if (blocked)
        _blockers.insert(who);
    else
        _blockers.erase(who);
}

void UIRaycaster::Register(Ref<UIRaycastTarget> target) {
    _raycastTargets.push_back(target);
}

void UIRaycaster::Unregister(Ref<UIRaycastTarget> target) {
    std::erase(_raycastTargets, target);
}

bool UIRaycaster::CheckEntered(glm::vec2 screenPosition) const {
    const Ref<SceneObject> touched = Pointers::At(screenPosition);
    const Ref<Canvas> canvas = touched ? Canvas::Of(*touched) : nullptr;
    return canvas && (!canvas->IsInWorld() || Contains(_raycastTargets, canvas->Get<UIRaycastTarget>()));
}

void UIRaycastTarget::Started() {
    UIRaycaster::Instance()->Register(this);
}

void UIRaycastTarget::Destroyed() {
    // Current is used rather than Instance because the raycaster may be gone first.
    if (const Ref<UIRaycaster> raycaster = UIRaycaster::Current())
        raycaster->Unregister(this);
}

}
