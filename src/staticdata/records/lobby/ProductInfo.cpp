/*
 * Describes the shop records to reflection and settles which price of a product counts.
 * PaymentType and PrimaryPrice test the prices in the same order, so that the currency fits the
 * amount; a change to the order in one must be made in the other.
 */
#include "staticdata/records/lobby/ProductInfo.h"

#include "engine/reflect/Describe.h"

#include <algorithm>

using namespace Common::StaticData::Shop;

DESCRIBE_RECORD(PrerequisiteProduct, (), (Product, Count))
DESCRIBE_RECORD(ProductInfo, (Common::StaticData::IntegerKeyData),
                (PrerequisiteProducts, RewardId, CashPrice, GoldPrice, JewelPrice, PaybackJewelAmount,
                 GoldAmount, JewelAmount, CubePiece, TimeElixir, CubeType, FixedCubeId, CubeGrade, CubeLevel,
                 CubeCount, EtcId, BuyLimitType, BuyLimitCount, Name, Description, Image))
DESCRIBE_RECORD(EtcProductInfo, (Common::StaticData::IntegerKeyData),
                (Type, IntValues, FloatValues, StringValues, Name, Description))
DESCRIBE_RECORD(BuyCountRewardInfo, (Common::StaticData::IntegerKeyData),
                (ProductId, BuyCount, CardId, CardCount))

namespace Common::StaticData::Shop {

Types::PaymentType ProductInfo::PaymentType() const {
    using enum Types::PaymentType;
    // A price counts only above 0: with cash 0, jewels 50 and gold 900 this gives Jewel. With none
    // above 0 it gives Unknown.
    return CashPrice > 0 ? Cash : JewelPrice > 0 ? Jewel : GoldPrice > 0 ? Gold : Unknown;
}

int ProductInfo::PrimaryPrice() const {
    // The same product gives 50 here. The max turns a negative gold price into 0, so the result is
    // never below 0.
    return CashPrice > 0 ? CashPrice : JewelPrice > 0 ? JewelPrice : std::max(GoldPrice, 0);
}

}
