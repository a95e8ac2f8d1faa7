/*
 * Looks skills up in the static tables and adds up what they cost; both sums rest on FindSkill,
 * whose null becomes a cost of 0.
 */
#include "battle/hud/screen/SkillCosts.h"

#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace Hud {

using Common::StaticInfo::StaticInfoManager;

std::shared_ptr<const Common::StaticData::Skill::SkillInfo> FindSkill(int id) {
    const auto& skills = StaticInfoManager::Instance().SkillInfos();
    return skills.Exist(id) ? skills[id] : nullptr;
}

int CostOf(int skillId) {
    const auto skill = FindSkill(skillId);
    return skill ? skill->UsingCost : 0;
}

int CostOf(const std::vector<int>& skillIds) {
    int sum = 0;
    // An id listed twice is paid for twice, and an empty list costs 0.
    for (const int id : skillIds)
        sum += CostOf(id);
    return sum;
}

}
