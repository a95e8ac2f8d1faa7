/*
 * Declares the component between the events and the banner. It keeps a reference to the banner but
 * no advertisements, so what is shown stays with the banner until the next reply.
 */
#pragma once

#include "foundation/events/EventComponent.h"

namespace Events {
struct OnChangeMenuParam;
struct OnGetClanAdBannersParam;
}

namespace Social {

class ClanAdBannerView;

// Feeds the banner, anew whenever the player comes to the Social tab.
class ClanAdManager final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(ClanAdManager)

    void OnChangeMenu(const Events::OnChangeMenuParam& change);
    void OnGetClanAdBanners(const Events::OnGetClanAdBannersParam& reply);
    // Receives the id of the element that was clicked.
    void OpenDetail(int64_t oidAd);

    Engine::Ref<ClanAdBannerView> _clanAdBanner;
};

}
