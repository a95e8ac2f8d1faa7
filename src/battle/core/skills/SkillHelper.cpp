/*
 * Looks up skill records, answers questions about instant skills and results of choosing, and
 * reads positions from text. Nothing is stored here.
 */
#include "battle/core/skills/SkillHelper.h"

#include "battle/core/world/Tables.h"
#include "engine/base/Errors.h"
#include "engine/base/NumberText.h"
#include "engine/reflect/TypeDescription.h"
#include "foundation/core/Debug.h"
#include "staticdata/records/battle/skills/SkillInfo.h"

#include <cmath>

namespace Skill::Helper {

using Common::StaticData::Skill::SkillInfo;
using Common::Types::InstantSkillType;
using Common::Types::ToggleSkillResult;

// Null for an unknown id; callers that use the result unchecked must know that the id exists.
Common::StaticInfo::RecordPointer<SkillInfo> FindRecord(int skillId) {
    const auto& records = Battle::Tables().SkillInfos();
    return records.Exist(skillId) ? records[skillId] : nullptr;
}

bool IsInstant(const SkillInfo& skill) {
    return skill.InstantSkillType() != InstantSkillType::None;
}

// The types are bit flags, and one shared bit is enough: a skill with bits 1 and 2 set picks
// target 2 but not target 4.
bool CanPick(const SkillInfo& skill, InstantSkillType target) {
    return (static_cast<int>(skill.InstantSkillType()) & static_cast<int>(target)) != 0;
}

bool IsCanActive(ToggleSkillResult result) {
    return result == ToggleSkillResult::Select || result == ToggleSkillResult::Instant;
}

// "(1.5, -2)" becomes (1.5, 0, -2), and the parentheses may be missing. Failure gives the zero
// vector, which a caller can't tell from a real "(0, 0)".
glm::vec3 StringToVector3(std::string_view text) {
    constexpr std::string_view Separator = ", ";
    if (text.size() >= 2 && text.starts_with('(') && text.ends_with(')'))
        text = text.substr(1, text.size() - 2);
    // Exactly one separator is allowed, so three numbers give zero, without a warning.
    const size_t separator = text.find(Separator);
    if (separator == std::string_view::npos || separator != text.rfind(Separator))
        return glm::vec3(0);
    try {
        const float x = Engine::ParseFloat(text.substr(0, separator));
        const float z = Engine::ParseFloat(text.substr(separator + Separator.size()));
        // Infinity and NaN are refused like unreadable text, so they can't get into a position.
        if (std::isfinite(x) && std::isfinite(z))
            return {x, 0, z};
    } catch (const Engine::Error&) { // told below
    }
    Debug::LogWarningFormat("Skill result is not a position : {}", text);
    return glm::vec3(0);
}

}
