#pragma once

#include "foundation/events/EventComponent.h"
#include "lobby/shop/ShopTypes.h"
#include "ui/popups/SinglePopup.h"

namespace UI2 {
class RewardList;
}

namespace UI2::Lobby::Shop {

// A member's daily gift, and the days that their membership has left.
class FixedChargePopup final : public Events::WithEvents<SinglePopup<FixedChargePopup>> {
public:
    static constexpr auto AssetPath = "ui2/common:FixedChargePopup";

    void OnShow();

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(FixedChargePopup)

    void OnOk();
    void RefreshOkButton();

    Engine::Ref<Engine::Button> _okButton;
    Engine::Ref<Engine::Picture> _okButtonBG;
    Engine::Ref<Engine::Text> _leftDays;
    Engine::Ref<RewardList> _rewardList;
};

}
