#pragma once

#include "engine/routine/Routine.h"
#include "engine/tween/Tween.h"
#include "foundation/core/SingletonComponent.h"

namespace Engine {
class Animator;
class FadeGroup;
}

namespace UI2 {

class AnimatedProgressBar;
class TipView;

// The curtain behind which scenes are switched. The scene loader makes it from "ui2/common:LoadingWnd"; from
// then on Instance finds it, also while it is hidden. Popups lie above it, so that an error during a load can
// be answered; the screens of scenes keep to orders up to 10, and it covers them with all their layers.
class LoadingWnd final : public Foundation::SingletonComponent<LoadingWnd> {
public:
    // Ready for a new load: an empty bar and a fresh tip.
    void Do();
    void SetON();
    // Unseen, but still there until it has faded.
    void Off();
    Engine::Routine Fade();
    // Gone at once.
    void Hide();
    bool IsSeen() const;

    // 0 to 1; the bar follows.
    float Progress() const { return _progress; }
    void SetProgress(float progress);

protected:
    void Init() override {}

private:
    DESCRIBED_FIELDS(LoadingWnd)

    static Engine::Routine FadeOut(Engine::Ref<LoadingWnd> window);
    void StopFade();
    void ShowDone();

    Engine::Ref<Engine::FadeGroup> _canvasGroup;
    Engine::Ref<AnimatedProgressBar> _progressBar; // may be absent
    Engine::Ref<TipView> _tipView;                 // may be absent
    Engine::Ref<Engine::Animator> _animator;
    Engine::Tween _alphaTweener;
    int _fadeSerial = 0; // tells a fade that it was overtaken
    float _progress = 0;
};

}
