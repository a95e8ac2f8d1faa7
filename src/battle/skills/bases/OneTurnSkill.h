#pragma once

#include "battle/core/skills/SkillImpl.h"

namespace Skill {

// The base of the kinds whose use is over when its turn is cleaned up.
class OneTurnSkill : public SkillImpl {
public:
    void CleanUp(TeamType currentTurnTeam) override;
};

}
