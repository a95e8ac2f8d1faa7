#pragma once

#include "foundation/events/EventAttributeType.h"
#include "foundation/events/EventHandler.h"

namespace Lobby {

// What of the lobby a new player is kept from until a lesson opens it.
enum class Place { Home, RatedBattles, AllButtons, Shop, Expedition, Deck, Social };

}

// The one answer to what the player may see and press. It follows from their state alone, and not from what
// has happened in this visit: whoever closed the game in the middle of a lesson goes on where they were.
//
//     const Events::EventHandlers& ShowAllButtonGate::GetEventHandlers() const {
//         static const auto handlers = Lobby::Places::AtEachChange<&ShowAllButtonGate::Refresh>();
//         return handlers;
//     }
//     void ShowAllButtonGate::Refresh() {
//         Reveal(Owner(), Lobby::Places::IsOpen(Lobby::Place::AllButtons));
//     }
namespace Lobby::Places {

bool IsOpen(Place place);

// After a receiver's own handlers, those that ask again: at the entry, and whenever an answer may be another.
template <auto Ask>
Events::EventHandlers AtEachChange(Events::EventHandlers own = {}) {
    using enum Events::EventAttributeType;
    for (const auto change : {OnInitPlayerInfo, CompletedMission, OnRewardCompletedMission,
                              OnChangeAchievement, OnChangeNumericPlayerInfo})
        own.push_back(Events::Handler<Ask>(change));
    return own;
}

}
