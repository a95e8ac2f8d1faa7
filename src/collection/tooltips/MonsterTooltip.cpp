/*
 * Registers the monster popup and adds a way to float it on top before it is filled.
 */
#include "collection/tooltips/MonsterTooltip.h"

#include "engine/reflect/Describe.h"

DESCRIBE_COMPONENT(UI2::MonsterTooltip, (UI2::CardTooltip), (), ())

namespace UI2 {

void MonsterTooltip::OnShowLevelInfo(int cardId, int level, bool floatsOnTop) {
    if (floatsOnTop)
        FloatOnTop();
    OnShowLevelInfo(cardId, level);
}

}
