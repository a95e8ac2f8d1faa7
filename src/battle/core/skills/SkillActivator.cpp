#include "battle/core/skills/SkillActivator.h"

namespace Battle {

SkillActivator::SkillActivator() = default;
SkillActivator::~SkillActivator() = default;
bool SkillActivator::CanUseSkill(int skillId) const {
    return false;
}
bool SkillActivator::CanUseAnySkill() const {
    return false;
}

}
