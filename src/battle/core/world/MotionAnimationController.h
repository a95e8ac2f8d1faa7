#pragma once

#include "foundation/core/SingletonComponent.h"
#include "foundation/core/WaitObjects.h"

namespace Battle {

// Slow motion and speed-ups of the whole battle, along a curve of the shared "MotionAnimations". The speed
// stays where the curve ends. Ending the task skips to there.
class MotionAnimationController final : public Foundation::SingletonComponent<MotionAnimationController> {
public:
    // Over seconds of the usual speed: those of the curve, or `manualTime` when that is above 0.
    std::shared_ptr<Foundation::WaitForTask> Animate(const std::string& id, float manualTime = 0);
    // Over the frames of the battle's clock, from `startFrame` on.
    std::shared_ptr<Foundation::WaitForTask> AnimateInFrame(const std::string& id, int startFrame);

protected:
    void Init() override {}
};

}
