#pragma once

#include "engine/scene/SceneObject.h"

#include <vector>

namespace Hud {

// Covers the part of a summoner's bar that the chosen skills are going to cost. Authored as wide as the bar,
// hanging on its right edge.
class ConsumeHpMark final : public Engine::Component {
public:
    void OnShowMark(int currentHp, int maxHp, const std::vector<int>& skillIds);
    void OnHideMark();

protected:
    void Created() override;

private:
    float _orgWidth = 0;
};

}
