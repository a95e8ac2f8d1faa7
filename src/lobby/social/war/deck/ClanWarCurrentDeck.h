#pragma once

#include "lobby/deck/panel/SlotPanel.h"

namespace Social {

struct ClanWarDeckData;

// The nine slots of the war deck.
class ClanWarCurrentDeck final : public UI2::Lobby::Deck::View::SlotPanel {
public:
    // A card that is not in the pool leaves its slot empty.
    void SetData(const ClanWarDeckData& data);
};

}
