/*
 * Builds the section of unlocked cards and keeps it in step with purchases. OnSetData makes a tile
 * for each card and remembers it by id; a click opens the card's tooltip. When a level-up event
 * arrives for a card that was not bought yet, its tile is found by that id and redrawn as bought.
 */
#include "lobby/social/war/cards/ClanWarCardInfoPopupElementUnLock.h"

#include "engine/reflect/Describe.h"
#include "foundation/events/lobby/ClanWarEvents.h"
#include "lobby/social/war/cards/ClanWarCardTile.h"
#include "lobby/social/war/cards/ClanWarTooltip.h"
#include "lobby/social/war/deck/ClanWarCardPool.h"
#include "online/service/models/ClanWarModels.h"
#include "ui/UIStaticInfo.h"

#include <algorithm>

DESCRIBE_COMPONENT(Social::ClanWarCardInfoPopupElementUnLock, (), (_element, _list), ())

namespace Social {

namespace UIStaticInfo = UI2::UIStaticInfo;

// The table is built once and shared by all instances, as it names member functions and not
// objects.
const Events::EventHandlers& ClanWarCardInfoPopupElementUnLock::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ClanWarCardInfoPopupElementUnLock::OnClanWarMonsterLevelUp>(
            Events::EventAttributeType::OnClanWarMonsterLevelUp),
    };
    return handlers;
}

void ClanWarCardInfoPopupElementUnLock::OnSetData(std::vector<int> cardIds) {
    // Monsters come before skills, as false sorts before true; then by grade, and by id within a
    // grade, which keeps the order fixed.
    std::ranges::sort(cardIds, {}, [](int id) {
        return std::tuple(UIStaticInfo::IsSkill(id), UIStaticInfo::GetCardGrade(id), id);
    });
    for (const int id : cardIds) {
        _elements[id] = _element->CopyInto(_list, id, !ClanWarCardPool::BoughtLevel(id));
        _elements[id]->OnClick = [](int cardId) {
            // The card's data is made at the click and not with the tile, so a purchase in the
            // meantime shows in the tooltip.
            const ClanWarCardData card = ClanWarCardPool::CreateData(cardId);
            ClanWarTooltip::Open(cardId)->Show(card, card.IsBought, false);
        };
    }
}

void ClanWarCardInfoPopupElementUnLock::OnClanWarMonsterLevelUp(
    const Events::OnClanWarMonsterLevelUpParam& levelUp) {
    const int id = levelUp.Response->MonsterId;
    const auto found = _elements.find(id);
    // The event can name a card that has no tile here. A card already bought only gains a level,
    // which the tile does not need to show, so its tooltip stays open too.
    if (found == _elements.end() || !found->second->IsNotBought())
        return;
    found->second->OnSet(id, false);
    if (const auto tooltip = ClanWarTooltip::FindOpen(id))
        tooltip->Close();
}

}
