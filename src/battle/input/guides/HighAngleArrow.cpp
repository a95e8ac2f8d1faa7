/*
 * Turns a pull into a lobbed arc and a marker where it lands. SetDistance works out the reach, and
 * GetArrivedPosition turns it into a world point held within part of the screen. Both the marker
 * and the arc's control points are built on that point, so the reach has to be set before either.
 */
#include "battle/input/guides/HighAngleArrow.h"

#include "battle/input/AimingContext.h"
#include "battle/input/guides/SplineController.h"
#include "engine/math/Numbers.h"
#include "engine/math/Vectors.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Screen.h"
#include "engine/world/Camera.h"
#include "staticdata/records/battle/EffectInfo.h"

DESCRIBE_COMPONENT(Battle::HighAngleArrow, (),
                   (MidFactor, HeightFactor, UnderHeightFactor, MaxHeight, MaxScreenSize, DistanceFactor,
                    MinArrowWidth, MaxArrowWidth, ArrivedPositionObj),
                   ())

namespace Battle {

using namespace Engine;

namespace {

// The part of the screen that can be landed on.
constexpr glm::vec2 LowerLeft{0, 0.1949f}, UpperRight{0.95f, 0.95f};
constexpr float PullForEachUnitOfWidth = 60;

}

void HighAngleArrow::SetActive(bool active) {
    AbstractArrow::SetActive(active);
    if (!active)
        _targetPositionEffectSerial.Stop();
}

void HighAngleArrow::SetDistance(float dist, float min, float max) {
    // At a rate of 1, a range of 23 and a DistanceFactor of 2.3 give a reach of 10. A factor of
    // zero or less gives none, which avoids dividing by zero.
    _reach = DistanceFactor > 0 ? (max - min) * RateOf(dist / 2, min, max) / DistanceFactor : 0;
    ArrivedPositionObj->Transform.SetWorldPosition(GetArrivedPosition());
    if (!_targetPositionEffectSerial.IsHeld())
        _targetPositionEffectSerial.Attach(ArrivedPositionObj,
                                           Aiming::Effects().CurvedArrowTargetEffectPath.GetValue());

    const Ref<SplineController> spline = Get<SplineController>();
    // The outer max lets MinArrowWidth win if the limits cross; with both at 4 the pull changes
    // nothing.
    spline->Width = std::max(MinArrowWidth, std::min(dist / PullForEachUnitOfWidth, MaxArrowWidth));
    spline->SetControlPoint(GetArrowControlPoints(MidFactor));
}

glm::vec3 HighAngleArrow::GetArrivedPosition() const {
    const glm::vec3 aimed = Owner().Transform.WorldPosition() + Owner().Transform.Forward() * _reach;
    const Ref<Camera> camera = Aiming::BattleCamera();
    if (!camera)
        return aimed;
    const glm::vec3 onScreen = camera->ToScreen(aimed);
    // On a screen 1000 high, y is held between 194.9 and 950.
    const glm::vec2 kept =
        glm::clamp(glm::vec2(onScreen), LowerLeft * Screen::Size(), UpperRight * Screen::Size());
    return kept == glm::vec2(onScreen) ? aimed : camera->ToWorld({kept, onScreen.z});
}

std::array<glm::vec3, 5> HighAngleArrow::GetArrowControlPoints(float midFactor) const {
    const glm::vec3 start = Owner().Transform.WorldPosition();
    const glm::vec3 end = GetArrivedPosition();
    // With a HeightFactor of 3 and a MaxHeight of 70, 10 units of distance give a height of 30,
    // and from about 23.3 on it stays at 70.
    const float height = std::min(MaxHeight, glm::distance(start, end) * HeightFactor);
    const glm::vec3 apex = AdjustToCenter(start, Lerp(start, end, midFactor) + Up * height, end);
    return {start + Up * UnderHeightFactor, start, apex, end, end + Up * UnderHeightFactor};
}

glm::vec3 HighAngleArrow::AdjustToCenter(glm::vec3 start, glm::vec3 mid, glm::vec3 end) const {
    // Both lengths are squared, so 25 against 50 counts as 625 of 2500, a quarter.
    const float lean = RateOf(glm::dot(end - start, end - start), 0, MaxScreenSize * MaxScreenSize);
    return Slerp(mid, {0, mid.y, 0}, lean);
}

}
