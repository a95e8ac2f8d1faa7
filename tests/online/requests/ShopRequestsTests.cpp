#include "online/platform/BillingManager.h"
#include "online/platform/standins/PracticeStore.h"
#include "online/requests/families/DeckRequests.h"
#include "online/requests/families/ShopRequests.h"
#include "online/requests/shop/Helper.h"
#include "staticdata/records/lobby/ProductInfo.h"
#include "tests/online/requests/RequestTest.h"
#include "tests/support/StepUntil.h"
#include "ui/loading/Cover.h"

using AchieveShop::ListManager;
using Common::Types::BuyLimitType;
using Common::Types::PaymentType;
using Engine::DateTime;

namespace {

class ShopRequestsTest : public RequestTest {
protected:
    ShopRequestsTest() {
        LogIn(Profile::Veteran);
        dynamic_cast<Billing::PracticeStore&>(*Billing::BillingManager::Instance()->Store).Answer =
            PracticeQuestion::Answer::Yes;
        Lobby::Openers::Instance().Rewards.Open = [this](auto&, auto& cards, bool) { shownCards = cards; };
    }

    static Lobby::ShopRequests& Shop() { return Handler().Shop(); }

    // The service takes it, but answers neither now nor later.
    void LoseTheReceipt() {
        Service().Fail(Path::ShopCashBuy, {.Held = 1e7}, Practice::LobbyService::Always);
        Shop().ShopCashBuy(412);
        PassSeconds(25);
    }
    void AwaitTheNextTry() {
        const size_t before = CountOf(Path::ShopCashBuy);
        for (int seconds = 0; seconds < 60 && CountOf(Path::ShopCashBuy) == before; ++seconds)
            PassSeconds(1);
    }

    Lobby::Belongings::CardList shownCards;
};

TEST_F(ShopRequestsTest, TheCardOfTheDayIsBoughtOnceADay) {
    HeardEvents<Event::OnShopBuy, Event::OnShopCashBuyFailed, Event::OnShopInfo> heard;
    const int offered = Me().ShopInfo->DailyCycleRewards.at(201).at(0).CardId;
    Shop().ShopBuy(201, PaymentType::Gold);
    Shop().ShopBuy(202, PaymentType::Gold); // dropped
    Wait(1.1);
    Shop().ShopBuy(201, PaymentType::Gold);
    AwaitAnswers();
    EXPECT_THAT(heard.Take(), ElementsAre(Event::OnShopBuy, Event::OnShopInfo, Event::OnShopCashBuyFailed));
    EXPECT_EQ(shownCards.at(0)->Id, offered);

    Later(TimeSpan::FromHours(12.1));
    Wait(2);
    Shop().ShopBuy(201, PaymentType::Gold);
    AwaitAnswers();
    EXPECT_THAT(heard.Take(), ElementsAre(Event::OnShopInfo, Event::OnShopBuy));
    ExpectAgreement();
}

TEST_F(ShopRequestsTest, WhoBuysTheCardOfTheDayGetsTheOneOnShowThoughTheNewListWasMissedAtFirst) {
    for (const auto& [hours, reply] :
         {std::pair(12.1, R"({"ErrorCode":5})"), {24.0, R"({"List":null})"}}) { // until after midnight
        Answer(Path::ShopList, reply);
        Later(TimeSpan::FromHours(hours));
        Wait(13);
        const int offered = Me().ShopInfo->DailyCycleRewards.at(201).at(0).CardId;
        Shop().ShopBuy(201, PaymentType::Gold);
        Wait(1.1); // it fetches the list too
        EXPECT_EQ(shownCards.at(0)->Id, offered) << reply;
    }
}

TEST_F(ShopRequestsTest, AChoiceThatWasNotMadeIsOfferedAgainAtTheNextEntry) {
    std::vector<int> choices;
    Lobby::Openers::Instance().CardSelect.Open = [&](int id) { choices.push_back(id); };
    Shop().ShopBuy(103, PaymentType::Jewel);
    AwaitAnswers();
    LogIn();
    EXPECT_THAT(choices, ElementsAre(1, 1));

    Answer(Path::ReceiveProductReward, R"({"ErrorCode":31,"RewardId":1,"Pellixes":[{"Id":919,"Count":3}]})");
    Shop().RequestReceiveProductReward({1, {}});
    AwaitAnswers();
    EXPECT_THAT(shownCards, IsEmpty());
    Shop().RequestReceiveProductReward({1, {927}});
    AwaitAnswers();
    EXPECT_THAT(Me().RemainUnreward, IsEmpty());
    ExpectAgreement();
}

TEST_F(ShopRequestsTest, AReceiptPaysOnceWhateverBecomesOfItsAnswer) {
    const int jewels = Me().NumericPlayerInfo()->Jewel;
    Refuse(Path::ShopCashBuy);
    Wait(1); // the store is slow
    Shop().ShopCashBuy(301);
    Wait(1);
    EXPECT_EQ(Record().Wallet.Jewel, jewels);

    RestartBoth();
    Service().Fail(Path::ShopCashBuy, {.IsUnanswered = true});
    LogIn();
    Wait(3);
    EXPECT_EQ(CountOf(Path::ShopCashBuy), 2u);
    EXPECT_EQ(Me().NumericPlayerInfo()->Jewel, jewels + 300);

    Shop().ReceiveVipGift();
    AwaitAnswers();
    EXPECT_TRUE(Me().DailyRewardInfo->paidVip);
    RestartBoth();
    LogIn();
    Wait(1);
    EXPECT_EQ(CountOf(Path::ShopCashBuy), 0u);
}

TEST_F(ShopRequestsTest, AReceiptWithoutAnAnswerGoesOutAgainAtTheNextEntry) {
    const int jewels = Me().NumericPlayerInfo()->Jewel;
    const std::pair<Practice::Fault, int> cases[] = {
        {{.Status = 500}, 0}, {{.Body = "<html>"}, 450}, {{.Code = LobbyErrors::DbError}, 0}};
    Wait(1);
    for (const auto& [fault, paidAlready] : cases) {
        Service().Fail(Path::ShopCashBuy, fault);
        Shop().ShopCashBuy(412); // the store takes no order before the last is confirmed
        Wait(0.7);
        EXPECT_EQ(Record().Wallet.Jewel, Me().NumericPlayerInfo()->Jewel + paidAlready);
        LogIn();
        Wait(2);
    }
    EXPECT_EQ(Me().NumericPlayerInfo()->Jewel, jewels + 900 + 450 * 2); // the first counts double
    ExpectAgreement();
}

TEST_F(ShopRequestsTest, AReceiptThatIsNeverAnsweredKeepsNobodyFromGoingOn) {
    HeardEvents<Event::OnShopBuy, Event::OnShopCashBuyFailed> heard;
    Wait(1);
    Service().Fail(Path::ShopCashBuy, {.Held = 60}, Practice::LobbyService::Always);
    Shop().ShopCashBuy(412);
    Wait(1);
    EXPECT_FALSE(UI2::IsScreenCovered());
    Shop().ShopBuy(107, PaymentType::Gold);
    Wait(11);
    EXPECT_THAT(heard.Take(), ElementsAre(Event::OnShopCashBuyFailed, Event::OnShopBuy));
    EXPECT_FALSE(UI2::IsScreenCovered());
}

TEST_F(ShopRequestsTest, AReceiptWithoutAnAnswerIsHonouredInTheSameVisit) {
    HeardEvents<Event::OnShopBuy, Event::OnShopCashBuyFailed> heard;
    const int jewels = Me().NumericPlayerInfo()->Jewel;
    Wait(1);
    LoseTheReceipt();
    EXPECT_THAT(heard.Take(), ElementsAre(Event::OnShopCashBuyFailed));

    Service().StopFailing();
    Service().Fail(Path::ShopCashBuy, {.Held = 2}); // its answer tells of the jewels that are spent meanwhile
    AwaitTheNextTry();
    Shop().ShopBuy(421, PaymentType::Jewel);
    Wait(4);
    EXPECT_THAT(heard.Take(), ElementsAre(Event::OnShopBuy, Event::OnShopBuy));
    EXPECT_EQ(Me().NumericPlayerInfo()->Jewel, jewels + 900 - 50);
}

TEST_F(ShopRequestsTest, AReceiptThatComesLaterHoldsNothingUp) {
    StayApart(); // it is never answered
    Wait(1);
    LoseTheReceipt();
    AwaitTheNextTry();
    HeardEvents<Event::OnShopBuy, Event::OnShopCashBuyFailed> heard;
    Shop().ShopBuy(421, PaymentType::Jewel);
    Wait(1);
    EXPECT_THAT(heard.Take(), ElementsAre(Event::OnShopBuy));

    PassSeconds(36);
    Service().Fail(Path::UpdateDeck, {.Held = 1e7}, Practice::LobbyService::Always);
    Handler().Decks().UpdateDeck(1, 2, 935, false);
    PassSeconds(15); // now the receipt waits for that
    EXPECT_FALSE(UI2::IsScreenCovered());
    EXPECT_THAT(heard.Take(), IsEmpty());
}

TEST_F(ShopRequestsTest, TwoReceiptsThatComeLaterTogetherAreBothInTheWallet) {
    const int jewels = Me().NumericPlayerInfo()->Jewel;
    Wait(1);
    Service().Fail(Path::ShopCashBuy, {.Status = 503}, 12);
    Shop().ShopCashBuy(412);
    Shop().ShopCashBuy(411);
    PassSeconds(34);
    ASSERT_EQ(CountOf(Path::ShopCashBuy), 12u);
    Service().Fail(Path::UpdateDeck, {.Held = 9.5}); // until both are due
    Handler().Decks().UpdateDeck(1, 2, 935, false);
    Service().Fail(Path::ShopCashBuy, {.Held = 0.4}); // the first is answered last
    PassSeconds(15);
    EXPECT_EQ(Me().NumericPlayerInfo()->Jewel, jewels + 900 + 160);
}

TEST_F(ShopRequestsTest, AReceiptThatIsRefusedWhenItComesLaterIsNoNewsAndWaitsForTheNextEntry) {
    HeardEvents<Event::OnShopBuy, Event::OnShopCashBuyFailed> heard;
    Wait(1);
    Service().Fail(Path::ShopCashBuy, {.Status = 503}, 6);
    Refuse(Path::ShopCashBuy);
    Shop().ShopCashBuy(412);
    PassSeconds(45);
    EXPECT_EQ(CountOf(Path::ShopCashBuy), 7u);
    EXPECT_THAT(heard.Take(), ElementsAre(Event::OnShopCashBuyFailed));
    LogIn();
    PassSeconds(2);
    EXPECT_THAT(heard.Take(), ElementsAre(Event::OnShopBuy));
}

TEST_F(ShopRequestsTest, WhatIsPaidForWhileTheServiceHasNoListIsDeliveredSoon) {
    Wait(1);
    for (const char* reply : {R"({"ErrorCode":5})", R"({"List":null})"}) {
        Answer(Path::ShopList, reply);
        LogIn();
        const int jewels = Me().NumericPlayerInfo()->Jewel;
        Shop().ShopCashBuy(412);
        Wait(13);
        EXPECT_GT(Me().NumericPlayerInfo()->Jewel, jewels) << reply;
    }

    const int jewels = Me().NumericPlayerInfo()->Jewel;
    Refuse(Path::ShopCashBuy);
    Shop().ShopCashBuy(412);
    Wait(1);
    RestartBoth(); // the store tells of the purchase once it is started, which takes a list
    Answer(Path::ShopList, R"({"List":null})");
    LogIn();
    Wait(13);
    EXPECT_GT(Me().NumericPlayerInfo()->Jewel, jewels);
    ExpectAgreement();
}

TEST_F(ShopRequestsTest, APackWhoseAnswerComesLateOrNeverIsOpenedOnce) {
    const std::pair<const char*, std::function<void()>> ways[] = {
        {"another purchase fetches the list meanwhile", [] { Shop().ShopList(); }},
        {"the lobby is entered anew, which opens nothing by itself",
         [this] {
             Service().Fail(Path::ShopBuy, {.IsUnanswered = true});
             Shop().ShopBuy(107, PaymentType::Gold);
             StepUntil([this] { return MustEnterAnew(); });
             LogIn();
         }},
        {"the lobby is entered", [this] { LogIn(); }},
    };
    Wait(1);
    int bought = 0;
    for (const auto& [way, goOn] : ways) {
        Service().Fail(Path::ShopCashBuy, {.Delay = 2});
        Shop().ShopCashBuy(101);
        ++bought;
        StepUntil([&] { return Record().TimesBought[101] == bought; });
        goOn();
        Wait(2);
        EXPECT_EQ(CountOf(Path::OpenCube), size_t(bought)) << way;
        EXPECT_THAT(Record().Cubes, IsEmpty()) << way;
    }
}

TEST_F(ShopRequestsTest, AReceiptPaysOnlyOneOfTwoAccountsOnThePhone) {
    const int jewels = Me().NumericPlayerInfo()->Jewel;
    Wait(1);
    Answer(Path::ShopCashBuy, "<html>");
    Shop().ShopCashBuy(412);
    Wait(0.7);
    EXPECT_EQ(Record().Wallet.Jewel, jewels + 900);

    Me().SetDeviceId("");
    LogIn(Profile::Veteran);
    Wait(1);
    EXPECT_EQ(CountOf(Path::ShopCashBuy), 2u);
    EXPECT_EQ(Me().NumericPlayerInfo()->Jewel, jewels);
    ExpectAgreement();
}

TEST_F(ShopRequestsTest, WhatTheStoreDeliversDuringAnEntryWaitsForItsEnd) {
    struct PromptStore : Billing::PracticeStore {
        void Start(std::vector<Billing::StoreProduct> products, Billing::IStoreListener& listener) override {
            Listener = &listener;
            PracticeStore::Start(std::move(products), listener);
        }
        Billing::IStoreListener* Listener = nullptr;
    };
    RestartBoth();
    auto& store = dynamic_cast<PromptStore&>(
        *(Billing::BillingManager::Instance()->Store = std::make_unique<PromptStore>()));
    LogIn();
    const int jewels = Me().NumericPlayerInfo()->Jewel;
    BeginEntry();
    store.Listener->ProcessPurchase({.Id = "412"},
                                    Common::Utility::ToJson(Billing::PracticeReceipt{"paid elsewhere", 412}));
    Wait(2);
    EXPECT_EQ(Me().NumericPlayerInfo()->Jewel, jewels + 900);
}

TEST_F(ShopRequestsTest, WhatIsPaidForWithMoneyIsDeliveredWhateverTheLimitSays) {
    const int jewels = Me().NumericPlayerInfo()->Jewel;
    HeardEvents<Event::OnShopBuy, Event::OnShopCashBuyFailed> heard;
    Wait(1);
    for (int time = 0; time < 2; ++time) {
        Shop().ShopCashBuy(301); // once a month
        Wait(2);
    }
    EXPECT_THAT(heard.Take(), ElementsAre(Event::OnShopBuy, Event::OnShopBuy));
    EXPECT_EQ(Me().NumericPlayerInfo()->Jewel, jewels + 600);
    ExpectAgreement();
}

TEST_F(ShopRequestsTest, EachClaimForBuyingOftenIsAnswered) {
    EditRecord([](Ledger& books) {
        books.Me.TimesBought[303] = 10;
        books.Me.Cards.erase(935);
    });
    std::vector<LobbyErrors> results;
    const auto claim = [&] {
        Shop().RewardBuyCount(3, [&](LobbyErrors result) { results.push_back(result); });
    };
    claim();
    claim();
    AwaitAnswers();
    claim();
    AwaitAnswers();
    EXPECT_THAT(results,
                ElementsAre(LobbyErrors::InternalError, LobbyErrors::Success, LobbyErrors::AlreadyHave));
    EXPECT_EQ(shownCards.at(0)->Count, 1);
    ExpectAgreement();
}

TEST_F(ShopRequestsTest, AllThatIsOwedIsOfferedAndUnknownRewardsHoldNothingUp) {
    int shown = 0;
    Lobby::Openers::Instance().Rewards.Open = [&](auto&, auto&, bool) { ++shown; };
    HeardCubes cubes;
    EditRecord([](Ledger& books) {
        books.Me.UnclaimedRewards = {{777, {}}, {2, {}}, {2, {}}};
        books.Me.Cubes = {books.CubeOf(0, Common::Types::ConsumeGrade::Bronze, 1)};
    });
    AwaitAnswers();
    EXPECT_EQ(shown, 2);
    EXPECT_EQ(cubes.All.size(), 1u);
}

TEST_F(ShopRequestsTest, WhatIsRefusedOrCannotBeChosenHoldsNothingElseBack) {
    int choices = 0;
    Lobby::Openers::Instance().CardSelect.Open = [&](int) { ++choices; };
    Tables().SelectCardInfo()[1]->SelectCount = 99;
    HeardCubes cubes;
    Refuse(Path::ReceiveProductReward);
    EditRecord([](Ledger& books) {
        books.Me.UnclaimedRewards = {{1, {}}, {2, {}}, {11, {{920, 1}}}};
        books.Me.Cubes = {books.CubeOf(0, Common::Types::ConsumeGrade::Bronze, 1)};
    });
    AwaitAnswers();
    EXPECT_EQ(choices, 0);
    EXPECT_EQ(CountOf(Path::ReceiveProductReward), 2u);
    EXPECT_EQ(shownCards.at(0)->Id, 920);
    EXPECT_EQ(cubes.All.size(), 1u);
}

TEST_F(ShopRequestsTest, AChoiceThatWasMadeOpensNoSecondTime) {
    int choices = 0;
    Lobby::Openers::Instance().CardSelect.Open = [&](int) { ++choices; };
    EditRecord([](Ledger& books) { books.Me.UnclaimedRewards = {{1, {}}}; });
    Refuse(Path::ReceiveProductReward);
    Shop().RequestReceiveProductReward({1, {927}});
    AwaitAnswers();
    Shop().ShopBuy(201, PaymentType::Gold); // its card is claimed too
    Wait(1.1);                              // and the list comes anew
    EXPECT_THAT(shownCards, testing::SizeIs(1));
    EXPECT_EQ(choices, 1);
}

TEST_F(ShopRequestsTest, AnEmptiedShopIsEmpty) {
    for (const auto& [reply, isEmpty] :
         {std::pair("{}", false), {R"({"List":null})", false}, {R"({"List":[]})", true}}) {
        Answer(Path::ShopList, reply);
        Shop().ShopList();
        AwaitAnswers();
        EXPECT_EQ(Me().ShopInfo->List->empty(), isEmpty) << reply;
    }
}

TEST_F(ShopRequestsTest, AnOfferIsShownForItsWindowAndAgainAfterItsReset) {
    const DateTime start = Engine::Clock::UtcNow();
    Lobby::ShopListItem offer{.ProductId = 107, .DisplayTime = 60, .ResetTime = 1440};
    for (const auto& [minutes, isShown] :
         {std::pair(0, true), {0, true}, {59, true}, {60, false}, {1440, false}, {1441, true}})
        EXPECT_EQ(AchieveShop::DisplayManager().IsDisplay(offer, start + TimeSpan::FromMinutes(minutes)),
                  isShown)
            << minutes;
    EXPECT_TRUE(offer.IsRenew);
    AchieveShop::DisplayManager().Set(107, start + TimeSpan::FromDays(30)); // while the clock was ahead
    EXPECT_TRUE(AchieveShop::DisplayManager().IsDisplay(offer, start));
    AchieveShop::DisplayManager().Set(107, start + TimeSpan::FromMinutes(1441));
    AchieveShop::DisplayManager().IsDisplay(offer, start + TimeSpan::FromMinutes(1442));
    EXPECT_EQ(offer.EndTime, start + TimeSpan::FromMinutes(1501));

    const auto seasonal = std::make_shared<Lobby::ShopListItem>(Lobby::ShopListItem{.ProductId = 105});
    const auto unknown = std::make_shared<Lobby::ShopListItem>(Lobby::ShopListItem{.ProductId = 9});
    AchieveShop::DisplayManager().Set(105, start - TimeSpan::FromDays(90)); // in another season
    EXPECT_THAT(ListManager().GetValidProductList({unknown, seasonal}), ElementsAre(seasonal));
    EXPECT_EQ(seasonal->EndTime, ListManager::GetCurrentLeagueEndTime());
    EXPECT_TRUE(ListManager::IsChangeSeason(start, seasonal->EndTime));
}

TEST_F(ShopRequestsTest, LimitsEndByTheDateOfTheLastPurchase) {
    const Lobby::ShopHistoryItem history{1, 1, {2030, 6, 3, 23, 59}};
    const std::tuple<BuyLimitType, DateTime, bool> cases[] = {
        {BuyLimitType::Daily, {2030, 6, 3, 23, 59, 59}, false},
        {BuyLimitType::Daily, {2030, 6, 4}, true},
        {BuyLimitType::Weekly, {2030, 6, 9, 23}, false},
        {BuyLimitType::Weekly, {2030, 6, 10}, true},
        {BuyLimitType::Monthly, {2030, 7, 3}, true},
        {BuyLimitType::Permanently, {2040, 1, 1}, false},
        {BuyLimitType::Unlimited, {2030, 6, 3}, true},
        {BuyLimitType::Unknown, {2040, 1, 1}, false},
    };
    Common::StaticData::Shop::ProductInfo product;
    product.BuyLimitCount = 1;
    for (const auto& [limit, now, canBuy] : cases) {
        product.BuyLimitType = limit;
        EXPECT_EQ(UI2::Lobby::Shop::Helper::CanBuy(now, product, {}, &history), canBuy) << now.ToIsoText();
    }
    const auto count = [](bool forBadge) {
        return UI2::Lobby::Shop::Helper::GetActiveEventElements(*Me().ShopInfo->List,
                                                                Me().ShopInfo->Histories, forBadge);
    };
    const int before = count(false);
    Shop().ShopBuy(106, PaymentType::Jewel);
    Wait(1.1);
    EXPECT_EQ(count(false), before - 1);
    EXPECT_EQ(count(true), before - 2); // nor the membership
}

}
