/*
 * Declares the popup that stands between a click on a shop cube and its purchase. The opener sets
 * OnPurchase, then calls OnShow; the purchase itself is left to that callback.
 */
#pragma once

#include "collection/cubes/CubePreviewAnim.h"
#include "lobby/shop/ShopTypes.h"
#include "ui/popups/PagePopup.h"
#include "ui/popups/SinglePopup.h"

namespace UI2 {
class CubeTooltipGrade;
class IndexedComponent;
}

namespace UI2::Lobby::Shop {

// What a cube of the shop may hold, with the button that buys it.
class CubeBuyPopup final : public SinglePopup<CubeBuyPopup, PagePopup> {
public:
    static constexpr auto AssetPath = "ui2/shop:CubeBuyPopup";

    Engine::Action<> OnPurchase; // when the popup has closed

    // The price arrives as finished text, while productId is looked up in the product table for
    // the payment type and the fixed cube.
    void OnShow(::Common::Types::ConsumeGrade cubeGrade, int orbLevel, std::string price, int productId);
    void OnClickPurchase();

protected:
    void Destroyed() override;

private:
    DESCRIBED_FIELDS(CubeBuyPopup)

    void ShowPrice(std::string price, PaymentType payment);

    Engine::Ref<Engine::Button> _purchase;
    Engine::Ref<Engine::Text> _nameField;
    Engine::Ref<Engine::Text> _goldAmount;
    Engine::Ref<Engine::Text> _mysticOrbLevel;
    Engine::Ref<Engine::Text> _totalTextField;
    Engine::Ref<Engine::Picture> _cubeImage;
    Engine::Ref<CubeTooltipGrade> _cubeTooltipGrade;
    // Each of these gets the same index, taken from the cube's grade.
    std::vector<Engine::Ref<IndexedComponent>> _indexedGrades;
    CubePreviewAnim _cubePreviewAnim;
};

}
