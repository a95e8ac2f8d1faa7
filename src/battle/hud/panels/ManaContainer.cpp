/*
 * Writes a skill's cost and tints its icon and number alike.
 */
#include "battle/hud/panels/ManaContainer.h"

#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"

DESCRIBE_COMPONENT(Hud::ManaContainer, (), (manaIcon, manaText, OnColor, OffColor), ())

namespace Hud {

using namespace Engine;

void ManaContainer::SetText(std::string cost) {
    SetLabel(manaText, std::move(cost));
}

void ManaContainer::SetColor(const Colour& colour) {
    // Icon and text are checked separately, so a container with just one of them still takes the
    // colour.
    if (manaIcon)
        manaIcon->SetColour(colour);
    if (manaText)
        manaText->SetColour(colour);
}

}
