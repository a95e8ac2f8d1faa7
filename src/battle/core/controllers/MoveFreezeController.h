#pragma once

#include "foundation/shared/SimulationFrames.h"

#include <vector>

namespace Battle {

// The frames of a shot in which one monster moves slower. Each shot brings its own.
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
