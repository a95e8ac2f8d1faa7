/*
 * Fills and runs the popup for the daily gift. OnShow lists the goods from the static tables and
 * then calls Refresh, which also runs on the gift event and from FrameStep to keep the days and
 * the button current. OnOk just sends the request; the button turns grey through the event that
 * follows the gift.
 */
#include "lobby/shop/membership/FixedChargePopup.h"

#include "collection/rewards/RewardList.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/util/TimeUtility.h"
#include "lobby/shop/membership/Membership.h"
#include "online/requests/AbstractLobbyHandler.h"
#include "online/requests/families/ShopRequests.h"
#include "staticdata/records/lobby/VipInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"
#include "ui/buttons/UIButton.h"

DESCRIBE_COMPONENT(UI2::Lobby::Shop::FixedChargePopup, (UI2::ClosablePopup),
                   (_okButton, _okButtonBG, _leftDays, _rewardList), (OnOk))

namespace UI2::Lobby::Shop {

const Events::EventHandlers& FixedChargePopup::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&FixedChargePopup::Refresh>(Events::EventAttributeType::OnReceiveVipGift),
    };
    return handlers;
}

void FixedChargePopup::OnShow() {
    const auto gift = ::Common::StaticInfo::StaticInfoManager::Instance().GetVipInfo()->Vip;
    // There is one popup for every showing, so the last showing's goods are cleared before the
    // list is filled again.
    _rewardList->RecycleAll();
    _rewardList->OnSetData(gift.GiftGold, gift.GiftJewel, 0, gift.GiftCubePiece, gift.GiftTimeElixir);
    Refresh();
}

// A new day brings a new gift, or ends the membership.
void FixedChargePopup::FrameStep() {
    if (Foundation::DateTimeHelper::EnterNewSecond(_nowTime))
        Refresh();
}

void FixedChargePopup::OnOk() {
    ::Lobby::AbstractLobbyHandler::Instance()->Shop().ReceiveVipGift();
}

void FixedChargePopup::Refresh() {
    // DaysLeft is negative once the membership is over, and -1 without player info; both are shown
    // as 0.
    SetLabel(_leftDays, Translate("UI.Lobby.DailyGive.RemainDay", std::max(Membership::DaysLeft(), 0)));
    const bool isWaiting = Membership::IsGiftWaiting();
    _okButton->SetInteractable(isWaiting);
    Tint(_okButtonBG,
         UIButton::GetUIButtonColor(isWaiting ? UIButton::ColorType::Blue : UIButton::ColorType::Gray));
}

}
