/*
 * Raises OnHide and then hides its object in a frame step that finds the pointer held.
 */
#include "ui/tips/TouchClose.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Input.h"

DESCRIBE_COMPONENT(UI2::TouchClose, (), (OnHide), ())

namespace UI2 {

void TouchClose::FrameStep() {
    if (!Engine::Input::IsPointerHeld())
        return;
    // A listener may destroy the object, so it is tested again after OnHide.
    const Engine::Ref<Engine::SceneObject> object = &Owner();
    OnHide();
    if (object)
        object->SetShown(false);
}

}
