/*
 * These tests check how shop products choose their payment, how tips are drawn at random and how a
 * support account is found by language. Products and tips are filled in by hand, and the portal is
 * read from JSON. Each lookup is also tried with nothing to find: no price, no tips or no default
 * account.
 */
#include "engine/base/Errors.h"
#include "foundation/shared/JsonText.h"
#include "staticdata/records/lobby/OneLineTipInfo.h"
#include "staticdata/records/lobby/ProductInfo.h"
#include "staticdata/records/lobby/SupportPortalInfo.h"
#include "tests/support/ClientTest.h"

#include <set>

namespace Common::StaticData {
namespace {

TEST(ProductInfoTest, MoneyCountsBeforeJewelsAndJewelsBeforeGold) {
    using enum Types::PaymentType;
    struct Case {
        int Cash, Jewel, Gold;
        Types::PaymentType Payment;
        int Price;
    };
    // A price counts only above zero, so -1 and 0 both pass the choice on to the next currency.
    // With no price left the payment is Unknown and the price 0.
    for (const Case& c : {Case{1200, 50, 100, Cash, 1200},
                          {0, 50, 100, Jewel, 50},
                          {-1, 0, 100, Gold, 100},
                          {0, -1, -5, Unknown, 0}}) {
        Shop::ProductInfo product;
        product.CashPrice = c.Cash;
        product.JewelPrice = c.Jewel;
        product.GoldPrice = c.Gold;
        EXPECT_EQ(product.PaymentType(), c.Payment);
        EXPECT_EQ(product.PrimaryPrice(), c.Price);
    }
}

TEST(OneLineTipInfoTest, EveryTipGetsItsTurn) {
    OneLineTipInfo tips;
    EXPECT_THROW(tips.GetRandomKey(), Engine::IndexError);
    tips.TipInfoLocaleKeys = {"a", "b", "c"};
    std::set<std::string> seen;
    // If draws are even, the chance that 200 of them miss one of three tips is far below one in a
    // billion, so the test is stable without a fixed seed.
    for (int i = 0; i < 200; ++i)
        seen.insert(tips.GetRandomKey());
    EXPECT_EQ(seen.size(), 3u);
}

TEST(SupportPortalInfoTest, ALanguageWithoutAnAccountTakesTheDefault) {
    auto portal = Utility::FromJson<MetaSystem::SupportPortalInfo>(R"({"Items": [
        {"Language": "English", "Id": 2, "AccessKey": "door", "SecretKey": "sesame"}, {"Language": "Default", "Id": 1}]})");
    // Languages are matched by exact case, so "english" falls back to the Default entry with Id 1.
    EXPECT_EQ(portal.GetSupportPortalData("english")->Id, 1);
    EXPECT_EQ(portal.GetSupportPortalData("English")->SecretKey, "sesame");
    // This removes the Default entry, which is last in the list, so an unlisted language has
    // nothing to fall back on.
    portal.Items.pop_back();
    EXPECT_EQ(portal.GetSupportPortalData("Korean"), nullptr);
}

}
}
