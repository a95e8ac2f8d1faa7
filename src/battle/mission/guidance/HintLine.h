#pragma once

#include "battle/core/queries/GetGuideLineHitInfo.h"

#include <span>
#include <vector>

namespace Battle {

class GuideLineRenderer;

// The blue path that a lesson suggests.
class HintLine {
public:
    static constexpr int UsualWallBounces = 2;

    // Where the monster would slide, as far as its own guide line would tell.
    static std::vector<glm::vec3> Predict(const Actor& shooter, glm::vec3 direction,
                                          int wallBounces = UsualWallBounces,
                                          const TouchActorFunc& onTouch = {});

    // That path; for one that is lobbed, the way to the enemy that it is to land on.
    void Show(const Actor& shooter, glm::vec3 direction);
    void Show(const Actor& shooter, std::span<const glm::vec3> points);
    void Hide();
    void Destroy();

private:
    Engine::Ref<GuideLineRenderer> _renderer; // made at the first showing
};

}
