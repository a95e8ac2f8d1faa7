#pragma once

#include "foundation/shared/Types.h"

#include <optional>
#include <string>
#include <vector>

namespace Battle {

// What the text of a parameter must hold.
enum class ParamValueType { None, Int, Float, Bool, String, TeamType, Vector2, Vector3, Enumeration };

struct ParamDescInfo {
    std::string Description;
    Common::Types::ConditionParamType ParamType{};
    ParamValueType ValueType = ParamValueType::None;
    bool Optional = false;
};

// What a kind of condition says of itself to those who write stages. No battle reads it.
struct ConditionDescInfo {
    using ParamList = std::vector<ParamDescInfo>;

    std::string Description; // empty for a kind that does not describe itself
    std::optional<ParamList> NeedParams = std::nullopt;
};

}
