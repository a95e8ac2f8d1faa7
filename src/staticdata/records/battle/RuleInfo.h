#pragma once

#include "staticdata/tables/KeyData.h"
#include "staticdata/tables/RecordPart.h"

#include <vector>

namespace Common::StaticData {

// What a kind of match changes for one side or both.
struct RuleInfo : StringKeyData {
    struct StatusInfo {
        struct FloatProcedure {
            Types::ControllableStatusType Type = Types::ControllableStatusType::Undefined;
            Types::StatusModifyType ModifyType = Types::StatusModifyType::Undefined;
            float Value = 0;
        };
        struct IntProcedure {
            Types::ControllableStatusType Type = Types::ControllableStatusType::Undefined;
            Types::StatusModifyType ModifyType = Types::StatusModifyType::Undefined;
            int Value = 0;
        };

        Types::TeamType Team = Types::TeamType::Gray;
        float UIMultiplier = 0; // the rule's strength as lists of matches show it
        std::vector<FloatProcedure> FloatStatuses;
        std::vector<IntProcedure> IntStatuses;
    };

    std::vector<RecordPart<StatusInfo>> StatusInfos;
};

}
