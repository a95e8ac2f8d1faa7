/*
 * Holds one mark slot that is filled, counted up and later released for reuse.
 */
#include "battle/hud/actors/MarkIcon.h"

#include "battle/hud/screen/Widgets.h"
#include "engine/animation/Animator.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"

DESCRIBE_COMPONENT(Hud::MarkIcon, (UI2::Icon), (_countText, _frame), ())

namespace Hud {

using namespace Engine;

// Set IsBuffType before this call: the label depends on it, and an unchanged count returns before
// the label is written again.
void MarkIcon::SetCount(int count) {
    if (std::exchange(_count, count) == count)
        return;
    Get<Animator>()->SetTrigger("Count");
    SetLabel(_countText, count >= 1 && IsBuffType ? std::to_string(count) : "");
}

void MarkIcon::SetFrameColor(const Colour& colour) {
    _frame->SetColour(colour);
}

void MarkIcon::Release() {
    Owner().SetShown(false);
    IsTaken = false;
    _count = 0;
    SetLabel(_countText, "");
    SetFrameColor(Colour::Clear);
}

}
