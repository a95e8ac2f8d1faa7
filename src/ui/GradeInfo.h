#pragma once

#include "engine/math/Colour.h"
#include "foundation/shared/Types.h"

#include <string>

namespace UI2 {

struct GradeModel {
    Engine::Colour Color;
    std::string Name;
    Common::Types::MonsterGrade Grade{};
};

// How the grade of a card is shown, wherever it is.
namespace GradeInfo {
// In the language of the moment. Throws KeyNotFoundError for Unknown.
GradeModel GetInfo(Common::Types::MonsterGrade grade);
}

}
