/*
 * Makes and shows the text for a number's next value.
 */
#include "collection/tooltips/widgets/NextValue.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"

DESCRIBE_COMPONENT(UI2::NextValue, (), (_label, _hint), ())

namespace UI2 {

using Foundation::FormatNumber;

std::string NextValue::TextFor(float value, float next, std::string_view numberFormat) {
    // The formatted texts are compared, not the floats, so a change too small for the format gives
    // no arrow.
    std::string text = FormatNumber(next, numberFormat);
    return text == FormatNumber(value, numberFormat) ? "" : "<size=20>▶ </size>" + text;
}

void NextValue::Set(std::string text, bool isUpgradable) {
    // Comes before SetHint, which decides by this text whether to show the object.
    _label->SetText(std::move(text));
    SetHint(isUpgradable);
}

void NextValue::SetHint(bool isUpgradable) {
    Owner().SetShown(!_label->GetText().empty());
    _hint->SetEnabled(isUpgradable);
    // The clip may have stopped halfway through a fade, so the label is made opaque again.
    _label->SetAlpha(1);
}

}
