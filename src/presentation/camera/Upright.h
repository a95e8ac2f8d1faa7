#pragma once

#include "engine/scene/Component.h"

namespace Presentation {

// Keeps a flat figure the right way up on the screen, however its parents turn and whichever side looks: its
// own +z is always up there. The camera looks straight down and cannot show height, so what is in the air is
// also drawn larger, and further up than its shadow.
class Upright final : public Engine::Component {
protected:
    void Shown() override { LateStep(); }
    void LateStep() override;
};

}
