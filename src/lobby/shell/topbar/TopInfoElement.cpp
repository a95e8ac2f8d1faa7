/*
 * Writes the given number straight into the label: it is the new total, not a gain to add.
 */
#include "lobby/shell/topbar/TopInfoElement.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::TopInfoElement, (::Lobby::NumericPlayerInfoElement), (Button), ())

namespace UI2::Lobby {

void TopInfoElement::OnSetChangeValue(int total) {
    SetLabel(CountField, total);
}

}
