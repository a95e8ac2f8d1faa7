#pragma once

#include "foundation/shared/Types.h"

#include <vector>

namespace Common::StaticData {

struct TutorialStepInfo {
    struct IdWithType {
        int Id = 0; // of a mission
        Types::TutorialType Type = Types::TutorialType::Undefined;
    };

    std::vector<IdWithType> TutorialIds; // as a new player goes through them
};

}
