#pragma once

#include "engine/math/Curve.h"

#include <string>
#include <vector>

namespace Pool::Info {

struct NamedCurve {
    std::string Id;
    Engine::Curve Curve;
};

// The curves that battles move by. Records and callers name those of the lists by their id.
struct AnimationCurves {
    Engine::Curve SummonerSkillLookRotationCurve;
    Engine::Curve PellixFlyToSummonerSpeedCurve;
    Engine::Curve GameStartZoomInCurve;
    Engine::Curve GameEndZoomOutCurve;
    std::vector<NamedCurve> MotionAnimations;
    std::vector<NamedCurve> CameraZooms;
    std::vector<NamedCurve> ParabolicHeights;
    std::vector<NamedCurve> ChangeCurves;

    // The first curve with the id; null when there is none.
    static const Engine::Curve* Find(const std::vector<NamedCurve>& curves, const std::string& id);
};

}
