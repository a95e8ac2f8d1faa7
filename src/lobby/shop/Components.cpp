/*
 * Lists the component classes of the lobby_shop room for the engine, one Add for each. A class is
 * named here as a template argument, so the header that declares it has to be included above; one
 * header may serve several entries, as SectionLines.h does for Title and SoldOut. The list holds
 * no logic and no state of its own.
 */
#include "engine/assets/ComponentClasses.h"
#include "lobby/shop/SectionLines.h"
#include "lobby/shop/ShopManager.h"
#include "lobby/shop/ShopTabButton.h"
#include "lobby/shop/ShopView.h"
#include "lobby/shop/ads/AdButton.h"
#include "lobby/shop/ads/AdMessageBox.h"
#include "lobby/shop/ads/PracticeAds.h"
#include "lobby/shop/membership/FixedChargeButton.h"
#include "lobby/shop/membership/FixedChargePopup.h"
#include "lobby/shop/products/BuyCountRewardView.h"
#include "lobby/shop/products/CardProducts.h"
#include "lobby/shop/products/CubeBuyPopup.h"
#include "lobby/shop/products/EventBadge.h"
#include "lobby/shop/products/NextPackagePopup.h"
#include "lobby/shop/products/ProductLooks.h"
#include "lobby/shop/products/ResourceProducts.h"
#include "lobby/shop/products/ShowcaseProducts.h"

COMPONENTS_OF_ROOM(lobby_shop) {
    using namespace UI2::Lobby::Shop;
    using namespace UI2::Lobby::Shop::View::ShopProduct;

    Add<ShopManager>();
    Add<ShopView>();
    Add<ShopTabButton>();
    Add<Title>();
    Add<SoldOut>();

    Add<AbstractShopProduct>();
    Add<ShopProductCommon>();
    Add<ShopProductResource>();
    Add<ShopProductVip>();
    Add<ShopProductTierLeague>();
    Add<ShopProductResourceSpecialPrice>();
    Add<ShopProductCardGrade>();
    Add<ShopProductPickCard>();
    Add<ShopProductFixedCard>();
    Add<ShopProductDailyCycleCard>();
    Add<ShopProductGachaCard>();
    Add<ShopProductStarterPackage>();
    Add<ProductLayout>();
    Add<PanelGrade>();
    Add<EventBadge>();
    Add<BuyCountRewardView>();
    Add<CellView>();

    Add<CubeBuyPopup>();
    Add<NextPackagePopup>();
    Add<FixedChargeButton>();
    Add<FixedChargePopup>();

    // These two live in UI2::Lobby, which the using lines above do not open, so they need their
    // full names. Ads in the entry after them is found through those lines.
    Add<UI2::Lobby::AdButton>();
    Add<UI2::Lobby::AdMessageBox>();
    Add<Ads::PracticeAdCard>();
}
