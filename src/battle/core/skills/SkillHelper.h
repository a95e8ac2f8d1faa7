#pragma once

#include "foundation/shared/Types.h"

#include <glm/vec3.hpp>

#include <string_view>

namespace Skill::Helper {

bool IsCanActive(Common::Types::ToggleSkillResult result);
// "(1.5, 2)" is (1.5, 0, 2) on the ground; a text that is not two numbers is the zero vector.
glm::vec3 StringToVector3(std::string_view text);

}
