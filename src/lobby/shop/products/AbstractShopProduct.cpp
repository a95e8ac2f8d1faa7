/*
 * Carries one shop offer from its entry and product record to a confirmed purchase. Init finds the
 * product, fills in what stays the same and goes on to SetEntry, which a newer list calls again;
 * that leads to OnSetHistory, which redraws price, remaining count, badge and gauge. A routine
 * checks the end time each second, hides an offer that is over and raises the expiry signals. A
 * tap passes through the price check and the message box to OnBuyClick. Subclasses step in through
 * virtual methods, several of which already run during Init.
 */
#include "lobby/shop/products/AbstractShopProduct.h"

#include "collection/rewards/BuyMessageBox.h"
#include "collection/rewards/NotEnoughJewels.h"
#include "collection/rewards/RewardList.h"
#include "engine/base/Clock.h"
#include "engine/reflect/Describe.h"
#include "engine/routine/Routine.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "foundation/core/Debug.h"
#include "foundation/util/TimeUtility.h"
#include "lobby/shop/Offers.h"
#include "lobby/shop/products/BuyCountRewardView.h"
#include "lobby/shop/products/EventBadge.h"
#include "lobby/shop/products/ProductLooks.h"
#include "lobby/shop/products/ProductRewards.h"
#include "online/player/MyInfo.h"
#include "online/requests/AbstractLobbyHandler.h"
#include "online/requests/Belongings.h"
#include "online/requests/families/ShopRequests.h"
#include "online/requests/shop/Helper.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/lobby/ProductInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/UIStaticInfo.h"
#include "ui/Widgets.h"
#include "ui/buttons/ButtonController.h"
#include "ui/widgets/Holders.h"
#include "ui/widgets/IconTextFieldSort.h"

DESCRIBE_COMPONENT(UI2::Lobby::Shop::View::ShopProduct::AbstractShopProduct, (),
                   (panelGrade, outline, effect, eventBadge, newBadge, productName, describeField,
                    expireTimeField, limitCountField, priceField, buyButton, buyButtonController,
                    _productLayout, rewardList, _buyCountRewardView),
                   ())

namespace UI2::Lobby::Shop::View::ShopProduct {

using namespace Engine;
using ::Common::StaticInfo::StaticInfoManager;
using ::Lobby::MyInfo;

namespace {

// An offer that ends later than this shows no time at all.
constexpr int mostDaysShown = 365;

Colour OutlineColour(ShopListGrade grade) {
    return grade == ShopListGrade::Legendary ? Colour::FromBytes(233, 198, 18)
           : grade == ShopListGrade::Special ? Colour::FromBytes(53, 19, 25, 80)
                                             : Colour::FromBytes(9, 117, 183, 80);
}

Colour DescriptionColour(ShopListGrade grade) {
    const bool isOnLightPanel =
        grade == ShopListGrade::Common || grade == ShopListGrade::Rare || grade == ShopListGrade::Legendary;
    return isOnLightPanel ? Colour::FromBytes(29, 27, 28) : Colour::FromBytes(255, 255, 240);
}

// How full one stretch of the gauge is. From 5 to 10 with 7 bought gives 0.4, and 3 bought is
// clamped to 0. A stretch without length would divide by zero, so it is either full or empty.
float ShareOfTheWay(int bought, int from, int to) {
    if (from == to)
        return bought >= to ? 1 : 0;
    return std::clamp(float(bought - from) / float(to - from), 0.f, 1.f);
}

// The claimed list is asked first, because the count stays above the threshold after a claim and
// would otherwise offer the reward again.
CellView::State StateOf(const ::Common::StaticData::Shop::BuyCountRewardInfo& reward, int bought) {
    const auto& claimed = MyInfo::Instance()->EarnedBuyCountReward;
    if (std::ranges::count(claimed, reward.Id, &::Lobby::BuyCountRewardModel::Id) > 0)
        return CellView::State::Claimed;
    return bought >= reward.BuyCount ? CellView::State::CanClaim : CellView::State::CantClaim;
}

}

int AbstractShopProduct::BuyId() const {
    return _entry->ProductId;
}

// The order matters. BuyId reads _entry, so that is set before the lookup, and the steps after it
// use Product(), which needs a record. A failed Init returns before any widget is filled or the
// routine starts.
bool AbstractShopProduct::Init(std::shared_ptr<ShopListItem> entry, const ShopHistoryItem* history) {
    if (entry == nullptr) {
        Debug::LogError("ShopListItem info is null !");
        return false;
    }
    _entry = std::move(entry);
    _productInfo = StaticInfoManager::Instance().ShopProductInfos()[BuyId()];
    if (_productInfo == nullptr) {
        Debug::LogError("Product info is null");
        return false;
    }
    // Comes before SetEntry, where the gauge may switch to the layout with rewards.
    if (_productLayout)
        _productLayout->DefaultLayout();
    InitGrade();
    InitProductNameDescribe();
    InitProductReward();
    // Also before SetEntry: a subclass may take the click away there when it is sold out, and a
    // later call would give it back.
    InitBuyButton();
    SetEntry(_entry, history);
    StartRoutine(UpdateEverySecond());
    return true;
}

void AbstractShopProduct::SetEntry(std::shared_ptr<ShopListItem> entry, const ShopHistoryItem* history) {
    _entry = std::move(entry);
    Show(newBadge, Offers::IsNew(*_entry, Clock::UtcNow()));
    // Set before OnSetHistory, which may still hide an offer whose limit is used up. This line
    // also brings back an offer that had expired when the new entry ends later.
    Owner().SetShown(Clock::UtcNow() <= _entry->EndTime);
    OnSetHistory(history);
}

void AbstractShopProduct::OnSetHistory(const ShopHistoryItem* history) {
    InitProductPrice(); // the store's may have come since
    InitProductRemainTimeCount(history);
    if (eventBadge)
        eventBadge->Init(*_entry, Product(), history);
    InitBuyCountRewardGauge(history);
}

void AbstractShopProduct::InitGrade() {
    if (panelGrade)
        panelGrade->SetGrade(_entry->Grade);
    if (effect)
        effect->SetActive(_entry->Grade == ShopListGrade::Legendary);
    if (outline)
        outline->SetColor(OutlineColour(_entry->Grade));
}

void AbstractShopProduct::InitProductNameDescribe() {
    ShowNameAndDescription();
    Tint(describeField, DescriptionColour(_entry->Grade));
}

void AbstractShopProduct::ShowNameAndDescription() {
    SetLabel(productName, Product().Name.GetValue());
    SetLabel(describeField, WithLineBreaks(Product().Description.GetValue()));
}

void AbstractShopProduct::InitProductReward() {
    if (!ClearRewardList())
        return;
    ListCube();
    ListAmounts();
}

bool AbstractShopProduct::ClearRewardList() {
    return ProductRewards::Clear(rewardList);
}

void AbstractShopProduct::ListCube() {
    ProductRewards::AddCube(*rewardList, Product());
}

void AbstractShopProduct::ListAmounts() {
    ProductRewards::AddAmounts(*rewardList, Product());
    if (Product().PaybackJewelAmount > 0) {
        rewardList->OnSetSeperator();
        rewardList->OnSetPaybackJewel(Product().PaybackJewelAmount);
    }
}

std::string AbstractShopProduct::PriceText() const {
    if (Product().PaymentType() != PaymentType::Cash)
        return std::to_string(Product().PrimaryPrice());
    const auto& prices = MyInfo::Instance()->ShopCashInfo;
    return prices.contains(BuyId()) ? prices.at(BuyId()) : "$9999.99";
}

void AbstractShopProduct::InitProductPrice() {
    const PaymentType payment = Product().PaymentType();
    // Without a known way to pay, the field keeps what it showed before.
    if (!priceField || payment == PaymentType::Unknown)
        return Debug::LogWarning("price field null or usablePayType count is zero");
    if (payment == PaymentType::Cash) {
        priceField->OnSetIcon(nullptr, false);
        priceField->OnSetTextColor(Colour::White);
    } else {
        const char* icon = payment == PaymentType::Jewel ? "LobbyAtlas_IconGem" : "LobbyAtlas_IconGold";
        priceField->OnSetIcon(LoadAllSprite::Instance().GetLobbyUIAtlas(icon), true);
    }
    priceField->OnSetText(PriceText());
}

void AbstractShopProduct::InitBuyButton(bool canBuy) {
    const auto wire = [&](Signal<>& tap) {
        // Removed before it is added, so that repeated calls leave one handler and a single tap
        // does not count twice.
        tap.Remove({this, &AbstractShopProduct::OnClick});
        if (canBuy)
            tap.Add({this, &AbstractShopProduct::OnClick});
    };
    if (buyButton)
        wire(buyButton->Clicked);
    if (buyButtonController)
        wire(buyButtonController->OnButtonUp);
}

bool AbstractShopProduct::HasBuyLimit() const {
    return Product().BuyLimitCount > 0 && Product().BuyLimitType > ::Common::Types::BuyLimitType::Unlimited;
}

void AbstractShopProduct::InitProductRemainTimeCount(const ShopHistoryItem* history) {
    SetLabel(limitCountField, "");
    if (HasBuyLimit()) {
        const bool isFreshPeriod = Helper::checkBuyLimitPeriod(Clock::UtcNow(), Product(), *_entry, history);
        // With a limit of 3 and 2 bought, 1 remains; in a fresh period the old count lapses and
        // all 3 are back. The history is read only when the period is not fresh, so a null one has
        // to count as fresh.
        const int remaining = Product().BuyLimitCount - (isFreshPeriod ? 0 : history->numBuyCount);
        SetLabel(limitCountField, Translate("UI.Shop.EventProduct.BuyLimitCount", remaining));
        // Replaces what SetEntry decided, and so has to test the end time again along with the
        // count.
        Owner().SetShown(remaining > 0 && Clock::UtcNow() <= _entry->EndTime);
    }
    ShowTimeLeft();
}

// Picks the unit by whole days: 30 hours left reads as 1 day, while 23 hours are shown as hours,
// minutes and seconds.
void AbstractShopProduct::ShowTimeLeft() {
    const TimeSpan left = _entry->EndTime - Clock::UtcNow();
    if (left > TimeSpan::FromDays(mostDaysShown))
        SetLabel(expireTimeField, "");
    else if (left.Days() > 0)
        SetLabel(expireTimeField, Translate("UI.Shop.EventProduct.BuyLimitTime.Day", left.Days()));
    else
        SetLabel(expireTimeField, Translate("UI.Shop.EventProduct.BuyLimitTime.Time",
                                            Foundation::FastFormatter::Format_hh_mm_ss(left)));
}

Routine AbstractShopProduct::UpdateEverySecond() {
    // The first check waits for a frame, so no expiry signal is raised from inside Init.
    co_yield NextFrame{};
    while (true) {
        // A hidden offer is skipped, which keeps the expiry signal from being raised every second.
        // The loop itself goes on, so an offer that SetEntry shows again is watched again.
        if (Owner().IsShown())
            UpdateTime();
        co_yield Seconds{1};
    }
}

void AbstractShopProduct::UpdateTime() {
    const TimeSpan left = _entry->EndTime - Clock::UtcNow();
    if (left < TimeSpan()) {
        // The box is closed first, so that the player cannot confirm an offer that has just ended.
        CloseBuyMessageBox();
        Owner().SetShown(false);
        return onExpiredBuyLimitTime();
    }
    ShowTimeLeft();
    const bool isNearlyOver = left < TimeSpan::FromMinutes(Offers::NEW_DISPLAY_MINUTE);
    // Raised on the change from false to true, not on each second of the last stretch. If a new
    // entry moves the end further off, the flag falls back and the signal can come once more.
    if (!std::exchange(_isNearlyOver, isNearlyOver) && isNearlyOver)
        onExpiredNewMark();
}

void AbstractShopProduct::OnClick() {
    const PaymentType payment = Product().PaymentType();
    if (payment == PaymentType::Cash) // the store asks for itself
        return OnBuyClick(BuyId(), payment);
    // Asked before the box opens, so a player who is short sees the way to more instead of a
    // question they cannot accept.
    if (!checkPrice())
        return;
    // Kept in the member as well, so that CloseBuyMessageBox can reach it when the offer ends or
    // changes.
    const auto box = buyMessageBox = BuyMessageBox::OnShow();
    addItemOnBuyMessageBox(*box);
    const auto confirm = [this] {
        CloseBuyMessageBox();
        // The price is checked again here, as the player's holdings may have changed while the box
        // was open.
        BuyIfAffordable();
    };
    box->AddButton(PriceText(), payment)->Clicked.Add({this, confirm});
    box->OnSetMessage(Translate("UI.BuyProductWindow.Title"), productName ? productName->GetText() : "");
}

void AbstractShopProduct::CloseBuyMessageBox() {
    if (buyMessageBox)
        buyMessageBox->Close();
}

void AbstractShopProduct::BuyIfAffordable() {
    if (checkPrice())
        OnBuyClick(BuyId(), Product().PaymentType());
}

// Not a mere test: when the player is short it also opens the matching notice. Cash and other
// kinds of payment pass as true.
bool AbstractShopProduct::checkPrice() const {
    namespace Belongings = ::Lobby::Belongings;
    const PaymentType payment = Product().PaymentType();
    if (payment == PaymentType::Gold && Belongings::Gold().Held < Product().GoldPrice)
        ShowNotEnoughGold();
    else if (payment == PaymentType::Jewel && Belongings::Jewels().Held < Product().JewelPrice)
        ShowNotEnoughJewels();
    else
        return true;
    return false;
}

void AbstractShopProduct::addItemOnBuyMessageBox(BuyMessageBox& box) {
    using Type = RewardElement::RewardType;
    const ProductInfo& product = Product();
    if (product.CubeCount != 0 && _entry->DisplayType != ShopListDisplayType::CardGrade)
        box.OnAddCube(ProductRewards::CubeOf(product, true));
    for (const auto& [type, amount] :
         {std::pair(Type::Gold, product.GoldAmount), std::pair(Type::Jewel, product.JewelAmount),
          std::pair(Type::TimeElixir, product.TimeElixir), std::pair(Type::CubePiece, product.CubePiece)})
        if (amount != 0)
            box.OnAddItem(type, amount);
    if (product.PaybackJewelAmount != 0)
        box.OnAddPaybackJewel(product.PaybackJewelAmount);
}

// Builds a cell for each reward of this product, and hides the view when there are none. The
// rewards are expected in rising order of BuyCount, since each stretch starts where the last one
// ended.
void AbstractShopProduct::InitBuyCountRewardGauge(const ShopHistoryItem* history) {
    if (!_buyCountRewardView)
        return;
    const int bought = history != nullptr ? history->numBuyCount : 0;
    std::vector<CellView::Data> cells;
    for (const auto& reward : StaticInfoManager::Instance().BuyCountRewardInfos().GetList()) {
        if (reward->ProductId != BuyId())
            continue;
        // With rewards at 3 and 10 and 5 bought, the first stretch is full and the second is 2/7
        // full.
        const int previous = cells.empty() ? 0 : cells.back().BuyCount;
        cells.push_back({.IsSkill = UIStaticInfo::IsSkill(reward->CardId),
                         .Icon = LoadAllSprite::Instance().GetMonsterOrSkillAtlas(reward->CardId),
                         .CardCount = reward->CardCount,
                         .BuyCount = reward->BuyCount,
                         .GaugeDelta = ShareOfTheWay(bought, previous, reward->BuyCount),
                         .State = StateOf(*reward, bought),
                         .CardGrade = StaticInfoManager::Instance().GetCardGrade(reward->CardId),
                         .OnClick = {this, [this, cell = int(cells.size()), id = reward->Id] {
                                         // The size is taken before the cell is added, so it is
                                         // the cell's own index, which Claim needs later.
                                         ClaimBuyCountReward(cell, id);
                                     }}});
    }
    Show(_buyCountRewardView, !cells.empty());
    if (!cells.empty() && _productLayout)
        _productLayout->BuyCountRewardLayout();
    // The member itself is the test: true if some cell's BuyCount is not 0, and false for an empty
    // list.
    if (std::ranges::any_of(cells, &CellView::Data::BuyCount))
        _buyCountRewardView->SetDatas(cells);
}

void AbstractShopProduct::ClaimBuyCountReward(int cell, int rewardId) {
    using ::Lobby::LobbyErrors;
    ::Lobby::AbstractLobbyHandler::Instance()->Shop().RewardBuyCount(
        rewardId, [view = _buyCountRewardView, cell](LobbyErrors result) {
            // The reply may come after the view is gone, so it holds the view's reference and
            // tests it. AlreadyHave marks the cell too, because the reward is then claimed in any
            // case.
            if (view && (result == LobbyErrors::Success || result == LobbyErrors::AlreadyHave))
                view->Claim(cell);
        });
}

}
