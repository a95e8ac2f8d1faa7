/*
 * Ties the banner to the service by events: entering the Social menu requests the banners, and
 * their arrival is another event that passes them to the view. A click takes a path of its own and
 * asks for the advertisement's detail before the popup opens.
 */
#include "lobby/social/board/ClanAdManager.h"

#include "engine/reflect/Describe.h"
#include "foundation/events/lobby/ClanEvents.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "lobby/social/board/ClanAdBannerView.h"
#include "lobby/social/board/ClanAdDetailPopup.h"
#include "online/requests/clan/ClanAdAPI.h"
#include "online/requests/clan/ClanHandler.h"

DESCRIBE_COMPONENT(Social::ClanAdManager, (), (_clanAdBanner), ())

namespace Social {

using Events::EventAttributeType;

const Events::EventHandlers& ClanAdManager::GetEventHandlers() const {
    // Static, so the table is built once and shared by every instance.
    static const Events::EventHandlers handlers = {
        Events::Handler<&ClanAdManager::OnChangeMenu>(EventAttributeType::OnChangeMenu),
        Events::Handler<&ClanAdManager::OnGetClanAdBanners>(EventAttributeType::OnGetClanAdBanners),
    };
    return handlers;
}

void ClanAdManager::Created() {
    WithEvents::Created();
    // The banner hands this to each element in its pool, so it is set once and not with every new
    // list.
    _clanAdBanner->SetOnClick({this, &ClanAdManager::OpenDetail});
}

void ClanAdManager::OnChangeMenu(const Events::OnChangeMenuParam& change) {
    if (const auto handler = ClanHandler::Instance();
        handler && change.SceneName == UI2::Lobby::SceneName::Social)
        handler->Ads().GetBanners(nullptr);
}

void ClanAdManager::OnGetClanAdBanners(const Events::OnGetClanAdBannersParam& reply) {
    std::vector<ClanAdElement::Data> advertisements;
    // The fields are copied because the banner's rotation outlasts this event and needs data of
    // its own.
    for (const auto& banner : reply.Banners)
        advertisements.push_back({.OidAd = banner->OidAd,
                                  .Location = banner->Location,
                                  .Name = banner->Name,
                                  .Title = banner->Title,
                                  .CreatedAt = banner->CreatedAt});
    // An empty list is passed on as well; the banner then turns to its system elements.
    _clanAdBanner->SetData(std::move(advertisements));
}

// What the banner shows may have been deleted since: then nothing opens.
void ClanAdManager::OpenDetail(int64_t oidAd) {
    const auto onReply = [oidAd](const Lobby::GetDetailResponseModel& reply) {
        // This first reply only tells whether the advertisement is still there. Show asks for the
        // detail again and fills the popup from the second reply.
        if (IsAnswered(reply))
            ClanAdDetailPopup::Show(oidAd);
    };
    ClanHandler::Instance()->Ads().GetDetail(oidAd, {this, onReply});
}

}
