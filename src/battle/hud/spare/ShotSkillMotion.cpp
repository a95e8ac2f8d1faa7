/*
 * Hides its element when it starts, so that it is unseen until shown.
 */
#include "battle/hud/spare/ShotSkillMotion.h"

#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"

DESCRIBE_COMPONENT(Hud::ShotSkillMotion, (), (_element), ())

namespace Hud {

void ShotSkillMotion::Started() {
    Show(_element, false);
}

}
