#pragma once

namespace Engine {

// How a motion spreads over its time. In begins slowly, Out ends slowly. Back swings past its end (or start)
// and settles.
enum class Ease {
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    InOutQuart,
    InQuint,
    OutQuint,
    InOutQuint,
    InExpo,
    OutExpo,
    InOutExpo,
    InBack,
    OutBack,
    InOutBack,
    InBounce,
    OutBounce,
    InOutBounce,
};

// How far the motion is, when this part of its time has gone: 0 at 0 and 1 at 1, exactly.
float Eased(Ease ease, float time);

}
