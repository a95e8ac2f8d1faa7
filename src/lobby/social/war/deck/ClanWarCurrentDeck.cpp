/*
 * Puts the cards of the deck data into the panel's slots, going by the slots and not by the data,
 * so that a slot without a card is cleared too.
 */
#include "lobby/social/war/deck/ClanWarCurrentDeck.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "lobby/social/war/deck/ClanWarDeckData.h"
#include "lobby/social/war/deck/ClanWarElement.h"

DESCRIBE_COMPONENT(Social::ClanWarCurrentDeck, (UI2::Lobby::Deck::View::SlotPanel), (), ())

namespace Social {

void ClanWarCurrentDeck::SetData(const ClanWarDeckData& data) {
    // One blank card serves each slot that has no entry or whose id Find does not know.
    ClanWarCardData empty;
    empty.IsEmpty = true;
    for (const auto& slot : _lists) {
        const auto held = data.SlotData.find(slot->Index);
        const ClanWarCardData* card = held != data.SlotData.end() ? data.Find(held->second) : nullptr;
        slot->Get<ClanWarElement>()->OnSetData(card != nullptr ? *card : empty);
        ShowHomeOf(slot);
    }
}

}
