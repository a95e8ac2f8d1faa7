#pragma once

#include "foundation/shared/Types.h"

#include <memory>
#include <string>
#include <vector>

namespace Common::StaticData::Mission {

struct ConditionParam {
    Types::ConditionParamType Type = Types::ConditionParamType::None;
    std::string Value; // read it with ParamParser
};

// A goal, a rule or a piece of guidance of a stage.
struct ConditionInfo {
    std::string Id; // names the kind of condition
    std::vector<ConditionParam> Params;
    std::vector<std::shared_ptr<ConditionInfo>> SubConditions;
};

}
