#pragma once

namespace Common::StaticData {

// The short stop that gives a hit its weight.
struct HitFreezeInfo {
    enum class FreezeType { BOTH, ATTACKER, DEFENDER };

    FreezeType FreezingType = FreezeType::BOTH;
    float Duration = 0;
    // Of the animation of whoever stops.
    float FreezeSpeed = 0;
    bool IsEffectFreeze = false;
    bool IsScaleFreeze = true;
    // A slow attacker stops more shortly: by its speed against its top speed.
    bool ApplyVelocity = false;
};

}
