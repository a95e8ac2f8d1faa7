/*
 * Has the board load when its page becomes active, and again when an advertisement is published.
 */
#include "lobby/social/board/ClanAdView.h"

#include "engine/reflect/Describe.h"
#include "foundation/events/EventAttributeType.h"
#include "lobby/social/board/ClanAdBoardView.h"

DESCRIBE_COMPONENT(Social::ClanAdView, (Social::AbstractClanView), (_view), ())

namespace Social {

const Events::EventHandlers& ClanAdView::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ClanAdView::ShowNewest>(Events::EventAttributeType::OnSetClanAd),
    };
    return handlers;
}

void ClanAdView::OnActive() {
    // Returns to the page last shown, or to page 0 the first time.
    _view->Refresh();
}

// The player's own goes first.
void ClanAdView::ShowNewest() {
    // An inactive page needs no request now, since OnActive fetches when it is next opened.
    if (Actived())
        _view->Load(0);
}

}
