#pragma once

#include "foundation/shared/Types.h"
#include "staticdata/tables/RecordPart.h"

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
    std::vector<RecordPart<ConditionInfo>> SubConditions;
};

}
