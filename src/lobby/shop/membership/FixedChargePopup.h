/*
 * Declares the single popup through which a member sees and takes the day's gift.
 */
#pragma once

#include "engine/base/DateTime.h"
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

    // Fills the list of goods; the later refreshes leave that list alone.
    void OnShow();

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void FrameStep() override;

private:
    DESCRIBED_FIELDS(FixedChargePopup)

    void OnOk();
    void Refresh();

    Engine::Ref<Engine::Button> _okButton;
    Engine::Ref<Engine::Picture> _okButtonBG;
    Engine::Ref<Engine::Text> _leftDays;
    Engine::Ref<RewardList> _rewardList;

    // Handed to EnterNewSecond in each frame step, which decides from it whether to refresh.
    Engine::DateTime _nowTime;
};

}
