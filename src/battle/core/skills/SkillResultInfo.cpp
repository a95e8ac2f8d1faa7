/*
 * Reads a step's text value as a number, so that a bad text costs one step and a log line rather
 * than an Engine::Error.
 */
#include "battle/core/skills/SkillResultInfo.h"

#include "battle/core/actors/Actor.h"
#include "engine/base/Errors.h"
#include "engine/base/NumberText.h"
#include "engine/reflect/TypeDescription.h"
#include "foundation/core/Debug.h"

#include <algorithm>
#include <cmath>

namespace Controllers {

Engine::Ref<Battle::Actor> SkillResultInfo::Actor() const {
    return HitActor ? HitActor->AsActor() : nullptr;
}

std::optional<float> SkillResultInfo::Number() const {
    try {
        // A parsed infinity or NaN fails this test and falls through to the same log line.
        if (const float number = Engine::ParseFloat(Param.second); std::isfinite(number))
            return number;
    } catch (const Engine::Error&) { // told below
    }
    Debug::LogWarningFormat("Skill result is not a number : {}", Param.second);
    return std::nullopt;
}

std::optional<int> SkillResultInfo::WholeNumber() const {
    // Keeps the cast within int, since converting a float beyond it is undefined: 12.7 gives 12,
    // 5e9 gives 1000000000.
    static constexpr float Largest = 1e9f;
    return Number().transform(
        [](float number) { return static_cast<int>(std::clamp(number, -Largest, Largest)); });
}

}
