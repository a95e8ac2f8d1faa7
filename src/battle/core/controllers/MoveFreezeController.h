#pragma once

#include "foundation/shared/SimulationFrames.h"

#include <vector>

namespace Battle {

// The frames of a shot in which one monster moves slower. They hold until a later shot brings it new ones.
class MoveFreezeController {
public:
    void SetFreezeInfo(std::vector<Common::Simulation::MoveFreezeInfo> windows) {
        _freezeInfos = std::move(windows);
    }
    float FreezeSpeed(int frame) const; // 1 outside of them

private:
    std::vector<Common::Simulation::MoveFreezeInfo> _freezeInfos;
};

}
