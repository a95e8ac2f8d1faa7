/*
 * Fills its deck buttons once, when the component starts, and passes the number of a tapped deck
 * on through OnButtonClick.
 */
#include "lobby/deck/panel/CopyMessageBox.h"

#include "engine/reflect/Describe.h"
#include "ui/buttons/UIButton.h"

DESCRIBE_COMPONENT(UI2::Lobby::Deck::View::CopyMessageBox, (), (_indexButton, OnButtonClick), ())

namespace UI2::Lobby::Deck::View {

void CopyMessageBox::Started() {
    _buttons.Fill(_indexButton, {this, [this](int deckNo) { OnButtonClick(deckNo); }});
}

}
