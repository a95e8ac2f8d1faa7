/*
 * Works out the membership's state from the player's info at each call and keeps nothing itself.
 */
#include "lobby/shop/membership/Membership.h"

#include "engine/base/Clock.h"
#include "online/player/MyInfo.h"
#include "online/service/models/AccountModels.h"

namespace UI2::Lobby::Shop {

using ::Lobby::MyInfo;

int Membership::DaysLeft() {
    const auto info = MyInfo::Instance()->DynamicInfo;
    // Dates alone count: an expiry at 01:00 tomorrow gives 1, even at 23:00 today.
    return info != nullptr ? (info->vipExpire.Date() - Engine::Clock::UtcNow().Date()).Days() : -1;
}

bool Membership::IsGiftWaiting() {
    const MyInfo& me = *MyInfo::Instance();
    const auto& today = me.DailyRewardInfo;
    // A missing reward record counts as a gift not yet taken.
    return DaysLeft() >= 0 &&
           (today == nullptr || !today->paidVip || today->IsResetDaily(me.CountryTimeZone));
}

}
