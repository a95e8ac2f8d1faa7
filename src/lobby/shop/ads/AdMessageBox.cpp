/*
 * Fills in what an advertisement paid and ties the box to the back key while it is open.
 */
#include "lobby/shop/ads/AdMessageBox.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "ui/Widgets.h"
#include "ui/popups/BackButtonController.h"

DESCRIBE_COMPONENT(UI2::Lobby::AdMessageBox, (), (_elixirField, _jewelField), (OnClose))

namespace UI2::Lobby {

void AdMessageBox::OnShow(int elixirCount, int jewelCount) {
    // Registers only when the box is still hidden, so a second OnShow changes the numbers without
    // adding another handler for OnClose to remove.
    if (const auto backKey = BackButtonController::Current(); backKey && !Owner().IsShown())
        backKey->OnAddBack({this, &AdMessageBox::OnClose});
    Owner().SetShown(true);
    SetLabel(_elixirField, elixirCount);
    SetLabel(_jewelField, jewelCount);
}

void AdMessageBox::OnClose() {
    if (const auto backKey = BackButtonController::Current())
        backKey->OnRemoveBack({this, &AdMessageBox::OnClose});
    Owner().SetShown(false);
}

}
