/*
 * Ends the use right after the base class's clean-up.
 */
#include "battle/skills/bases/OneTurnSkill.h"

namespace Skill {

void OneTurnSkill::CleanUp(TeamType currentTurnTeam) {
    SkillImpl::CleanUp(currentTurnTeam);
    SkillEnd();
}

}
