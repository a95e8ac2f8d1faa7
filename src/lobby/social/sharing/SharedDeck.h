#pragma once

#include <map>
#include <vector>

// A deck as it travels through the chat: the card of each slot, in their order.
namespace Social::SharedDeck {

std::vector<int> From(const std::map<int, int>& slotData);
// Whether players can have this card in that slot. Any number may be asked about.
bool Fits(int cardId, int slot);
// Every slot has a card that fits, and none comes twice.
bool IsWhole(const std::vector<int>& deck);

}
