#pragma once

#include "ui/popups/SinglePopup.h"
#include "ui/widgets/TemplateRows.h"

namespace Engine {
class Picture;
class Text;
}

namespace UI2 {

class ProductCardFace;

// Lists the cards from which a product lets the player choose. A tap on one opens its tooltip.
class CardSelectProductTooltip final : public SinglePopup<CardSelectProductTooltip> {
public:
    static constexpr auto AssetPath = "ui2/common:CardSelectProductTooltip";

    void OnShow(int selectCardInfoId);

private:
    DESCRIBED_FIELDS(CardSelectProductTooltip)

    Engine::Ref<ProductCardFace> _element;
    Engine::Ref<Engine::Text> _title;
    Engine::Ref<Engine::Text> _desc;
    Engine::Ref<Engine::Picture> _productIcon;

    TemplateRows<ProductCardFace> _cards;
};

}
