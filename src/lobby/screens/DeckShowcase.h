#pragma once

#include "collection/tabs/LobbyManager.h"

namespace UI2::Lobby {

class CardTile;

// The page that greets the player with the deck in use, and with music.
class DeckShowcase final : public Manager::LobbyManager {
public:
    void OnInit() override;

private:
    DESCRIBED_FIELDS(DeckShowcase)

    std::vector<Engine::Ref<CardTile>> _slots; // in the order of the deck's
};

}
