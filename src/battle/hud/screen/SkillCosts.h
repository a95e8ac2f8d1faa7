#pragma once

#include <memory>
#include <vector>

namespace Common::StaticData::Skill {
struct SkillInfo;
}

namespace Hud {

// None for an id that is no skill's.
std::shared_ptr<const Common::StaticData::Skill::SkillInfo> FindSkill(int id);

// In mana; an unknown skill is free.
int CostOf(int skillId);
int CostOf(const std::vector<int>& skillIds);

}
