/*
 * Keeps an on/off state, shows the matching object, and lets a group hold its toggles to one
 * choice. The group stores no list or selection: it searches the objects below it on each call,
 * and SetOn does the excluding.
 */
#include "engine/ui/Toggle.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"

DESCRIBE_COMPONENT(Engine::Toggle, (Engine::Control), (_on, _whileOn, _whileOff, Changed), (SetOn),
                   PlainNames(), Element("Changed", "change"))
DESCRIBE_COMPONENT(Engine::ToggleGroup, (), (_allowsNone), (TurnAllOff), PlainNames())

namespace Engine {

void Toggle::SetOn(bool on) {
    if (_on == on)
        return;
    _on = on;
    ShowState();
    if (const Ref<ToggleGroup> group = Group(); group && on) {
        // When B takes over from A, B is already on while A reports false, and B reports true
        // last. Turning A off skips this block, so the calls do not go round in circles.
        for (const Ref<Toggle>& other : group->Toggles()) {
            if (other && other.Get() != this)
                other->SetOn(false);
            if (!_on || HasDeparted())
                return; // a listener has chosen otherwise
        }
    }
    Changed(on);
}

Ref<ToggleGroup> Toggle::Group() const {
    return Owner().GetFromParents<ToggleGroup>();
}

void Toggle::PointerClicked(const PointerEvent&) {
    const Ref<ToggleGroup> group = Group();
    if (CanBeUsed() && (!_on || !group || group->AllowsNone()))
        SetOn(!_on);
}

// Creation and animation come straight here, so they neither send Changed nor turn off others in
// the group.
void Toggle::ShowState() {
    if (_whileOn)
        _whileOn->SetShown(_on);
    if (_whileOff)
        _whileOff->SetShown(!_on);
}

std::vector<Ref<Toggle>> ToggleGroup::Toggles() const {
    std::vector<Ref<Toggle>> toggles = Owner().GetAllFromChildren<Toggle>();
    // Leaves out toggles that belong to a group nested further down.
    std::erase_if(toggles, [&](const Ref<Toggle>& toggle) { return toggle->Group().Get() != this; });
    return toggles;
}

Ref<Toggle> ToggleGroup::ThatIsOn() const {
    for (const Ref<Toggle>& toggle : Toggles())
        if (toggle->IsOn())
            return toggle;
    return nullptr;
}

void ToggleGroup::TurnAllOff() {
    for (const Ref<Toggle>& toggle : Toggles())
        if (toggle)
            toggle->SetOn(false);
}

}
