#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"

namespace UI2 {

// Beside an animator: what its clips may call.
class AnimationController final : public Engine::Component {
public:
    Engine::Action<> Finish; // the owner's; runs before the listeners
    Engine::Signal<> OnAnimationFinish;
    Engine::Signal<> OnAnimationHide;

    void OnFinish();
    void OnHideActive();
    void OnDestroyObj();
    void OnStopAnimation();
};

}
