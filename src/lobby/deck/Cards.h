#pragma once

#include "collection/cards/Element.h"

#include <algorithm>
#include <map>
#include <vector>

// What the parts of the deck screen hand one another.
namespace UI2::Lobby::Deck {

using Card = Engine::Ref<View::Element>;
using Cards = std::vector<Card>;
using Entries = std::vector<std::shared_ptr<ElementModel>>;

// None when no card shows that id.
inline Card FindCard(const Cards& cards, int id) {
    const auto found = std::ranges::find_if(cards, [id](const Card& card) { return card->Id() == id; });
    return found != cards.end() ? *found : nullptr;
}

// The first slot of a deck that holds the card.
inline std::optional<int> SlotOf(const std::map<int, int>& slots, int cardId) {
    for (const auto& [slot, id] : slots)
        if (id == cardId)
            return slot;
    return std::nullopt;
}

inline bool IsSummoner(const Card& card) {
    return card->Info() && card->Info()->Type == ElementType::Summoner;
}

// A summoner has a level before it is won.
inline bool IsOwned(const ElementModel& entry) {
    return entry.Type == ElementType::Summoner ? entry.Count > 0 : entry.Level > 0;
}

}
