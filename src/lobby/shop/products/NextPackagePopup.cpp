/*
 * Fills a popup with the name and rewards of one package, using the ProductRewards helpers on a
 * list that is emptied first. Cards come first, then the cube, then the amounts and any jewels
 * paid back.
 */
#include "lobby/shop/products/NextPackagePopup.h"

#include "collection/rewards/RewardList.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "lobby/shop/products/ProductRewards.h"
#include "staticdata/records/lobby/ProductInfo.h"
#include "staticdata/records/lobby/RewardInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Shop::NextPackagePopup, (UI2::ClosablePopup), (_rewardList, _productNameField),
                   ())

namespace UI2::Lobby::Shop {

void NextPackagePopup::OnShow(const ProductInfo& product) {
    SetLabel(_productNameField, product.Name.GetValue());
    if (!ProductRewards::Clear(_rewardList))
        return;
    RewardList& list = *_rewardList;
    // Fixed cards take precedence; the plate for chosen cards is tried only when there are none.
    if (ProductRewards::FixedCardsOf(product).empty())
        ProductRewards::AddSelectionPlate(list, product);
    else
        ProductRewards::AddFixedCards(list, product);

    // A random cube is listed as a cube, a fixed one as the cards it guarantees. If the fixed cube
    // is unknown, the list ends here without amounts.
    if (product.FixedCubeId == 0)
        ProductRewards::AddCube(list, product);
    else if (!ProductRewards::AddGuaranteedPlates(list, product))
        return;

    ProductRewards::AddAmounts(list, product);
    if (product.PaybackJewelAmount > 0)
        list.OnSetPaybackJewel(product.PaybackJewelAmount);
}

}
