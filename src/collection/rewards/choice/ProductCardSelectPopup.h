#pragma once

#include "staticdata/records/lobby/RewardInfo.h"
#include "ui/popups/SinglePopup.h"
#include "ui/widgets/TemplateRows.h"

namespace Engine {
class Text;
}

namespace UI2 {

class ProductSelectableCardElement;
class ProductSelectedCardElement;

// Lets the player pick the cards of a reward, and claims them. They are paid for, so the only way out is to
// confirm.
class ProductCardSelectPopup final : public SinglePopup<ProductCardSelectPopup, PopupController> {
public:
    static constexpr auto AssetPath = "ui2/shop:ProductCardSelect";

    void OnShow(int rewardId);
    void Close();

protected:
    void Created() override;
    void FrameStep() override;
    void Destroyed() override;

private:
    DESCRIBED_FIELDS(ProductCardSelectPopup)

    // A card is known by its place in the offer.
    bool IsChosen(size_t card) const;
    void ShowDetail(size_t card);
    void HideDetail();
    void ShowTooltip();
    void Toggle(size_t card);
    void Refresh();
    void Confirm();

    Engine::Ref<Engine::Text> _title;
    Engine::Ref<ProductSelectableCardElement> _selectableCardElement;
    Engine::Ref<ProductSelectedCardElement> _selectedCardElement;
    Engine::Ref<ProductSelectableCardElement> _selectCard; // floats over the one that was pressed
    Engine::Ref<Engine::Button> _confirm;
    Engine::Ref<Engine::SceneObject> _lock; // dims the offer once the choice is complete

    TemplateRows<ProductSelectableCardElement> _selectableCards;
    TemplateRows<ProductSelectedCardElement> _selectedCards;
    std::vector<Common::StaticData::Reward::CardInfo> _offer;
    std::vector<size_t> _chosen; // in the order of choosing
    size_t _detailed = 0;
    int _rewardId = 0;
};

}
