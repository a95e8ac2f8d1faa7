#pragma once

#include "lobby/shop/ShopTypes.h"
#include "ui/popups/SinglePopup.h"

namespace UI2 {
class RewardList;
}

namespace UI2::Lobby::Shop {

// A look into the package that comes on sale when the one before it is bought.
class NextPackagePopup final : public SinglePopup<NextPackagePopup> {
public:
    static constexpr auto AssetPath = "ui2/shop:NextPackagePopup";

    void OnShow(const ProductInfo& product);

private:
    DESCRIBED_FIELDS(NextPackagePopup)

    Engine::Ref<RewardList> _rewardList;
    Engine::Ref<Engine::Text> _productNameField;
};

}
