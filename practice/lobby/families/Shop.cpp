/*
 * Sells products for gold, jewels or a receipt and hands over what was bought. A shop list entry
 * is on offer depending on tier, time and earlier purchases; Buy demands such an offer,
 * BuyWithReceipt does not, and both end in Deliver, which updates the counts and grants the goods.
 * Reward cards are only noted as owed there, and ClaimCards pays them in a later request.
 * TimesBought never starts again, while the count in Purchases does so when a buying limit ends.
 */
#include "online/platform/standins/PracticeStore.h"
#include "practice/lobby/families/Families.h"
#include "practice/lobby/world/Catalogue.h"
#include "staticdata/records/FindRow.h"
#include "staticdata/records/lobby/ProductInfo.h"
#include "staticdata/records/lobby/RewardInfo.h"
#include "staticdata/records/lobby/ShopListInfo.h"

#include <ranges>
#include <set>

namespace Practice::Service {

using namespace Lobby;
using enum LobbyErrors;
using Common::StaticData::Reward::RewardInfo;
using Common::StaticData::Shop::ProductInfo;
using Common::StaticData::Shop::ShopListInfo;
using Common::Types::BuyLimitType;
using Common::Types::PaymentType;
using Common::Types::PellixType;
using Engine::TimeSpan;

namespace {

int TimesBought(const Player& me, int productId) {
    return me.TimesBought.contains(productId) ? me.TimesBought.at(productId) : 0;
}

// The client shows whatever it is sent, so tier and prerequisites are looked at here.
bool IsOffered(const Ledger& books, const ShopListInfo& entry) {
    const auto isBought = [&](const auto& needed) {
        return TimesBought(books.Me, needed.Product) >= needed.Count;
    };
    // Tier bounds and times are inclusive, and a product without prerequisites passes all_of.
    return entry.MinTier <= books.BestTier() && books.BestTier() <= entry.MaxTier &&
           entry.StartTime <= books.Now && books.Now <= entry.EndTime &&
           std::ranges::all_of(books.Data.ShopProductInfos()[entry.ProductId]->PrerequisiteProducts,
                               isBought);
}

// Null when it is not on offer.
std::shared_ptr<ShopListInfo> OfferOf(const Ledger& books, int productId) {
    // If several entries sell the same product, the first one on offer in table order decides on
    // its events and limit period.
    for (const auto& entry : books.Data.ShopListInfos().GetList())
        if (entry->ProductId == productId && IsOffered(books, *entry))
            return entry;
    return nullptr;
}

// The same all day, UTC. Most rewards have none.
CardBundles CardsOfTheDay(const Ledger& books, int rewardId) {
    const int ruleId = books.Data.RewardInfo()[rewardId]->DailyCycleRuleId;
    if (ruleId == 0)
        return {};
    const auto rule = books.Data.DailyCycleRuleInfo()[ruleId];
    const int day = (books.Now - NotSet).Days();
    // A generator of its own, seeded from world, day and rule, gives the same cards however often
    // this runs: day 20000 and rule 7 add 2000007 to the seed. So ListProducts shows what Deliver
    // notes as owed on that day, and other draws from the world's generator cannot shift it.
    Common::Utility::SerializableRandom random(books.World.Seed + day * 100 + ruleId);
    // The types take turns by day: with three of them, day 20000 uses index 2.
    const bool isSkill = rule->CardTypes.at(day % rule->CardTypes.size()) == Common::Types::CardType::Skill;
    CardBundles cards;
    for (const auto& wanted : rule->CardRules)
        cards.push_back(
            {Catalogue::Draw(books.Data, random, isSkill ? PellixType::Skill : PellixType::Monster,
                             wanted.Grade, rule->Tier),
             wanted.Count});
    return cards;
}

ShopListItem ItemOf(const ShopListInfo& entry) {
    return {.Id = entry.Id,
            .ProductId = entry.ProductId,
            .TabType = entry.TabType,
            .ProductType = entry.ProductType,
            .DisplayType = entry.DisplayType,
            .Grade = entry.Grade,
            .MinTier = entry.MinTier,
            .MaxTier = entry.MaxTier,
            .Order = entry.Order,
            .Permanent = entry.Permanent,
            .Events = entry.Events,
            .StartTime = entry.StartTime,
            .EndTime = entry.EndTime,
            .DisplayTime = entry.DisplayTime,
            .ResetTime = entry.ResetTime};
}

ShopListResponseModel ListProducts(Call& call) {
    ShopListResponseModel reply{
        .List = std::make_shared<ShopListResponseModel::Offers>(),
        .EarnedBuyCountRewards = call.Me.BuyCountRewards,
        .RefreshSecond = int64_t((TimeSpan::FromDays(1) - call.Now.TimeOfDay()).TotalSeconds()) + 1};
    for (const auto& entry : call.Data.ShopListInfos().GetList()) {
        if (!IsOffered(call, *entry))
            continue;
        reply.List->push_back(Shared(ItemOf(*entry)));
        if (const int rewardId = call.Data.ShopProductInfos()[entry->ProductId]->RewardId; rewardId != 0)
            for (const auto& card : CardsOfTheDay(call, rewardId))
                reply.DailyCycleRewards[entry->ProductId].push_back({card.Id, card.Count});
    }
    for (const auto& [productId, history] : call.Me.Purchases)
        reply.Histories.push_back(Shared(history));
    return reply;
}

bool HasLimitEnded(const Ledger& books, BuyLimitType limit, const ShopListInfo& entry,
                   Engine::DateTime lastPurchase) {
    // Counts calendar dates, not hours: a daily product bought at 23:50 can be bought again at
    // 00:10, as one date has passed.
    const int days = (books.Now.Date() - lastPurchase.Date()).Days();
    switch (limit) {
    case BuyLimitType::Daily:
        return days >= 1;
    // Runs from the last purchase, not by calendar week. After purchases on the 1st and the 5th,
    // the count starts again on the 12th.
    case BuyLimitType::Weekly:
        return days >= 7;
    case BuyLimitType::Monthly:
        return days >= 30;
    case BuyLimitType::Periodically:
        return lastPurchase < entry.StartTime;
    case BuyLimitType::TierLeagueSeason:
        return Leagues::SeasonAt(books.Data, lastPurchase) < Leagues::SeasonAt(books.Data, books.Now);
    // Any other limit lasts for good, so its count goes on rising.
    default:
        return false;
    }
}

int BoughtOfLimit(Call& call, const ProductInfo& product, const ShopListInfo& entry) {
    const ShopHistoryItem& history = call.Me.Purchases[product.Id];
    // When the limit ends, the stored count stays and is merely read as 0; the next Deliver then
    // writes 1.
    return HasLimitEnded(call, product.BuyLimitType, entry, history.dtmUpdated) ? 0 : history.numBuyCount;
}

void SendPayback(Call& call, const ProductInfo& product) {
    CashShopPaybackModel body;
    body.MailType = Common::Types::Mail::MailType::Shop_Payback;
    body.ProductId = product.Id;
    body.Reward = Shared<MailReward>({.numJewel = product.PaybackJewelAmount, .AvailableTime = call.Now});
    Mail::Send(call, Common::Utility::ToJson(body));
}

// Judged by the lifetime count, so a limit that starts again does not bring the bonus back.
bool IsFirstBuyOffer(const Ledger& books, const ShopListInfo& entry) {
    return TimesBought(books.Me, entry.ProductId) == 0 && std::ranges::any_of(entry.Events, [&](int id) {
               return books.Data.ShopEventInfos()[id]->Type == Common::Types::ShopEventType::FirstBuy;
           });
}

// Cards wait until the client claims them.
ShopBuyResponseModel Deliver(Call& call, const ProductInfo& product, const ShopListInfo& entry) {
    Player& me = call.Me;
    // Worked out before TimesBought goes up below, since the bonus needs it to be 0. On such a
    // first purchase 500 jewels become 1000.
    const int jewels = product.JewelAmount * (IsFirstBuyOffer(call, entry) ? 2 : 1);
    // BoughtOfLimit reads the old history before the assignment replaces it. Two purchases within
    // the limit give 3 here; after its end the count is 1.
    me.Purchases[product.Id] = {product.Id, BoughtOfLimit(call, product, entry) + 1, call.Now};
    ++me.TimesBought[product.Id];
    Goods goods{product.GoldAmount, jewels, product.CubePiece, product.TimeElixir};
    goods.Cubes.assign(product.CubeCount,
                       call.CubeOf(product.FixedCubeId, product.CubeGrade, product.CubeLevel));
    call.Grant(goods);
    // The day's cards are drawn now, so a claim on a later day still pays those of the day of
    // purchase.
    if (product.RewardId != 0)
        me.UnclaimedRewards.push_back({product.RewardId, CardsOfTheDay(call, product.RewardId)});
    // Time is added to what is left: with 5 days to go, 30 more give 35. Once it has expired, they
    // count from now.
    if (product.EtcId != 0)
        me.VipEnd = std::max(me.VipEnd, call.Now) +
                    TimeSpan::FromDays(call.Data.EtcProductInfos()[product.EtcId]->IntValues.at(0));
    if (product.PaybackJewelAmount > 0)
        SendPayback(call, product);
    return {.ListId = entry.Id,
            .ProductId = product.Id,
            .History = Shared(me.Purchases[product.Id]),
            .NumericPlayerInfo = call.Wallet(),
            .CubePiece = me.CubePieces,
            .Elixir = me.Elixir.Count,
            .ProgressChanges = call.Counted,
            .DynamicInfo = Shared<DynamicInfoModel>({me.VipEnd}),
            .IsSendMail = product.PaybackJewelAmount > 0};
}

ShopBuyResponseModel Buy(Call& call) {
    const auto product = RecordOf(call.Data.ShopProductInfos(), int(call.Id));
    const PaymentType way = product->PaymentType();
    // The client has to name the same kind of payment as the record, and cash is left to
    // BuyWithReceipt.
    Require(way == call.Body.PaymentType && way != PaymentType::Cash, InvalidRequest);
    call.Pay(way == PaymentType::Gold ? product->GoldPrice : 0,
             way == PaymentType::Jewel ? product->JewelPrice : 0);
    const auto offer = OfferOf(call, product->Id);
    Require(offer != nullptr, NotFound);
    // With a limit of 3, the third purchase finds 2 and passes; the fourth finds 3 and is refused.
    Require(product->BuyLimitType == BuyLimitType::Unlimited ||
                BoughtOfLimit(call, *product, *offer) < product->BuyLimitCount,
            ReachedMaxCount);
    return Deliver(call, *product, *offer);
}

// To this account, or to another that the phone belonged to.
bool IsPaid(const World& world, const std::string& receipt) {
    return std::ranges::any_of(world.Players | std::views::values, [&](const Player& player) {
        return std::ranges::count(player.Receipts, receipt) > 0;
    });
}

// The money is gone, so the goods are due, even if the offer has ended or its limit was reached meanwhile. A
// receipt that comes again pays nothing, but is accepted: only so can the client end the purchase whose first
// answer was lost.
ShopBuyResponseModel BuyWithReceipt(Call& call) {
    const std::string& receipt = call.Body.Receipt;
    const int productId = Common::Utility::FromJson<Billing::PracticeReceipt>(receipt).ProductId;
    const auto product = RecordOf(call.Data.ShopProductInfos(), productId);
    Require(product->PaymentType() == PaymentType::Cash, InvalidRequest);
    if (IsPaid(call.World, receipt)) {
        // Uses find because [] would add an empty history: the receipt may have been paid to
        // another player, and this one may never have bought the product.
        const auto history = call.Me.Purchases.find(productId);
        return {.ProductId = productId,
                .History = history != call.Me.Purchases.end() ? Shared(history->second) : nullptr,
                .NumericPlayerInfo = call.Wallet(),
                .DynamicInfo = Shared<DynamicInfoModel>({call.Me.VipEnd})};
    }
    call.Me.Receipts.push_back(receipt);
    const auto offer = OfferOf(call, productId);
    // Without an offer an empty entry is passed. It has no events, so the jewels are not doubled.
    return Deliver(call, *product, offer != nullptr ? *offer : ShopListInfo());
}

CardBundles CardsOf(const Call& call, const OwedReward& owed) {
    const RewardInfo& reward = *call.Data.RewardInfo()[owed.RewardId];
    CardBundles cards = owed.Cards;
    if (reward.RewardCardId != 0)
        for (const auto& card : call.Data.RewardCardInfo()[reward.RewardCardId]->Reward)
            cards.push_back({card.CardId, card.Count});
    if (reward.SelectCardId != 0) {
        const auto choice = call.Data.SelectCardInfo()[reward.SelectCardId];
        // The set drops repeats, so choosing card 5 twice where two cards are wanted counts as one
        // and is refused.
        const std::set<int> chosen(call.Body.SelectCards.begin(), call.Body.SelectCards.end());
        Require(std::ssize(chosen) == choice->SelectCount, NotEnoughSelectCard);
        for (const int id : chosen) {
            // The card has to be among the choices, and its count comes from the table, not from
            // the request.
            const auto* card = Common::StaticData::FindRow(choice->Reward,
                                                           &Common::StaticData::Reward::CardInfo::CardId, id);
            Require(card != nullptr, InvalidRequest);
            cards.push_back({id, card->Count});
        }
    }
    return cards;
}

ProductRewardResponse ClaimCards(Call& call) {
    const int id = call.Body.RewardId;
    const auto owed = std::ranges::find(call.Me.UnclaimedRewards, id, &OwedReward::RewardId);
    Require(owed != call.Me.UnclaimedRewards.end(), NotFound);
    // CardsOf refuses a bad choice before anything is granted, so the reward stays owed. Where
    // several entries have the same id, one claim pays the first of them.
    const GrantedCards granted = call.Grant({.Cards = CardsOf(call, *owed)});
    call.Me.UnclaimedRewards.erase(owed);
    return {.RewardId = id,
            .Pellixes = granted.Cards,
            .NumericPlayerInfo = call.Wallet(),
            .TotalCardOverflowGold = granted.OverflowGold};
}

DefaultResponseModel ClaimBuyCountReward(Call& call) {
    const auto reward = RecordOf(call.Data.BuyCountRewardInfos(), call.Body.Id);
    Require(TimesBought(call.Me, reward->ProductId) >= reward->BuyCount, NotDone);
    // Paid once per reward id. ListProducts sends this same list, so the client knows which ones
    // are done.
    Require(std::ranges::count(call.Me.BuyCountRewards, reward->Id, &BuyCountRewardModel::Id) == 0,
            AlreadyHave);
    call.Me.BuyCountRewards.push_back({reward->Id});
    // All copies: the answer could not tell of gold for surplus ones.
    const int lowest = call.Data.LevelUpInfoGetMinLevel(call.Data.GetCardGrade(reward->CardId));
    // A card already held keeps its level and only gains copies: 12 held and 50 granted make 62. A
    // new one is first added at the lowest level of its grade.
    call.Me.Cards.try_emplace(reward->CardId, reward->CardId, lowest).first->second.Count +=
        reward->CardCount;
    return {};
}

}

Routes Shop::Paths() {
    return {
        Serve<&ListProducts>(Path::ShopList),
        Serve<&Buy>(Path::ShopBuy),
        Serve<&BuyWithReceipt>(Path::ShopCashBuy),
        Serve<&ClaimCards>(Path::ReceiveProductReward),
        Serve<&ClaimBuyCountReward>(Path::RewardBuyCount),
    };
}

}
