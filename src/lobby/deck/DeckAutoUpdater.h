#pragma once

#include "foundation/events/EventComponent.h"

#include <set>
#include <tuple>

namespace Lobby {
struct DeckInfo;
}

namespace UI2::Lobby {

namespace Deck {
class DeckManager;
}

// The player cannot choose an empty skill slot, so this fills those of all decks with skills that they own:
// one request at a time, each started by the answer to the last.
class DeckAutoUpdater final : public Events::EventComponent {
public:
    void Init(Engine::Ref<Deck::DeckManager> deckManager) { _deckManager = deckManager; }

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    void OnInitPlayerInfo();
    void Do();
    void Fill(const ::Lobby::DeckInfo& deck);

    Engine::Ref<Deck::DeckManager> _deckManager;
    // Deck, slot and card. What the service has refused is not asked again in this visit.
    std::set<std::tuple<int, int, int>> _asked;
};

}
