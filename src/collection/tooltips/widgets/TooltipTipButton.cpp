/*
 * Lets a button and its message bubble take turns on the screen. A click opens the bubble and
 * hides the button, and the bubble's hide signal brings the button back. The derived classes only
 * supply the message, which is read at each opening, so it can be set or replaced at any time
 * before that.
 */
#include "collection/tooltips/widgets/TooltipTipButton.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "foundation/util/FormatText.h"
#include "ui/Widgets.h"
#include "ui/tips/TipMessage.h"

DESCRIBE_COMPONENT(UI2::TooltipTipButton, (), (_tipMessage, _button), ())
DESCRIBE_COMPONENT(UI2::MonsterTooltipSizeTip, (UI2::TooltipTipButton), (), ())
DESCRIBE_COMPONENT(UI2::SkillTooltipCastTypeTip, (UI2::TooltipTipButton), (), ())

namespace UI2 {

using namespace Engine;
using Foundation::FormatText;

void TooltipTipButton::Started() {
    _button->Clicked.Add({this, &TooltipTipButton::Open});
    _tipMessage->OnHide.Add({this, [this] { Show(_button, true); }});
}

void TooltipTipButton::Open() {
    _tipMessage->OnShow(_message);
    Show(_button, false);
}

void MonsterTooltipSizeTip::OnSetMessage(Common::Types::SizeType size) {
    using enum Common::Types::SizeType;
    // The text is translated here and kept, so opening the bubble looks nothing up.
    if (size == Small || size == Medium || size == Large)
        _message = Translate(FormatText("UI.Tooltip.Monster.SizeType.{0}.Desc", EnumName(size)));
}

}
