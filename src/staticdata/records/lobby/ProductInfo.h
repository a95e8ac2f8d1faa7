#pragma once

#include "foundation/shared/Types.h"
#include "staticdata/locale/LocaleType.h"
#include "staticdata/tables/KeyData.h"

#include <string>
#include <vector>

namespace Common::StaticData::Shop {

struct PrerequisiteProduct {
    int Product = 0;
    int Count = 0; // how often it must have been bought
};

// What something costs in the shop and what it brings. Of the ids of other records 0 means none.
struct ProductInfo : IntegerKeyData {
    // Of several prices money counts first, then jewels, then gold.
    Types::PaymentType PaymentType() const;
    int PrimaryPrice() const;

    std::vector<PrerequisiteProduct> PrerequisiteProducts;
    int RewardId = 0;
    int CashPrice = 0;
    int GoldPrice = 0;
    int JewelPrice = 0;
    int PaybackJewelAmount = 0;
    int GoldAmount = 0;
    int JewelAmount = 0;
    int CubePiece = 0;
    int TimeElixir = 0;
    Types::CubeType CubeType = Types::CubeType::Unknown;
    int FixedCubeId = 0;
    Types::ConsumeGrade CubeGrade = Types::ConsumeGrade::Unknown;
    int CubeLevel = 0;
    int CubeCount = 0;
    int EtcId = 0;
    Types::BuyLimitType BuyLimitType = Types::BuyLimitType::Unknown;
    int BuyLimitCount = 0; // in each period of the limit
    LocaleType Name;
    LocaleType Description;
    std::string Image;
};

// A good that is neither money nor card, such as the membership.
struct EtcProductInfo : IntegerKeyData {
    Types::ShopEtcType Type = Types::ShopEtcType::Vip;
    std::vector<int> IntValues;
    std::vector<float> FloatValues;
    std::vector<std::string> StringValues;
    LocaleType Name;
    LocaleType Description;
};

// Cards for having bought a product so many times.
struct BuyCountRewardInfo : IntegerKeyData {
    int ProductId = 0;
    int BuyCount = 0;
    int CardId = 0;
    int CardCount = 0;
};

}
