/*
 * Declares a clan page that joins a board view to the tab's activation and to events, and leaves
 * the fetching to that view.
 */
#pragma once

#include "foundation/events/EventComponent.h"
#include "lobby/social/AbstractClanView.h"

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

    void ShowNewest();

    Engine::Ref<ClanAdBoardView> _view;
};

}
