/*
 * Decides whether the tooltip offers to use a card.
 */
#include "lobby/social/war/cards/ClanWarTooltipUseButton.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "lobby/social/war/deck/ClanWarCardPool.h"

DESCRIBE_COMPONENT(Social::ClanWarTooltipUseButton, (UI2::TooltipUseButton), (), ())

namespace Social {

void ClanWarTooltipUseButton::OnSetInfo(int cardId) {
    // Any bought level counts, even 0, as the optional is tested and not its number.
    Owner().SetShown(ClanWarCardPool::BoughtLevel(cardId) && !ClanWarCardPool::IsInDeck(cardId));
}

}
