/*
 * Runs the shop: fetches its list, buys products, and claims what a purchase brings. An accepted
 * purchase first updates the player's amounts, then tells the screens, then opens its cards and
 * cubes, and a moment later fetches the list anew. Purchases for real money go through the billing
 * manager and are confirmed there once the service has accepted them. The first list after a start
 * or a Release is special: its purchase history is noted, so that a late answer does not open the
 * same purchase twice.
 */
#include "online/requests/families/ShopRequests.h"

#include "engine/routine/Routines.h"
#include "foundation/core/Debug.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/ShopEvents.h"
#include "online/platform/BillingManager.h"
#include "online/platform/Linker.h"
#include "online/requests/Belongings.h"
#include "online/requests/Openers.h"
#include "online/requests/families/CubeRequests.h"
#include "online/requests/families/MailRequests.h"
#include "online/service/models/QuestModels.h"
#include "online/service/web/WebClient.h"
#include "staticdata/records/lobby/ProductInfo.h"
#include "staticdata/records/lobby/RewardInfo.h"
#include "staticdata/records/lobby/VipInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

#include <algorithm>

namespace Lobby {

namespace Path = RestfulAPI::Lobby;
using Common::StaticInfo::StaticInfoManager;
using Common::Types::MonsterGrade;
using Events::EventAttributeType;

namespace {

// The wait before the list is fetched again, and before new mail is looked for.
constexpr Engine::Seconds afterAPurchase{1};

// A total of 0 stands for one that has not changed.
void InitPlayerResourceInfo(const ShopBuyResponseModel& reply) {
    MyInfo& me = *MyInfo::Instance();
    // A reply without it leaves the old one in place.
    if (reply.DynamicInfo != nullptr)
        me.DynamicInfo = reply.DynamicInfo;
    Belongings::TakeNumbers(reply.NumericPlayerInfo);
    me.Progresses.Apply(reply.ProgressChanges);
    if (reply.CubePiece != 0)
        me.SetCubePiece(reply.CubePiece);
    if (reply.Elixir != 0)
        Belongings::SetTimeElixir(reply.Elixir);
}

void ShowCards(const Belongings::CardList& cards) {
    // Wraps the cards in a single reward, because the screen takes a list of rewards besides the
    // cards themselves.
    Openers::Instance().Rewards({{.Pellixes = cards}}, cards, false);
}

// The choice must offer at least as many cards as the player has to pick: 2 out of 3 will do, 2
// out of 1 will not. Existence is tested first, before the entry is read.
bool CanChoose(int selectCardId) {
    const auto& choices = StaticInfoManager::Instance().SelectCardInfo();
    return choices.Exist(selectCardId) &&
           choices[selectCardId]->SelectCount <= std::ssize(choices[selectCardId]->Reward);
}

// The reply names no cards: they are those of the table.
LobbyErrors TakeBuyCountReward(int id) {
    const StaticInfoManager& tables = StaticInfoManager::Instance();
    // Noted before the table is consulted: the service has granted the reward, so it counts as
    // earned even when its card is unknown here.
    MyInfo::Instance()->EarnedBuyCountReward.push_back({id});
    const auto reward = tables.BuyCountRewardInfos()[id];
    // A missing reward and an unknown card both end as Unknown, so one test covers the two.
    const auto grade = reward != nullptr ? tables.GetCardGrade(reward->CardId) : MonsterGrade::Unknown;
    if (grade == MonsterGrade::Unknown)
        return LobbyErrors::InternalError;
    const auto gained = std::make_shared<MonsterPellixModel>(reward->CardId, 0, reward->CardCount);
    Belongings::AddRewardMonsterPellix({gained});
    // Looked up after the addition, so that a card new to the player can be found as well. The
    // card on show then takes the level of the owned one.
    const auto owned = Belongings::FindCard(reward->CardId);
    gained->Level = owned->Level;
    Belongings::RefreshDeckView({owned});
    ShowCards({gained});
    return LobbyErrors::Success;
}

}

const HttpMessageHandlers& ShopRequests::GetHttpMessageHandlers() const {
    static const HttpMessageHandlers handlers = {
        HttpMessage<&ShopRequests::OnShopList>(Path::ShopList),
        HttpMessage<&ShopRequests::OnShopBuy>(Path::ShopBuy),
        HttpMessage<&ShopRequests::OnShopCashBuy>(Path::ShopCashBuy),
        HttpMessage<&ShopRequests::OnReceiveProductReward>(Path::ReceiveProductReward),
        HttpMessage<&ShopRequests::OnRewardBuyCount>(Path::RewardBuyCount),
        HttpMessage<&ShopRequests::OnReceiveVipGift>(Path::ReceiveVipGift),
    };
    return handlers;
}

// The waiting refresh is stopped, so that it does not ask for a list afterwards. A pending
// callback is dropped without being called. Clearing the note of opened purchases makes the next
// list count as the first again.
void ShopRequests::Release() {
    Engine::Routines::Stop(_refreshAfterPurchase);
    _refreshClock.Stop();
    _isListMissing = _isListOutdated = false;
    _openedByTheEntry.reset();
    _onDoneRewardBuyCount = nullptr;
}

void ShopRequests::ShopList() {
    Send(Path::ShopList, Gate::None);
}

void ShopRequests::RefreshIfDue() {
    const bool isOverdue = _refreshClock.Strikes();
    // Stays set until a list has really come, so a failed refresh is asked for again.
    _isListOutdated |= isOverdue;
    // A missing list alone is not asked for repeatedly. It takes an outdated list as well, or
    // receipts that may be waiting in the billing manager.
    const bool waits =
        _isListMissing && (_isListOutdated || Billing::BillingManager::Instance()->MayHaveReceipts());
    if (isOverdue || _forTheList.IsDue(waits))
        ShopList();
}

void ShopRequests::OnShopList(const std::shared_ptr<ShopListResponseModel>& reply) {
    // A success without a list counts as missing too. This is set before the return below, so that
    // a failure also leaves its mark for RefreshIfDue.
    _isListMissing = !Succeeded(*reply) || reply->List == nullptr;
    if (!LogResult(*reply))
        return;
    // Cleared once a list is there; a success without one leaves it as it was.
    _isListOutdated = _isListOutdated && _isListMissing;
    _refreshClock.Set(reply->RefreshSecond);
    Me().EarnedBuyCountReward = reply->EarnedBuyCountRewards; // before the screens are told of the list
    // The note is written once, by the first successful reply, even if that holds no list. Later
    // replies must not overwrite it, or purchases made since would pass for opened by the entry.
    const bool isFirst = !_openedByTheEntry;
    if (isFirst)
        NoteWhatTheEntryHasOpened(*reply);
    // Made at the first need and kept from then on; Release does not drop it.
    if (!_listManager)
        _listManager.emplace();
    if (!_isListMissing)
        _listManager->UpdateUI(reply);
    else if (!isFirst)
        return; // it is asked for again and again, and the sign-in may ask the player something
    Social::Linker::Instance()->Authenticate(false, true);
}

bool ShopRequests::ShopBuy(int productId, Common::Types::PaymentType payType) {
    return Send(Path::ShopBuy, Gate::Lock, MessageData::Data("paymentType", payType), productId);
}

void ShopRequests::OnShopBuy(const std::shared_ptr<ShopBuyResponseModel>& reply) {
    // CheckPurchase has already told the screens of the failure, so nothing is left to do.
    if (!CheckPurchase(*reply))
        return;
    TakePurchase(reply);
    OnShopBuyUnRewardOpen(reply->ProductId);
    if (reply->IsSendMail) {
        // Waits a little before looking for the mail that this purchase sends.
        Handler.Mail().CheckNewMailAfter(afterAPurchase);
        Me().RequestOpenMailBox = true;
    }
}

void ShopRequests::ShopCashBuy(int productId) {
    // Sends no request from here: the billing manager handles the payment, and the service's
    // answer arrives in OnShopCashBuy.
    Billing::BillingManager::Instance()->BuyProduct(productId);
}

void ShopRequests::OnShopCashBuy(const std::shared_ptr<ShopBuyResponseModel>& reply) {
    if (!Succeeded(*reply) && WebClient::Instance()->Answered().IsGivenUp)
        return; // the shop has heard of that, and may wait for another purchase now
    if (!CheckPurchase(*reply))
        return;
    // Reached only for an accepted purchase; a refused one returns above and is not confirmed.
    Billing::BillingManager::Instance()->ConfirmProduct(reply->ProductId);
    TakePurchase(reply);
    if (!HasTheEntryOpened(reply->History.get()))
        OnShopBuyUnRewardOpen(reply->ProductId);
}

// It opens all that was bought before, unless the answer to just that was lost.
void ShopRequests::NoteWhatTheEntryHasOpened(const ShopListResponseModel& firstList) {
    // Engaged even when it stays empty, which marks that the first list has come. After a lost
    // answer it is left empty on purpose: HasTheEntryOpened then finds nothing, and a late
    // purchase is opened after all.
    _openedByTheEntry.emplace();
    const WebClient& answers = *WebClient::Instance();
    if (!answers.HasLost(Path::OpenCube) && !answers.HasLost(Path::ReceiveProductReward))
        for (const auto& purchase : firstList.Histories)
            _openedByTheEntry->push_back(*purchase);
}

// For a receipt that was taken in an earlier visit, and whose answer comes only now.
bool ShopRequests::HasTheEntryOpened(const ShopHistoryItem* purchase) const {
    // Without a history, or before the first list, the answer is false and the purchase gets
    // opened.
    return purchase != nullptr && _openedByTheEntry &&
           std::ranges::any_of(*_openedByTheEntry, [&](const ShopHistoryItem& opened) {
               // All three must match. The same product bought again, with a count of 2 instead of
               // 1, is another purchase and must be opened.
               return opened.numProductId == purchase->numProductId &&
                      opened.numBuyCount == purchase->numBuyCount &&
                      opened.dtmUpdated == purchase->dtmUpdated;
           });
}

// Returns true when the caller may go on. Otherwise the failure event, with the service's text,
// has been sent.
bool ShopRequests::CheckPurchase(const ShopBuyResponseModel& reply) {
    using Failure = Events::OnShopCashBuyFailedParam;
    if (LogResult(reply))
        return true;
    Events::Send(EventAttributeType::OnShopCashBuyFailed,
                 Failure(Failure::ResultType::AfterPurchase, reply.ErrorText));
    return false;
}

// The amounts are taken before the event, so that screens redraw with the new ones.
void ShopRequests::TakePurchase(const std::shared_ptr<ShopBuyResponseModel>& reply) {
    InitPlayerResourceInfo(*reply);
    Events::Send(EventAttributeType::OnShopBuy, Events::OnShopBuyParam(reply));
    // A second purchase within the wait starts it anew, so that the two lead to one fetch of the
    // list.
    Restart(_refreshAfterPurchase, RefreshShop());
}

Engine::Routine ShopRequests::RefreshShop() {
    co_yield afterAPurchase;
    ShopList();
}

void ShopRequests::OnShopBuyUnRewardOpen(int productId) {
    const StaticInfoManager& tables = StaticInfoManager::Instance();
    // A product that the table lacks is only logged: neither cards nor cubes are opened for it.
    if (!tables.ShopProductInfos().Exist(productId))
        return Debug::LogError("productInfo is null !");
    const auto product = tables.ShopProductInfos()[productId];
    const bool hasCubes = product->CubeGrade != Common::Types::ConsumeGrade::Unknown;
    if (product->RewardId != 0 && tables.RewardInfo().Exist(product->RewardId)) {
        const auto reward = tables.RewardInfo()[product->RewardId];
        if (reward->SelectCardId != 0 && hasCubes)
            Belongings::AddCubes(product->CubeCount);
        ClaimCards(*reward);
    }
    // Comes after the claim of the cards, and also runs for products that have no reward entry.
    if (hasCubes)
        Handler.Cubes().OpenCube();
}

// The first case that fits wins: a reward with a valid choice opens the selection, even if it
// names a card too, and sends nothing yet. False means that there was nothing to claim.
bool ShopRequests::ClaimCards(const Common::StaticData::Reward::RewardInfo& reward) {
    if (CanChoose(reward.SelectCardId))
        Openers::Instance().CardSelect(reward.Id);
    else if (reward.RewardCardId != 0 || reward.DailyCycleRuleId != 0)
        RequestReceiveProductReward({.RewardId = reward.Id});
    else
        return false;
    return true;
}

void ShopRequests::RequestReceiveProductReward(const ProductRewardModel& model) {
    Send(Path::ReceiveProductReward, Gate::None,
         MessageData::Data("RewardId", model.RewardId, "SelectCards", model.SelectMonsters));
    if (!model.SelectMonsters.empty()) // by the player, who looks for them now
        WebClient::Instance()->WaitFor(Path::ReceiveProductReward);
}

void ShopRequests::OnReceiveProductReward(const ProductRewardResponse& reply) {
    // A reward unknown to the table changes no amounts, but the step at the end still runs.
    if (LogResult(reply) && StaticInfoManager::Instance().RewardInfo().Exist(reply.RewardId)) {
        Belongings::TakeNumbers(reply.NumericPlayerInfo, reply.TotalCardOverflowGold);
        Belongings::AddRewardMonsterPellix(reply.Pellixes);
        ShowCards(reply.Pellixes);
        Belongings::RefreshDeckView(reply.Pellixes);
        Belongings::TakePrivateCDP(reply.PrivateCDP);
    }
    Handler.Cubes().OpenUnReward(); // a refusal holds nothing else back
}

void ShopRequests::RewardBuyCount(int id, std::function<void(LobbyErrors)> onDone) {
    // The callback is kept just for a request that has gone out. Otherwise it is called at once
    // with an error, so that the caller is not left waiting; it may be empty.
    if (Send(Path::RewardBuyCount, Gate::Lock, MessageData::Data("id", id)))
        _onDoneRewardBuyCount = std::move(onDone);
    else if (onDone)
        onDone(LobbyErrors::InternalError);
}

void ShopRequests::OnRewardBuyCount(const DefaultResponseModel& reply) {
    // Emptied before the call, so that the callback may itself ask for the next reward without
    // having its own callback wiped.
    const auto onDone = std::exchange(_onDoneRewardBuyCount, nullptr);
    // The id is read back from the request.
    const LobbyErrors result = Succeeded(reply) ? TakeBuyCountReward(int(Asked("id"))) : reply.ErrorCode;
    if (onDone)
        onDone(result);
}

void ShopRequests::ReceiveVipGift() {
    Send(Path::ReceiveVipGift, Gate::None);
}

void ShopRequests::OnReceiveVipGift(const std::shared_ptr<VipGiftModel>& reply) {
    // A refusal is logged and sends no event.
    if (!Succeeded(*reply))
        return Debug::LogFormat("_OnReceiveVipGift Failed: {}", CodeOf(*reply));
    // A reply without it keeps the old daily reward.
    if (reply->DailyReward != nullptr)
        Me().DailyRewardInfo = reply->DailyReward;
    Belongings::TakeNumbers(reply->NumericPlayerInfo);
    const auto gift = StaticInfoManager::Instance().GetVipInfo()->Vip; // the reply tells of the wallet alone
    Belongings::AddCubePieces(gift.GiftCubePiece);
    Belongings::AddTimeElixir(gift.GiftTimeElixir);
    Me().Progresses.Apply(reply->ProgressChanges);
    Events::Send(EventAttributeType::OnReceiveVipGift,
                 Events::GenericEventParamType<std::shared_ptr<VipGiftModel>>(reply));
}

}
