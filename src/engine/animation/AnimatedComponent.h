#pragma once

#include "engine/scene/Component.h"

namespace Engine {

// The base of what moves by itself: it is moved on once a frame, after routines and tweens, while it is shown
// and enabled. At time scale 0 it stands still.
class AnimatedComponent : public Component {
public:
    // For the frame loop.
    static void StepAll();

protected:
    // `seconds` is 0 in the frame in which it was shown.
    virtual void Animate(float seconds) = 0;

    void Shown() override;
    void Hidden() override;
};

}
