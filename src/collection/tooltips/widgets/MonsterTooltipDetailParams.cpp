/*
 * Gives a row of detailed numbers its background colour by its place in the list. Indices 0, 2 and
 * 4 get CrosslineColor2, 1 and 3 get CrosslineColor1, so the index has to count from 0.
 */
#include "collection/tooltips/widgets/MonsterTooltipDetailParams.h"

#include "collection/tooltips/widgets/NextValue.h"
#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::MonsterTooltipDetailParams, (),
                   (Title, ValueText, NextValueText, CrosslineColor1, CrosslineColor2), ())

namespace UI2 {

using namespace Engine;

void MonsterTooltipDetailParams::Stripe(size_t index) {
    Tint(Get<Picture>(), index % 2 == 0 ? CrosslineColor2 : CrosslineColor1);
}

}
