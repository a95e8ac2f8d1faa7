#pragma once

#include "battle/input/guides/AbstractArrow.h"
#include "presentation/effects/StoppableEffect.h"

#include <array>

namespace Battle {

// The arrow of a monster that is lobbed: an arc to the place where it will land, which lies the further off
// the longer the pull is. A SplineController beside it draws the arc.
class HighAngleArrow final : public AbstractArrow {
public:
    void SetActive(bool active) override;
    void SetDistance(float dist, float min, float max) override;
    // Never off the screen, nor under the panel at its bottom.
    glm::vec3 GetArrivedPosition() const override;

    // The arc runs through the middle three; the outer two bend its ends.
    std::array<glm::vec3, 5> GetArrowControlPoints(float midFactor) const;
    // Leans the apex of a long arc toward the arena's middle, so that it looks curved from above.
    glm::vec3 AdjustToCenter(glm::vec3 start, glm::vec3 mid, glm::vec3 end) const;

    float MidFactor = 0.45f; // where along the way the apex lies
    float HeightFactor = 3;
    float UnderHeightFactor = -10;
    float MaxHeight = 70;
    float MaxScreenSize = 50; // an arc of this length has its apex above the middle
    float DistanceFactor = 2.3f;
    float MinArrowWidth = 4, MaxArrowWidth = 4;
    Engine::Ref<Engine::SceneObject> ArrivedPositionObj;

private:
    float _reach = 0;
    Presentation::StoppableEffect _targetPositionEffectSerial;
};

}
