#pragma once

#include "engine/scene/SceneObject.h"

#include <array>

namespace Battle {

class AbstractArrow;

enum class ArrowType { Reflection, Penetration, HighAngle };

// Keeps one aiming arrow of each type for all monsters of a battle, below its own object.
//
//     const auto sharer = inputHandler->Owner().Add<ArrowSharer>();
class ArrowSharer final : public Engine::Component {
public:
    // Made at the first asking. None when its template is missing.
    Engine::Ref<AbstractArrow> Get(ArrowType type);

private:
    std::array<Engine::Ref<AbstractArrow>, 3> _arrows;
};

}
