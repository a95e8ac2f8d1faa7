#pragma once

#include "lobby/social/AbstractPopup.h"

namespace Engine {
class Button;
}

namespace UI2 {
class IndexedComponent;
class TabRow;
}

namespace Social {

class SharedDeckView;

// Lets the player choose one of their decks and send it to the chat. One with an empty slot cannot be sent.
class ShareDeckPopup final : public UI2::SinglePopup<ShareDeckPopup, AbstractPopup> {
public:
    static constexpr auto AssetPath = "ui2/clan:ShareDeckPopup";

    // With the deck in use.
    void Show();

private:
    DESCRIBED_FIELDS(ShareDeckPopup)

    void SetDeckTo(int deckIndex);
    void Send();

    Engine::Ref<SharedDeckView> _deckView;
    Engine::Ref<UI2::TabRow> _slotButtons;
    int _slotCount = 0; // of those
    Engine::Ref<Engine::Button> _sendButton;
    std::vector<Engine::Ref<UI2::IndexedComponent>> _canShareLayouts;
    std::vector<int> _deck;
};

}
