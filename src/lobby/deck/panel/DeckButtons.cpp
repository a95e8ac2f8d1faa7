/*
 * Ties a row of buttons to the player's deck list. Fill leaves each deck's number in its button's
 * IntData, and MarkAsChosen later finds the chosen one by that number, so Fill has to run first.
 */
#include "lobby/deck/panel/DeckButtons.h"

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "online/player/MyInfo.h"
#include "online/service/models/DeckModels.h"
#include "ui/Widgets.h"

namespace UI2::Lobby::Deck::View {

void DeckButtons::Fill(Engine::Ref<UIButton> original, const Engine::Action<int>& onClick) {
    const auto& decks = ::Lobby::MyInfo::Instance()->DeckInfoModel->DeckList;
    _buttons.Fill(original, decks, [&](UIButton& button, const auto& deck) {
        SetLabel(button.Owner().Child("Text")->Get<Engine::Text>(), deck->DeckNo);
        button.SelectObj = button.Owner().Child("Select");
        button.IntData = deck->DeckNo;
        // A button that is filled again would otherwise keep its old handler and call onClick
        // twice for one tap.
        button.Clicked.Clear();
        button.Clicked.Add([onClick, deckNo = deck->DeckNo] { onClick(deckNo); });
    });
}

void DeckButtons::MarkAsChosen(int deckNo) {
    for (const Engine::Ref<UIButton>& button : _buttons)
        if (button->IntData == deckNo)
            button->OnSelected();
        else
            button->OnDeselect();
}

}
