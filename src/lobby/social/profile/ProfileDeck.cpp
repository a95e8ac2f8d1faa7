/*
 * Lays a deck out over the fixed card places of a profile. OnSetDeckList clears them, matches slot
 * numbers to elements and puts the summoner's skill in place of the summoner; ShowCard then finds
 * the card's data and level and connects its tooltip.
 */
#include "lobby/social/profile/ProfileDeck.h"

#include "collection/cards/CardLevels.h"
#include "collection/cards/Element.h"
#include "collection/tooltips/OpenCardTooltip.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/RawPicture.h"
#include "online/player/DeckModel.h"
#include "online/service/models/PlayerModels.h"
#include "services/LoadAllSprite.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ProfileDeck, (), (_rawImage, elements), ())

namespace Social {

using UI2::Lobby::Deck::DeckModel;

void ProfileDeck::OnSetDeckList(const Lobby::ProfileDeckInfo& deck) {
    UI2::Show(_rawImage, false);
    // Without this, slots that the new deck leaves out would keep the last player's cards.
    for (const auto& element : elements)
        UI2::Show(element, false);
    for (auto [slot, cardId] : deck.SlotData) {
        // Slots count from 1. With nine elements, slots 1 to 9 pass and use indices 0 to 8, while
        // 0 and 10 are skipped.
        if (slot < 1 || slot > std::ssize(elements))
            continue;
        if (const auto summoner = DeckModel::Instance().GetSummoner(cardId)) {
            UI2::Show(_rawImage, true);
            // The texture is named after the summoner's own id, so it is set before cardId becomes
            // the skill's.
            _rawImage->SetTexture(
                LoadAllSprite::Instance().GetSummonerTexture("Summoner_" + std::to_string(cardId)));
            cardId = summoner->SummonerSkillId;
        }
        ShowCard(*elements[static_cast<size_t>(slot - 1)], cardId, deck.LevelData);
    }
}

void ProfileDeck::ShowCard(Element& element, int cardId, const std::map<int, int>& levels) {
    const auto entry = DeckModel::Instance().GetElementModel(cardId);
    if (!entry || entry->Type == UI2::Lobby::Deck::ElementType::Empty_Skill)
        return;
    const auto told = levels.find(cardId);
    // A card with no entry among the levels is looked up with 0.
    const int level = UI2::CardLevels::Nearest(cardId, told != levels.end() ? told->second : 0);
    UI2::Lobby::Deck::ElementModel card = *entry;
    card.Level = level;
    element.Owner().SetShown(true);
    element.OnUpdate(card, false, true);
    element.OnActiveMax(UI2::CardLevels::IsMaxLevel(cardId, level));
    element.OnButtonClick = [level](int id) { UI2::OpenCardTooltip(id, level); };
}

}
