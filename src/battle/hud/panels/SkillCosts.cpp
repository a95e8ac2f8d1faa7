/*
 * Adds up what skills cost by their records; an id listed twice is paid twice, and an empty list
 * costs 0.
 */
#include "battle/hud/panels/SkillCosts.h"

#include "battle/core/skills/SkillHelper.h"
#include "staticdata/records/battle/skills/SkillInfo.h"

namespace Hud {

int CostOf(int skillId) {
    const auto skill = Skill::Helper::FindRecord(skillId);
    return skill ? skill->UsingCost : 0;
}

int CostOf(const std::vector<int>& skillIds) {
    int sum = 0;
    for (const int id : skillIds)
        sum += CostOf(id);
    return sum;
}

}
