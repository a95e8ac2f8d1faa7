#pragma once

#include "foundation/shared/Vector3.h"
#include "staticdata/tables/KeyData.h"

#include <memory>

namespace Common::StaticData {

// How the camera or a model shakes.
struct ShakeInfo : StringKeyData {
    // For whoever wants it a little different.
    std::shared_ptr<ShakeInfo> Clone() const { return std::make_shared<ShakeInfo>(*this); }

    float Duration = 0; // with 0 it shakes until it is stopped
    float FadeInTime = 0;
    float FadeOutTime = 0;
    float Scale = 0;
    float Delay = 0;
    float Speed = 0;
    // How much of it each axis takes
    Logic::Vector3 PositionInfluence;
    Logic::Vector3 RotationInfluence;
};

}
