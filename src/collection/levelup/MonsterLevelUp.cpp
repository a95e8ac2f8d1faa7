/*
 * Fills the lines first, then hands level and remaining copies to the base for the motion.
 */
#include "collection/levelup/MonsterLevelUp.h"

#include "engine/reflect/Describe.h"

DESCRIBE_COMPONENT(UI2::MonsterLevelUp, (UI2::MonsterGainsPopup), (), ())

namespace UI2 {

void MonsterLevelUp::OnShow(int monsterId, int level, int count) {
    ShowGains(monsterId, level);
    OnSetLevelInfo(monsterId, level, count);
}

}
