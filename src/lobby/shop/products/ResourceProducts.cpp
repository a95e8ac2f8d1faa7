/*
 * Fills the shop cards that sell plain goods. ShopProductResource reduces its product to one name,
 * count and colour through ResourceOf, which both of its Init methods use so that they agree. Gold
 * and jewels are bought straight from the card, while a cube goes through CubeBuyPopup and comes
 * back by callback. The membership card mixes the product's jewels with gifts from the VIP table,
 * and the special price card picks its own goods.
 */
#include "lobby/shop/products/ResourceProducts.h"

#include "collection/cubes/CubeLooks.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "lobby/shop/products/CubeBuyPopup.h"
#include "online/player/MyInfo.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/lobby/ProductInfo.h"
#include "staticdata/records/lobby/VipInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

namespace Cards = UI2::Lobby::Shop::View::ShopProduct;

DESCRIBE_COMPONENT(Cards::ShopProductCommon, (Cards::AbstractShopProduct), (), ())
DESCRIBE_COMPONENT(Cards::ShopProductTierLeague, (Cards::AbstractShopProduct), (), ())
DESCRIBE_COMPONENT(Cards::ShopProductResource, (Cards::AbstractShopProduct), (_icon, _count, _tier), ())
DESCRIBE_COMPONENT(Cards::ShopProductVip, (Cards::AbstractShopProduct),
                   (_mainRewardCount, _subRewardImage1, _subRewardCount1, _subRewardImage2, _subRewardCount2),
                   ())
DESCRIBE_COMPONENT(Cards::ShopProductResourceSpecialPrice, (Cards::AbstractShopProduct),
                   (_goldIcon, _cubeFieceIcon, _elixirIcon, _resourceText, _resourceCount), ())

namespace UI2::Lobby::Shop::View::ShopProduct {

using namespace Engine;

namespace {

// NameKey is a translation key, not text to show. The colour stays white unless one is given, as
// for cubes.
struct Resource {
    std::string NameKey;
    int Count;
    Engine::Colour Colour = Engine::Colour::White;
};

// Gold wins over jewels, and whatever has neither is taken for a cube. A product with 0 gold and
// 80 jewels gives the jewel name and 80.
Resource ResourceOf(const ProductInfo& product) {
    if (product.GoldAmount >= 1)
        return {"UI.Shop.ProductType.Gold", product.GoldAmount, Colour::FromBytes(231, 199, 93)};
    if (product.JewelAmount >= 1)
        return {"UI.Shop.ProductType.Jem", product.JewelAmount, Colour::FromBytes(116, 186, 221)};
    return {"UI.CubeUIInfo.Grade." + EnumName(product.CubeGrade), product.CubeCount};
}

void ShowLobbySprite(Ref<Picture> picture, std::string_view name) {
    if (picture)
        picture->SetSprite(LoadAllSprite::Instance().GetLobbyUIAtlas(name));
}

}

void ShopProductResource::InitProductNameDescribe() {
    const Resource resource = ResourceOf(Product());
    SetLabel(productName, Translate(resource.NameKey));
    Tint(productName, resource.Colour);
    Show(_tier, Product().CubeCount != 0);
    if (Product().GoldAmount >= 1 || Product().JewelAmount >= 1)
        return;
    SetLabel(_tier, CubeLooks::LevelText(Product().CubeLevel));
    // A cube's count is hidden by InitProductReward, so the name moves into the place that this
    // leaves free.
    if (productName && _count)
        productName->Owner().Transform.SetAnchoredPosition(_count->Owner().Transform.AnchoredPosition());
}

void ShopProductResource::InitProductReward() {
    const Resource resource = ResourceOf(Product());
    SetLabel(_count, resource.Count);
    Tint(_count, resource.Colour);
    // A cube shows its level in _tier instead of a count.
    Show(_count, Product().CubeCount == 0);
    ShowLobbySprite(_icon, Product().Image);
    if (_icon)
        _icon->SetNativeSize();
}

void ShopProductResource::OnClick() {
    // Without a cube there are no contents to explain, so the usual click handling applies.
    if (Product().CubeCount < 1)
        return AbstractShopProduct::OnClick();
    const auto popup = CubeBuyPopup::Instance();
    // The popup buys nothing itself: it calls BuyIfAffordable on this card. The callback is set
    // anew on each click, because the popup instance is shared and may still hold that of another
    // card.
    popup->OnPurchase = {this, &ShopProductResource::BuyIfAffordable};
    popup->OnShow(Product().CubeGrade, ::Lobby::MyInfo::Instance()->MysticOrbLevel(), PriceText(), BuyId());
}

void ShopProductVip::InitProductReward() {
    // The gifts come from the VIP table and not from the product, so they are the same whichever
    // membership product is shown.
    const auto gift = ::Common::StaticInfo::StaticInfoManager::Instance().GetVipInfo()->Vip;
    SetLabel(_mainRewardCount, Product().JewelAmount);
    ShowLobbySprite(_subRewardImage1, "LobbyAtlas_shop_icon_gold3");
    SetLabel(_subRewardCount1, gift.GiftGold);
    ShowLobbySprite(_subRewardImage2, "LobbyAtlas_shop_icon_gem2");
    SetLabel(_subRewardCount2, gift.GiftJewel);
}

void ShopProductResourceSpecialPrice::InitProductReward() {
    const ProductInfo& product = Product();
    // The icons are switched independently of each other, unlike the text below, which names one
    // sort only.
    Show(_goldIcon, product.GoldAmount > 0);
    Show(_cubeFieceIcon, product.CubePiece > 0);
    Show(_elixirIcon, product.TimeElixir > 0);
    // The first amount above 0 is named, in the order gold, cube pieces, elixir. With 0 gold, 30
    // pieces and 5 elixir the text names the pieces and the count is 30.
    const Resource resource =
        product.GoldAmount > 0   ? Resource{"UI.Shop.ProductType.Gold", product.GoldAmount}
        : product.CubePiece > 0  ? Resource{"CraftInfo.CubePiece", product.CubePiece}
        : product.TimeElixir > 0 ? Resource{"UI.Shop.ProductType.Elixir", product.TimeElixir}
                                 : Resource{"", 0};
    SetLabel(_resourceText, resource.NameKey.empty() ? "" : Translate(resource.NameKey));
    SetLabel(_resourceCount, resource.Count);
}

}
