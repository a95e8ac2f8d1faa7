#pragma once

#include "engine/math/Colour.h"
#include "engine/scene/Component.h"
#include "engine/ui/PointerHandlers.h"

namespace Engine {

// The base of everything that players operate: buttons, toggles, sliders, fields. Its whole rectangle takes
// touches, with a picture or without.
class Control : public Component, public IPressHandler {
public:
    // How it shows that it is pressed, or cannot be used.
    enum class Transition { None, Shade };

    // Its own switch.
    bool IsInteractable() const { return _interactable; }
    void SetInteractable(bool interactable);
    // It and all fade groups above.
    bool CanBeUsed() const;

    void SetTransition(Transition transition);
    bool IsPressed() const { return _pressed; }

    void PointerDown(const PointerEvent& pointer) override;
    void PointerUp(const PointerEvent& pointer) override;

    // For canvases: what it does to the colours of its object and of all below.
    Colour Tint(bool groupsAreInteractive) const;

protected:
    void Hidden() override;

private:
    DESCRIBED_FIELDS(Control)

    bool _interactable = true;
    Transition _transition = Transition::Shade;
    bool _pressed = false;
};

}
