/*
 * Decides which sticker an offer wears and whether it points to a package that it unlocks. Init
 * first hides the marks, then lets the first event of the offer turn one on. The next-step mark
 * follows the display type, unless it carries a button: then the product tables and the player's
 * best tier decide, and the package found is kept for ShowNextPackage.
 */
#include "lobby/shop/products/EventBadge.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "lobby/shop/products/NextPackagePopup.h"
#include "online/player/MyInfo.h"
#include "online/service/models/ShopModels.h"
#include "staticdata/records/lobby/ProductInfo.h"
#include "staticdata/records/lobby/ShopListInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Shop::View::ShopProduct::EventBadge, (),
                   (_firstBuyTitle, _firstBuySubTitle, _firstBuy, _recommend, _starter, _nextStep, _discount,
                    _discountText),
                   (ShowNextPackage))

namespace UI2::Lobby::Shop::View::ShopProduct {

using ::Common::StaticInfo::StaticInfoManager;

namespace {

// Searches backwards: prerequisites are stored on the later package, so the whole list is scanned
// for one that names this product. The first match wins, and null means that nothing follows.
std::shared_ptr<ProductInfo> PackageAfter(int productId) {
    using ::Common::StaticData::Shop::PrerequisiteProduct;
    for (const auto& other : StaticInfoManager::Instance().ShopProductInfos().GetList())
        if (std::ranges::count(other->PrerequisiteProducts, productId, &PrerequisiteProduct::Product) > 0)
            return other;
    return nullptr;
}

// The first offer that sells the product settles the matter, even if others ask for a lower tier.
// A product without an offer has no tier to reach and counts as reached.
bool HasReachedTierOf(int productId) {
    for (const auto& offer : StaticInfoManager::Instance().ShopListInfos().GetList())
        if (offer->ProductId == productId)
            return ::Lobby::MyInfo::Instance()->BestTier() >= offer->MinTier;
    return true;
}

}

void EventBadge::Init(const ShopListItem& entry, const ProductInfo& product, const ShopHistoryItem* history) {
    for (const auto& mark : {_firstBuy, _recommend, _starter, _discount})
        Show(mark, false);
    Show(_nextStep, entry.DisplayType == ShopListDisplayType::Prerequisite);
    if (!entry.Events.empty())
        ShowEvent(entry.Events.front(), product, history != nullptr);
    // Runs last because it overrides the visibility that the display type gave to the mark.
    if (_nextStep && _nextStep->Get<Engine::Button>())
        LinkToNextPackage(product);
}

void EventBadge::ShowEvent(int eventId, const ProductInfo& product, bool wasBought) {
    using enum ::Common::Types::ShopEventType;
    const auto& events = StaticInfoManager::Instance().ShopEventInfos();
    // An event that the table lacks leaves the marks hidden, as Init set them.
    if (!events.Exist(eventId))
        return;
    const auto event = events[eventId];
    // A purchase in the history hides this mark, though its labels are still filled below.
    Show(_firstBuy, event->Type == FirstBuy && !wasBought);
    Show(_recommend, event->Type == Recommend);
    Show(_starter, event->Type == Starter);
    Show(_discount, event->Type == Discount);
    if (event->Type == Discount)
        SetLabel(_discountText, event->Name.GetValue());
    if (event->Type == FirstBuy) {
        SetLabel(_firstBuyTitle, event->Name.GetValue());
        // A product with 500 jewels reads "+500" here.
        SetLabel(_firstBuySubTitle, "+" + std::to_string(product.JewelAmount));
    }
}

void EventBadge::LinkToNextPackage(const ProductInfo& product) {
    _nextPackage = PackageAfter(product.Id);
    Show(_nextStep, _nextPackage != nullptr && HasReachedTierOf(_nextPackage->Id));
}

void EventBadge::ShowNextPackage() {
    if (_nextPackage != nullptr)
        NextPackagePopup::Instance()->OnShow(*_nextPackage);
}

}
