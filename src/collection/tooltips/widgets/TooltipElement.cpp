/*
 * Fills one entry of a tooltip with title, value, next value, icon and action. Setting the data
 * hands the value on to the setter for the current value, so that the value alone can be renewed
 * later without touching title or icon. The next value is hidden at creation and is written
 * through its own widget.
 */
#include "collection/tooltips/widgets/TooltipElement.h"

#include "collection/tooltips/widgets/NextValue.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "services/LoadAllSprite.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::TooltipElement, (), (_titleField, _valueField, _nextValueField, _icon, _actionField),
                   ())

namespace UI2 {

void TooltipElement::Created() {
    Show(_nextValueField, false);
}

void TooltipElement::OnSetData(std::string title, std::string value, const std::string& iconName) {
    SetLabel(_titleField, WithLineBreaks(std::move(title)));
    OnSetCurrentValue(std::move(value));
    if (_icon && iconName.starts_with("Card"))
        _icon->SetSprite(LoadAllSprite::Instance().GetCardAtlas(iconName));
    else if (_icon && iconName.starts_with("Monster"))
        _icon->SetSprite(LoadAllSprite::Instance().GetMonsterAtlas(iconName));
}

void TooltipElement::OnSetCurrentValue(std::string value) {
    SetLabel(_valueField, std::move(value));
}

void TooltipElement::OnSetNextData(std::string nextValue, bool isUpgradable, bool isMaxLevel) {
    if (_nextValueField)
        _nextValueField->Set(isMaxLevel ? "" : std::move(nextValue), isUpgradable);
}

void TooltipElement::OnShowNextData(bool isUpgradable) {
    if (_nextValueField)
        _nextValueField->SetHint(isUpgradable);
}

void TooltipElement::OnSetAction(std::string name) {
    // The name has to be tested before the next line moves it away.
    Show(_actionField, !name.empty());
    SetLabel(_actionField, std::move(name));
}

}
