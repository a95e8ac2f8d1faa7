#pragma once

#include "engine/math/Colour.h"
#include "foundation/shared/Types.h"

namespace UI2 {

// The bright colour of a grade's cards among rewards. (Everywhere else a grade has that of GradeInfo.)
Engine::Colour GlowOf(Common::Types::MonsterGrade grade);

}
