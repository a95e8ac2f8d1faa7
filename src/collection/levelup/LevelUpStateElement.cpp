/*
 * Counts one raised number up from its old value and then reveals the gain. OnSetData must come
 * first, since it stores the format, the gain and the total that the motion later reads.
 * OnPlayMotion shows the row and steps the number on, and Complete ends the count and raises
 * OnCompletMotion.
 */
#include "collection/levelup/LevelUpStateElement.h"

#include "collection/levelup/LevelUpElementContainer.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "services/LoadAllSprite.h"
#include "ui/Widgets.h"

#include <algorithm>

DESCRIBE_COMPONENT(UI2::LevelUpStateElement, (),
                   (_titleField, _valueField, _addValueField, _icon, _background), ())

namespace UI2 {

using namespace Engine;
using Foundation::FormatNumber;

void LevelUpStateElement::OnSetData(std::string title, float value, float addValue,
                                    const std::string& iconSpriteName, std::string numberFormat,
                                    bool showsBackground) {
    _numberForamt = std::move(numberFormat);
    _addCount = addValue;
    _totalCount = value + addValue;
    SetLabel(_titleField, WithLineBreaks(std::move(title)));
    _icon->SetSprite(LoadAllSprite::Instance().GetCardAtlas(iconSpriteName));
    ShowValue(value);
    const std::string gain = FormatNumber(addValue, _numberForamt);
    // The format may already supply a sign, so a plus is added just where none is there. A gain of
    // zero leaves the label empty.
    const bool hasSign = gain.starts_with('+') || gain.starts_with('-');
    SetLabel(_addValueField, addValue == 0 ? "" : hasSign ? gain : "+" + gain);
    Show(_addValueField, false);
    Show(_background, showsBackground);
}

void LevelUpStateElement::ShowValue(float value) {
    _value = value;
    SetLabel(_valueField, FormatNumber(value, _numberForamt));
}

void LevelUpStateElement::OnPlayMotion() {
    Show(Container, true);
    Owner().SetShown(true);
    // A gain under 24 is spread over 24 updates, a larger one over 48: 12 gives steps of 0.5, 96
    // gives steps of 2.
    const bool isSmall = _addCount / 48 < 0.5f;
    const float step = _addCount / (isSmall ? 24.f : 48.f);
    _motion = Tween::Sequence()
                  .Wait(isSmall ? 0.4f : 0.8f)
                  .OnUpdate({this, [this, step] { ShowValue(std::min(_value + step, _totalCount)); }})
                  .OnEnd({this, &LevelUpStateElement::Complete});
}

void LevelUpStateElement::Complete() {
    // The number of updates in the wait can vary, so the exact total is set here.
    ShowValue(_totalCount);
    Show(_addValueField, true);
    OnCompletMotion();
}

}
