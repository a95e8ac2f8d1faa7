/*
 * Turns a stored deck into the list that travels through the chat, and checks such lists against
 * the card catalogue. The card of slot n stands at index n - 1.
 */
#include "lobby/social/sharing/SharedDeck.h"

#include "online/player/DeckModel.h"
#include "online/service/models/DeckModels.h"

#include <algorithm>
#include <set>

namespace Social {

namespace Deck = Lobby::Deck;
using UI2::Lobby::Deck::DeckModel;
using UI2::Lobby::Deck::ElementType;

std::vector<int> SharedDeck::From(const std::map<int, int>& slotData) {
    std::vector<int> deck;
    for (int slot = Deck::StartSlot; slot <= Deck::MaxSlot; ++slot)
        deck.push_back(slotData.contains(slot) ? slotData.at(slot) : 0);
    return deck;
}

bool SharedDeck::Fits(int cardId, int slot) {
    const DeckModel& catalogue = DeckModel::Instance();
    if (slot == Deck::StartSlot)
        return catalogue.GetSummoner(cardId) != nullptr;
    if (slot < Deck::SkillStartSlot)
        return catalogue.GetMonster(cardId) != nullptr;
    const auto skill = catalogue.GetSkill(cardId);
    const bool isASummoners = std::ranges::any_of(
        catalogue.SummonerList, [&](const auto& summoner) { return summoner->SummonerSkillId == cardId; });
    return slot <= Deck::MaxSlot && skill != nullptr && skill->Type != ElementType::Empty_Skill &&
           !isASummoners;
}

bool SharedDeck::IsWhole(const std::vector<int>& deck) {
    for (int slot = Deck::StartSlot; const int card : deck)
        if (!Fits(card, slot++))
            return false;
    return std::ssize(std::set(deck.begin(), deck.end())) == Deck::MaxSlot;
}

}
