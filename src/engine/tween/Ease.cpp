/*
 * Turns the part of the time gone into the part of the way covered. Only the In curve of a family
 * is worked out directly; Eased finds family and form from the enum value and mirrors or halves
 * that curve for the other two.
 */
#include "engine/tween/Ease.h"

#include "engine/reflect/Describe.h"

#include <glm/gtc/constants.hpp>

#include <cmath>

DESCRIBE_ENUM(Engine::Ease,
              (Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic,
               InQuart, OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo, InOutExpo,
               InBack, OutBack, InOutBack, InBounce, OutBounce, InOutBounce))

namespace Engine {
namespace {

// A ball that falls and springs up again three times.
float Bounce(float t) {
    // This is 2.75 squared, so the first fall reaches 1 at 1 / 2.75; the later arcs dip to 0.75,
    // 0.9375 and 0.984375.
    constexpr float height = 7.5625f;
    if (t < 1 / 2.75f)
        return height * t * t;
    if (t < 2 / 2.75f)
        return height * (t - 1.5f / 2.75f) * (t - 1.5f / 2.75f) + 0.75f;
    if (t < 2.5f / 2.75f)
        return height * (t - 2.25f / 2.75f) * (t - 2.25f / 2.75f) + 0.9375f;
    return height * (t - 2.625f / 2.75f) * (t - 2.625f / 2.75f) + 0.984375f;
}

// Every other form of a family is made of its In form.
float In(Ease family, float t, float swing) {
    switch (family) {
    case Ease::InSine:
        return 1 - std::cos(t * glm::half_pi<float>());
    case Ease::InQuad:
        return t * t;
    case Ease::InCubic:
        return t * t * t;
    case Ease::InQuart:
        return t * t * t * t;
    case Ease::InQuint:
        return t * t * t * t * t;
    case Ease::InExpo:
        return t > 0 ? std::exp2(10 * (t - 1)) : 0;
    case Ease::InBack:
        return t * t * ((swing + 1) * t - swing);
    default:
        return 1 - Bounce(1 - t);
    }
}

}

float Eased(Ease ease, float time) {
    if (ease == Ease::Linear || time <= 0 || time >= 1)
        return time <= 0 ? 0 : time >= 1 ? 1 : time;
    // Relies on the enum's order, Linear and then threes of In, Out, InOut: OutCubic is 8, so its
    // form is 1 and its family 7, InCubic.
    const int form = (static_cast<int>(ease) - 1) % 3;
    const Ease family = static_cast<Ease>(static_cast<int>(ease) - form);
    constexpr float swing = 1.70158f; // a tenth beyond the end
    if (form == 0)
        return In(family, time, swing);
    if (form == 1)
        return 1 - In(family, 1 - time, swing);
    // Each half is drawn at half height, so the wider swing dips by a fifth to leave a tenth.
    constexpr float halfSwing = swing * 1.525f;
    return time < 0.5f ? In(family, 2 * time, halfSwing) / 2 : 1 - In(family, 2 - 2 * time, halfSwing) / 2;
}

}
