/*
 * Thin wrappers that pass card data on to a ProductCardFace and switch the marks around it. Data
 * and state are set by separate calls, so a caller has to make both.
 */
#include "collection/rewards/choice/ProductCardElements.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "staticdata/records/lobby/RewardInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::ProductSelectableCardElement, (),
                   (_face, _check, _cardInfoButton, _confirm, _confirmButtonText, _confirmButtonBackground),
                   ())
DESCRIBE_COMPONENT(UI2::ProductSelectedCardElement, (), (_face, _plusIcon), ())

namespace UI2 {

using Common::StaticData::Reward::CardInfo;

void ProductSelectableCardElement::OnSetData(const CardInfo& card) {
    _face->OnSetData(card);
}

void ProductSelectableCardElement::ActiveCheck(bool isFree) {
    // The flag is inverted: a free card, true, hides the mark.
    Show(_check, !isFree);
}

void ProductSelectableCardElement::SetButtonText(std::string text) {
    SetLabel(_confirmButtonText, std::move(text));
}

void ProductSelectableCardElement::SetButtonColor(const Engine::Colour& color) {
    Tint(_confirmButtonBackground, color);
}

void ProductSelectedCardElement::OnSetData(const CardInfo& card) {
    _face->OnSetData(card);
}

void ProductSelectedCardElement::Active(bool isFilled) {
    // Face and plus icon take opposite values, so a slot shows either its card or the invitation
    // to add one, not both.
    Show(_face, isFilled);
    Show(_plusIcon, !isFilled);
}

}
