/*
 * Reduces the service's list to the offers that are open now and publishes the result. UpdateUI
 * sends each item through IsShown, which drops unknown products and leaves the rest to the season
 * rule, to the DisplayManager or to neither. Filtering is not a pure question: it writes times
 * into the shared items and can store new starts in the settings. The season functions read the
 * tier league's static data.
 */
#include "online/requests/shop/ListManager.h"

#include "engine/base/Clock.h"
#include "foundation/core/Debug.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/ShopEvents.h"
#include "online/platform/BillingManager.h"
#include "online/player/LobbyModel.h"
#include "online/player/MyInfo.h"
#include "online/service/models/ShopModels.h"
#include "staticdata/records/lobby/ProductInfo.h"
#include "staticdata/records/lobby/TierLeagueInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace AchieveShop {

using Common::StaticInfo::StaticInfoManager;
using Engine::DateTime;
using Engine::TimeSpan;

namespace {

// Read from the static tables at each call, so these must be loaded before anything here asks for
// a season.
Common::StaticData::Ranking::TierLeagueInfoData League() {
    return StaticInfoManager::Instance().GetTierLeagueInfo()->LeagueInfo;
}

}

void ListManager::UpdateUI(const std::shared_ptr<Lobby::ShopListResponseModel>& reply) {
    // The filtered list replaces the raw one before the reply is stored and announced, so
    // listeners find the same reduced list in the event and in MyInfo. The reply's list must not
    // be null.
    reply->List = std::make_shared<Items>(GetValidProductList(*reply->List));
    Lobby::MyInfo::Instance()->ShopInfo = reply;
    Events::Send(Events::EventAttributeType::OnShopInfo, Events::OnShopInfoParam(reply));
    Billing::BillingManager::Instance()->InitializeProductList();
}

ListManager::Items ListManager::GetValidProductList(const Items& list) {
    Items shown;
    for (const auto& item : list)
        if (item == nullptr)
            Debug::Log("ShopListItem Doesn't Exist");
        else if (IsShown(*item))
            shown.push_back(item);
    return shown;
}

bool ListManager::IsShown(Lobby::ShopListItem& item) {
    const auto& products = StaticInfoManager::Instance().ShopProductInfos();
    if (!products.Exist(item.ProductId)) {
        Debug::LogFormat("ProductInfo Doesn't Exist {}", item.ProductId);
        return false;
    }
    const DateTime now = Engine::Clock::UtcNow();
    // Products limited by season take their own path even with a DisplayTime of 0, because a new
    // season has to start them again.
    if (products[item.ProductId]->BuyLimitType == Common::Types::BuyLimitType::TierLeagueSeason)
        return IsShownInThisSeason(item, now);
    // An offer with a DisplayTime of 0 has no window: it is shown with its times untouched, and no
    // start is stored for it.
    return item.DisplayTime == 0 || _displays.IsDisplay(item, now);
}

bool ListManager::IsShownInThisSeason(Lobby::ShopListItem& item, DateTime now) {
    DateTime start = _displays.Get(item.ProductId, now);
    // The minimum stands for no usable start and is tested first, so no season is worked out for
    // it.
    if (start == DateTime::Minimum || CalculateSeason(start) != CalculateSeason(now)) {
        // Set is called directly, not through IsDisplay, so a new season opens the offer even when
        // its ResetTime has not passed.
        _displays.Set(item.ProductId, now);
        item.StartTime = start = now;
    } else if (item.DisplayTime != 0 && !_displays.IsDisplay(item, now)) {
        return false;
    }
    item.EndTime = GetCurrentLeagueEndTime();
    if (item.DisplayTime != 0)
        item.EndTime = std::min(item.EndTime, start + TimeSpan::FromMinutes(item.DisplayTime));
    return true;
}

int ListManager::CalculateSeason(DateTime time) {
    return League().GetSeason(time);
}

DateTime ListManager::GetCurrentLeagueEndTime() {
    return Lobby::LobbyModel::EndOfTierLeagueSeason();
}

bool ListManager::IsChangeSeason(DateTime eloUpdate, DateTime now) {
    // An update from before the league began is not a change of season, whatever season number its
    // time would give.
    return eloUpdate >= League().StartTime && CalculateSeason(eloUpdate) != CalculateSeason(now);
}

}
