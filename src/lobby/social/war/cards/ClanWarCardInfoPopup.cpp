/*
 * Fills a popup with the clan's war cards, divided by ClanWarCardPool into unlocked and locked
 * ones, and hands each half to its own section, which builds the tiles.
 */
#include "lobby/social/war/cards/ClanWarCardInfoPopup.h"

#include "engine/reflect/Describe.h"
#include "lobby/social/war/cards/ClanWarCardInfoPopupElementLock.h"
#include "lobby/social/war/cards/ClanWarCardInfoPopupElementUnLock.h"
#include "lobby/social/war/deck/ClanWarCardPool.h"

DESCRIBE_COMPONENT(Social::ClanWarCardInfoPopup, (Social::AbstractPopup), (_elementUnLock, _elementLock), ())

namespace Social {

void ClanWarCardInfoPopup::OnShow() {
    // Filled on the first show only: the sections add tiles without clearing their lists, so a
    // second pass would double them.
    if (std::exchange(_isFilled, true))
        return;
    auto [unlocked, locked] = ClanWarCardPool::DivideCards();
    _elementUnLock->OnSetData(std::move(unlocked));
    _elementLock->OnSetData(std::move(locked));
}

}
