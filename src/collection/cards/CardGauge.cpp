/*
 * Draws a card's level and progress from numbers passed in, swapping the count for the sign of the
 * top level when isMax is set.
 */
#include "collection/cards/CardGauge.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::CardGauge, (), (_prograssBar, _level, _progressBarCount, _maxLevel), ())

namespace UI2 {

using namespace Engine;
using Foundation::FormatText;

void CardGauge::OnSetData(int current, int max, int level, bool isMax) {
    _prograssBar->SetFillAmount(ShareOf(current, max));
    // Blue while copies are short, green from the exact number on: 9/10 is blue, 10/10 green.
    _prograssBar->SetColour(current < max ? Colour::FromBytes(0, 153, 255) : Colour::FromBytes(37, 197, 33));
    SetLabel(_progressBarCount, FormatText("{0}/{1}", current, max));
    SetLabel(_level, FormatText("LV.{0}", level));
    Show(_progressBarCount, !isMax);
    Show(_maxLevel, isMax);
}

}
