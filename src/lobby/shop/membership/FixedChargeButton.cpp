/*
 * Drives the lobby button for members. Three player events and the turn of a minute all lead to
 * Refresh, which reads the membership afresh and sets the button, its two modes, the badge and the
 * countdown together. Refresh also notes when it ran, and FrameStep measures the next turn from
 * that time.
 */
#include "lobby/shop/membership/FixedChargeButton.h"

#include "engine/base/Clock.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/util/TimeUtility.h"
#include "lobby/shop/membership/FixedChargePopup.h"
#include "lobby/shop/membership/Membership.h"
#include "online/player/MyInfo.h"
#include "ui/Widgets.h"
#include "ui/badges/Badge.h"

DESCRIBE_COMPONENT(UI2::Lobby::Shop::FixedChargeButton, (),
                   (_nextVipTime, _fixedChargeButton, _fixedChargeOffMode, _fixedChargeOnMode, _badge),
                   (OpenPopup))

namespace UI2::Lobby::Shop {

using namespace Engine;

namespace {

int64_t MinuteOf(DateTime time) {
    return time.Ticks() / TimeSpan::TicksPerMinute;
}

}

const Events::EventHandlers& FixedChargeButton::GetEventHandlers() const {
    using Events::EventAttributeType;
    static const Events::EventHandlers handlers = {
        Events::Handler<&FixedChargeButton::Refresh>(EventAttributeType::OnInitPlayerInfo),
        Events::Handler<&FixedChargeButton::Refresh>(EventAttributeType::OnReceiveVipGift),
        Events::Handler<&FixedChargeButton::Refresh>(EventAttributeType::OnShopBuy),
    };
    return handlers;
}

void FixedChargeButton::Created() {
    WithEvents::Created();
    _badge->AddBadge(BadgeType::VipRewardButton);
}

void FixedChargeButton::FrameStep() {
    // Empty until an event has caused the first Refresh, so nothing is drawn before then. Minute
    // numbers are compared, not a span: after a refresh at 10:04:59 the next comes at 10:05:00, as
    // the label shows hours and minutes.
    if (_nowVipTime && MinuteOf(*_nowVipTime) != MinuteOf(Clock::UtcNow()))
        Refresh();
}

void FixedChargeButton::OpenPopup() {
    FixedChargePopup::Instance()->OnShow();
}

void FixedChargeButton::Refresh() {
    const DateTime now = Clock::UtcNow();
    _nowVipTime = now;
    const bool isWaiting = Membership::IsGiftWaiting();
    // On the last day DaysLeft is 0, so the button goes once that day's gift is taken.
    Show(_fixedChargeButton, isWaiting || Membership::DaysLeft() > 0);
    Show(_fixedChargeOnMode, isWaiting);
    Show(_fixedChargeOffMode, !isWaiting);
    _badge->OnActive(isWaiting);
    const DateTime nextGift =
        Foundation::LocalResetDaily::NextResetDaily(now, ::Lobby::MyInfo::Instance()->CountryTimeZone);
    SetLabel(_nextVipTime, (nextGift - now).Format("hh\\:mm"));
}

}
