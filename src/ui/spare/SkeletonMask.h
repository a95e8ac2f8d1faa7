#pragma once

#include "engine/scene/Component.h"

namespace UI2 {

// Beside a picture with a mask: lets that mask cut the animated characters below it.
class SkeletonMask final : public Engine::Component {
protected:
    void Created() override;
};

}
