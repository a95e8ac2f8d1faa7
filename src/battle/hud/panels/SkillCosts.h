#pragma once

#include <vector>

namespace Hud {

// In mana; an unknown skill is free.
int CostOf(int skillId);
int CostOf(const std::vector<int>& skillIds);

}
