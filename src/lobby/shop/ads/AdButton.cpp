/*
 * Shows the button while a reward is ready and starts an advertisement when it is pressed. Status
 * and reward answers carry the time of the last reward; TakeRefillState turns it into a count and
 * a refill time, and OnCheckShow decides from these whether the button is seen. That check is
 * repeated when the menu changes, not on a timer. Watch puts up _adWait, which the reward and
 * close events take down.
 */
#include "lobby/shop/ads/AdButton.h"

#include "engine/base/Clock.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/lobby/ShopEvents.h"
#include "lobby/shop/ads/RewardAdManager.h"
#include "online/player/MyInfo.h"
#include "online/service/models/ShopModels.h"
#include "staticdata/records/lobby/AdsRewardInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"
#include "ui/popups/PlainMessage.h"

DESCRIBE_COMPONENT(UI2::Lobby::AdButton, (), (_jewelField, _adWait, _stack), (Watch))

namespace UI2::Lobby {

using ::Lobby::LobbyErrors;

namespace {

auto Reward() {
    return ::Common::StaticInfo::StaticInfoManager::Instance()
        .AdsRewardInfos()[::Common::StaticData::AdsRewardInfo::OnlyId];
}

}

const Events::EventHandlers& AdButton::GetEventHandlers() const {
    using Events::EventAttributeType;
    static const Events::EventHandlers handlers = {
        Events::Handler<&AdButton::OnInitPlayerInfo>(EventAttributeType::OnInitPlayerInfo),
        Events::Handler<&AdButton::OnStatusAds>(EventAttributeType::OnStatusAds),
        Events::Handler<&AdButton::OnRewardAds>(EventAttributeType::OnRewardAds),
        Events::Handler<&AdButton::OnCloseAds>(EventAttributeType::OnCloseAds),
        Events::Handler<&AdButton::OnCheckShow>(EventAttributeType::OnChangeMenu),
    };
    return handlers;
}

void AdButton::Created() {
    WithEvents::Created();
    // Hidden until a status arrives: the starting count of 0 and refill time of Maximum would also
    // keep OnCheckShow from revealing it.
    Owner().SetShown(false);
}

void AdButton::Watch() {
    // The waiting sign doubles as a guard against a second press. ShowAds returns false when there
    // is no advertisement, and then no sign goes up that nothing would remove.
    if (!_adWait->IsShown() && Ads::RewardAdManager::Instance()->ShowAds())
        _adWait->SetShown(true);
}

void AdButton::OnInitPlayerInfo() {
    SetLabel(_jewelField, "+ " + std::to_string(Reward()->Jewel));
}

void AdButton::OnStatusAds(const Events::OnStatusAdsParam& status) {
    if (status.Result->ErrorCode == LobbyErrors::Success)
        TakeRefillState(status.Result->LastReceive);
    else
        Owner().SetShown(false);
}

void AdButton::OnRewardAds(const Events::OnRewardAdsParam& reward) {
    _adWait->SetShown(false);
    if (reward.Result->ErrorCode == LobbyErrors::Success)
        return TakeRefillState(reward.Result->LastReceive);
    OpenPlainMessage(Translate("UI.LobbyErrors.Window.Ads.TimeOut"));
}

void AdButton::OnCloseAds() {
    _adWait->SetShown(false);
}

void AdButton::TakeRefillState(Engine::DateTime lastReceive) {
    // With a last reward at 12:00 and an interval of 3600 seconds, the refill is due at 13:00.
    _resetTime = lastReceive + Engine::TimeSpan::FromSeconds(Reward()->RefillInterval);
    _count = ::Lobby::AdsHelper::CalculateRewardableCount(lastReceive);
    OnCheckShow();
}

void AdButton::OnCheckShow() {
    // Once the refill is due, one reward is granted locally without a new status. The maximum
    // keeps a stored 2 from dropping to 1.
    if (Engine::Clock::UtcNow() >= _resetTime)
        _count = std::max(_count, 1);
    Owner().SetShown(_count > 0 && ::Lobby::MyInfo::Instance()->MysticOrbLevel() >= 1);
    Show(_stack, _count == 2);
}

}
