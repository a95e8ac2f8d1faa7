#pragma once

#include "collection/rewards/choice/ProductCardFace.h"
#include "engine/math/Colour.h"

#include <string>

namespace Engine {
class Button;
}

// The cards of the ProductCardSelectPopup.
namespace UI2 {

// One that is on offer, or the larger copy of it with the buttons.
class ProductSelectableCardElement final : public Engine::Component {
public:
    void OnSetData(const Common::StaticData::Reward::CardInfo& card);
    // The mark of a chosen card shows with `false`.
    void ActiveCheck(bool isFree);
    void SetButtonText(std::string text);
    void SetButtonColor(const Engine::Colour& color);

    Engine::Ref<ProductCardFace> Face() const { return _face; }
    Engine::Ref<Engine::Button> CardInfoButton() const { return _cardInfoButton; }
    Engine::Ref<Engine::Button> Confirm() const { return _confirm; }

private:
    DESCRIBED_FIELDS(ProductSelectableCardElement)

    Engine::Ref<ProductCardFace> _face;
    Engine::Ref<Engine::SceneObject> _check;
    // Only the larger copy has these.
    Engine::Ref<Engine::Button> _cardInfoButton;
    Engine::Ref<Engine::Button> _confirm; // adds or removes the card
    Engine::Ref<Engine::Text> _confirmButtonText;
    Engine::Ref<Engine::Picture> _confirmButtonBackground;
};

// A slot for a chosen one.
class ProductSelectedCardElement final : public Engine::Component {
public:
    void OnSetData(const Common::StaticData::Reward::CardInfo& card);
    void Active(bool isFilled);

    Engine::Ref<ProductCardFace> Face() const { return _face; }

private:
    DESCRIBED_FIELDS(ProductSelectedCardElement)

    Engine::Ref<ProductCardFace> _face;
    Engine::Ref<Engine::SceneObject> _plusIcon;
};

}
