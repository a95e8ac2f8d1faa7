#include "battle/core/skills/SkillResultInfo.h"

#include "engine/base/Errors.h"
#include "engine/reflect/TypeDescription.h"
#include "foundation/core/Debug.h"

#include <cmath>

namespace Controllers {

std::optional<float> SkillResultInfo::Number() const {
    try {
        if (const float number = Engine::ParseFloat(Param.second); std::isfinite(number))
            return number;
    } catch (const Engine::Error&) { // told below
    }
    Debug::LogWarningFormat("Skill result is not a number : {}", Param.second);
    return std::nullopt;
}

}
