/*
 * Keeps whether a control is usable and pressed, and turns both into a tint that CanvasPainter
 * multiplies into its object and all below. Setters and pointer handlers note a look change on the
 * owner.
 */
#include "engine/ui/Control.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/FadeGroup.h"

DESCRIBE_ENUM(Engine::Control::Transition, (None, Shade))
DESCRIBE_COMPONENT(Engine::Control, (), (_interactable, _transition), (SetInteractable), PlainNames())

namespace Engine {

void Control::SetInteractable(bool interactable) {
    if (_interactable == interactable)
        return;
    _interactable = interactable;
    Owner().NoteLookChange();
}

bool Control::CanBeUsed() const {
    return _interactable && IsRunning() && FadeGroup::IsInteractive(Owner());
}

void Control::SetTransition(Transition transition) {
    _transition = transition;
    Owner().NoteLookChange();
}

void Control::PointerDown(const PointerEvent&) {
    // A press on a control that cannot be used is not kept.
    _pressed = CanBeUsed();
    Owner().NoteLookChange();
}

void Control::PointerUp(const PointerEvent&) {
    _pressed = false;
    Owner().NoteLookChange();
}

void Control::Hidden() {
    // Otherwise a control hidden while held could come back looking pressed.
    _pressed = false;
}

Colour Control::Tint(bool groupsAreInteractive) const {
    if (_transition == Transition::None)
        return Colour::White;
    // Comes before the pressed shade, so a control switched off while held turns grey at once.
    if (!_interactable || !groupsAreInteractive)
        return {0.62f, 0.62f, 0.66f, 1};
    return _pressed ? Colour{0.8f, 0.8f, 0.84f, 1} : Colour::White;
}

}
