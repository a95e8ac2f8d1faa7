/*
 * Keeps a row of toggles in which one entry is marked, and reports the player's choices through
 * OnChangeMenu. Setting a toggle by code can raise the same Changed signal as a tap, so _isMarking
 * is held true meanwhile to keep marking from counting as a choice.
 */
#include "lobby/deck/list/SubMenuButton.h"

#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Deck::View::SubMenuButton, (), (_buttons, offColor, onColor), ())

namespace UI2::Lobby::Deck::View {

using namespace Engine;

// A tap on the marked entry turns its toggle off: that counts as choosing it again.
void SubMenuButton::Created() {
    for (int i = 0; i < std::ssize(_buttons); ++i)
        _buttons[i]->Changed.Add({this, [this, i](bool) {
                                      if (!_isMarking)
                                          GoSelectMenuList(i);
                                  }});
    // Passes the early return because _marked starts at -1, and marks the first entry without
    // raising OnChangeMenu.
    OnSelectMenu(0);
}

void SubMenuButton::OnSelectMenu(int index) {
    if (std::exchange(_marked, index) == index)
        return;
    _isMarking = true;
    for (int i = 0; i < std::ssize(_buttons); ++i) {
        _buttons[i]->SetOn(i == index);
        Tint(_buttons[i]->Owner().Child("Text")->Get<Text>(), i == index ? onColor : offColor);
    }
    _isMarking = false;
}

void SubMenuButton::GoSelectMenuList(int index) {
    if (index < 0 || index >= std::ssize(_buttons))
        return;
    // Forgets the mark so that OnSelectMenu does not return early. After a tap on the marked entry
    // its toggle is off and has to be set on again.
    _marked = -1;
    OnSelectMenu(index);
    OnChangeMenu(index);
}

}
