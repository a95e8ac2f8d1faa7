/*
 * Carries the data of shop events: the goods on offer, prices for real money, purchases,
 * advertisements and the daily gift. Most structs wrap one shared response model, which the
 * constructor takes by value and moves in. A failed cash purchase has a struct of its own, with
 * the stage at which it failed and a text, instead of a response.
 */
#pragma once

#include "foundation/events/EventAttributeType.h"
#include "foundation/shared/Types.h"

#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace Lobby {
struct DailyFreeRewardModel;
struct RewardAdsModel;
struct RewardModel;
struct ShopBuyResponseModel;
struct ShopListItem;
struct ShopListResponseModel;
struct StatusAdsModel;
}

// The shop: its goods, purchases, advertisements and daily gift.
namespace Events {

struct OnShopInfoParam : EventParamType {
    OnShopInfoParam() = default;
    explicit OnShopInfoParam(std::shared_ptr<Lobby::ShopListResponseModel> result)
        : Result(std::move(result)) {}
    std::shared_ptr<Lobby::ShopListResponseModel> Result;
};

struct OnNewShopProductBadgeParam : EventParamType {
    std::vector<std::shared_ptr<Lobby::ShopListItem>> shopListItems;
};

struct OnClickShopTabButtonParam : EventParamType {
    Common::Types::ShopTabType tabType{};
};

struct OnShopCashInfoParam : EventParamType {
    OnShopCashInfoParam() = default;
    explicit OnShopCashInfoParam(std::map<int, std::string> idPriceList)
        : IdPriceList(std::move(idPriceList)) {}
    // Price texts by integer id, walked in ascending order of id. The prices are strings, so they
    // can be shown but not calculated with as they are.
    std::map<int, std::string> IdPriceList;
};

struct OnShopBuyParam : EventParamType {
    OnShopBuyParam() = default;
    explicit OnShopBuyParam(std::shared_ptr<Lobby::ShopBuyResponseModel> result)
        : Result(std::move(result)) {}
    std::shared_ptr<Lobby::ShopBuyResponseModel> Result;
};

struct OnShopCashBuyFailedParam : EventParamType {
    // Tells on which side of the purchase the failure fell, so that a receiver can treat the two
    // cases differently.
    enum class ResultType { BeforePurchase, AfterPurchase };

    OnShopCashBuyFailedParam() = default;
    OnShopCashBuyFailedParam(ResultType result, std::string errorText)
        : Result(result), ErrorText(std::move(errorText)) {}
    // Value-initialised to the first enumerator, so a default-built failure reads as
    // BeforePurchase.
    ResultType Result{};
    std::string ErrorText;
};

struct OnStatusAdsParam : EventParamType {
    OnStatusAdsParam() = default;
    explicit OnStatusAdsParam(std::shared_ptr<Lobby::StatusAdsModel> result) : Result(std::move(result)) {}
    std::shared_ptr<Lobby::StatusAdsModel> Result;
};

struct OnRewardAdsParam : EventParamType {
    OnRewardAdsParam() = default;
    explicit OnRewardAdsParam(std::shared_ptr<Lobby::RewardAdsModel> result) : Result(std::move(result)) {}
    std::shared_ptr<Lobby::RewardAdsModel> Result;
};

struct OnUpdateDailyFreeRewardInfoParam : EventParamType {
    OnUpdateDailyFreeRewardInfoParam() = default;
    explicit OnUpdateDailyFreeRewardInfoParam(std::shared_ptr<Lobby::DailyFreeRewardModel> model)
        : Model(std::move(model)) {}
    // The state of the daily gift. The event for receiving the gift carries a RewardModel instead,
    // so the two cannot be exchanged.
    std::shared_ptr<Lobby::DailyFreeRewardModel> Model;
};

struct OnReceiveDailyFreeRewardInfoParam : EventParamType {
    OnReceiveDailyFreeRewardInfoParam() = default;
    explicit OnReceiveDailyFreeRewardInfoParam(std::shared_ptr<Lobby::RewardModel> model)
        : Model(std::move(model)) {}
    std::shared_ptr<Lobby::RewardModel> Model;
};

}
