#pragma once

#include "engine/math/Curve.h"
#include "engine/scene/Component.h"

namespace UI2 {

// Carries an authored curve, such as the height of a missile over the time of its flight.
class CurveHolder final : public Engine::Component {
public:
    Engine::Curve Curve;
};

}
