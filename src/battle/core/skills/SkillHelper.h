#pragma once

#include "foundation/shared/Types.h"
#include "staticdata/tables/RecordPointer.h"

#include <glm/vec3.hpp>

#include <string_view>

namespace Common::StaticData::Skill {
struct SkillInfo;
}

namespace Skill::Helper {

// None for an unknown id, and no line in the log.
Common::StaticInfo::RecordPointer<Common::StaticData::Skill::SkillInfo> FindRecord(int skillId);
// Used on a picked actor before the shot, and not with it.
bool IsInstant(const Common::StaticData::Skill::SkillInfo& skill);
bool CanPick(const Common::StaticData::Skill::SkillInfo& skill, Common::Types::InstantSkillType target);

bool IsCanActive(Common::Types::ToggleSkillResult result);
// "(1.5, 2)" is (1.5, 0, 2) on the ground; a text that is not two numbers is the zero vector.
glm::vec3 StringToVector3(std::string_view text);

}
