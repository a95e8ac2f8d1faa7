#pragma once

#include "foundation/events/EventComponent.h"
#include "lobby/social/AbstractClanView.h"

namespace Events {
struct OnSetClanAdParam;
}

namespace Social {

class ClanAdBoardView;

// The page of the advertisements.
class ClanAdView final : public Events::WithEvents<AbstractClanView> {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void OnActive() override;

private:
    DESCRIBED_FIELDS(ClanAdView)

    void OnSetClanAd(const Events::OnSetClanAdParam& published);

    Engine::Ref<ClanAdBoardView> _view;
};

}
