#pragma once

#include "lobby/deck/panel/DeckButtons.h"

namespace UI2::Lobby::Deck::View {

// Asks for the number of one of the player's decks; a part for popups ("ui2/deck:CopyMessageBox").
class CopyMessageBox final : public Engine::Component {
public:
    Engine::Signal<int> OnButtonClick;

protected:
    void Started() override;

private:
    DESCRIBED_FIELDS(CopyMessageBox)

    Engine::Ref<UIButton> _indexButton;

    DeckButtons _buttons;
};

}
