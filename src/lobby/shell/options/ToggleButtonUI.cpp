/*
 * Keeps one state and shows the button that belongs to it. Both buttons lead to Turn, which flips
 * the state through SetOn and then tells the listeners.
 */
#include "lobby/shell/options/ToggleButtonUI.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::ToggleButtonUI, (), (_onButton, _offButton), ())

namespace UI2::Lobby {

void ToggleButtonUI::Created() {
    for (const auto& button : {_onButton, _offButton})
        button->Clicked.Add({this, &ToggleButtonUI::Turn});
}

void ToggleButtonUI::SetOn(bool isOn) {
    _isOn = isOn;
    Show(_onButton, isOn);
    Show(_offButton, !isOn);
}

void ToggleButtonUI::Turn() {
    SetOn(!_isOn);
    OnButtonClick(_isOn);
}

}
