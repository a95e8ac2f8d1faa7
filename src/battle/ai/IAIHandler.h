#pragma once

#include "battle/input/touch/ITouchHandler.h"

namespace Battle {

// Hears what the computer opponent does: all that a player's fingers could, and the use of skills.
class IAIHandler : public ITouchHandler {
public:
    // With the target 0 the skill goes with the next shot.
    virtual void OnUseSkill(int skillId, int targetSerial) = 0;
};

}
