#include "lobby/social/board/ClanAdView.h"

#include "engine/reflect/Describe.h"
#include "foundation/events/LobbyEvents.h"
#include "lobby/social/board/ClanAdBoardView.h"

DESCRIBE_COMPONENT(Social::ClanAdView, (Social::AbstractClanView), (_view), ())

namespace Social {

const Events::EventHandlers& ClanAdView::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ClanAdView::OnSetClanAd>(Events::EventAttributeType::OnSetClanAd),
    };
    return handlers;
}

void ClanAdView::OnActive() {
    _view->Refresh();
}

void ClanAdView::OnSetClanAd(const Events::OnSetClanAdParam& published) {
    if (published.ClanAd)
        _view->AddNewClanAd(*published.ClanAd);
}

}
