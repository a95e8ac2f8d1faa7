#pragma once

#include "engine/base/Signal.h"
#include "engine/ui/Control.h"

namespace Engine {

class ToggleGroup;

// On or off; a click turns it over. It shows one object while it is on and another while it is off.
class Toggle : public Control, public IClickHandler {
public:
    // At every real change, also one made by code.
    Signal<bool> Changed;

    bool IsOn() const { return _on; }
    // In a group the others are turned off first, and each of them says so before this one does.
    void SetOn(bool on);

    // The nearest above it, if there is one.
    Ref<ToggleGroup> Group() const;

    void PointerClicked(const PointerEvent& pointer) override;

protected:
    void Created() override { ShowState(); }
    void FieldAnimated() override { ShowState(); }

private:
    DESCRIBED_FIELDS(Toggle)

    void ShowState();

    bool _on = false;
    Ref<SceneObject> _whileOn;
    Ref<SceneObject> _whileOff;
};

// Of the toggles below its object, hidden ones too, at most one is on.
class ToggleGroup : public Component {
public:
    std::vector<Ref<Toggle>> Toggles() const;
    Ref<Toggle> ThatIsOn() const;
    void TurnAllOff();

    // Whether a click turns off the one that is on. Code always can.
    bool AllowsNone() const { return _allowsNone; }
    void SetAllowsNone(bool allows) { _allowsNone = allows; }

private:
    DESCRIBED_FIELDS(ToggleGroup)

    bool _allowsNone = false;
};

}
