#include "ui/loading/AnimatedProgressBar.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/core/Debug.h"

#include <algorithm>
#include <cmath>

DESCRIBE_COMPONENT(UI2::AnimatedProgressBar, (), (_targetText, _bloomObject), (ForceSet))

namespace UI2 {

using namespace Engine;

void AnimatedProgressBar::Created() {
    if (_bloomObject)
        _finalAmount = _bloomObject->Alpha();
}

void AnimatedProgressBar::Set(float progress, Action<> done) {
    Debug::LogFormat("Set progress {}", progress);
    StopRoutines();
    StartRoutine(Advance(std::min(progress, 1.f), std::move(done)));
}

void AnimatedProgressBar::ForceSet(float progress) {
    StopRoutines();
    _curProgress = progress;
    SetFillRate(progress);
}

void AnimatedProgressBar::SetFillRate(float value) {
    Get<Picture>()->SetFillAmount(value);
    constexpr float noise = 1e-3f; // 0.3 is a hair more than that, and must not read 31%
    if (_targetText)
        _targetText->SetText(fmt::format("{}%", static_cast<int>(std::ceil(value * 100 - noise))));
    if (_bloomObject)
        _bloomObject->SetAlpha((value * 0.5f + 0.5f) * _finalAmount);
}

Routine AnimatedProgressBar::Advance(float target, Action<> done) {
    constexpr int steps = 10;
    const float start = _curProgress;
    const bool rises = start < target;
    for (int step = 1; rises && step < steps; ++step) {
        _curProgress = std::lerp(start, target, static_cast<float>(step) / steps);
        SetFillRate(_curProgress);
        co_yield NextFrame();
    }
    _curProgress = target;
    SetFillRate(target);
    if (rises && target >= 1)
        done();
}

}
