#pragma once

#include "engine/base/Action.h"
#include "ui/buttons/UIButton.h"
#include "ui/widgets/TemplateRows.h"

namespace UI2::Lobby::Deck::View {

// One numbered button for each of the player's decks, as copies of "ui2/deck:DeckNumberButton".
class DeckButtons {
public:
    void Fill(Engine::Ref<UIButton> original, const Engine::Action<int>& onClick);
    void MarkAsChosen(int deckNo);

private:
    TemplateRows<UIButton> _buttons;
};

}
