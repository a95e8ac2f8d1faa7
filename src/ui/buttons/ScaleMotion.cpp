#include "ui/buttons/ScaleMotion.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"

DESCRIBE_COMPONENT(UI2::ScaleMotion, (), (), ())

namespace UI2 {

void ScaleMotion::PointerDown(const Engine::PointerEvent&) {
    _isPressed = true;
    ScaleTo(0.85f);
}

void ScaleMotion::PointerUp(const Engine::PointerEvent&) {
    _isPressed = false;
    ScaleTo(1);
}

// Hidden under the finger, it hears of no release and would come back small.
void ScaleMotion::Hidden() {
    if (_isPressed)
        PointerUp({});
}

void ScaleMotion::ScaleTo(float scale) {
    _tween.Stop();
    _tween = Engine::Tween::Scale(this, glm::vec3(scale, scale, 1), 0.1f);
}

}
