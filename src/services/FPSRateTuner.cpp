/*
 * Holds one current frame rate and passes it to the main loop only when it changes. ToHigh and
 * ToLow go through Ask, which during a pause stores the rate for ToResume in place of applying it.
 */
#include "services/FPSRateTuner.h"

#include "engine/Frame.h"
#include "engine/MainLoop.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Screen.h"
#include "foundation/core/Debug.h"

namespace Scenes = Engine::Scenes;
using Engine::Ref;
using Engine::Scene;

namespace {

struct Policy {
    int Fps = 0;
    int PrevFps = 0; // to come back to after saving
    bool IsPause = false;
    bool IsInit = false;
};
Policy policy;

void OnActiveSceneChanged(Ref<Scene> old, Ref<Scene> next) {
    Debug::LogFormat("[FpsRateTuner]{} -> {}", old ? old->Name() : "", next ? next->Name() : "");
    FPSRateTuner::ToHigh();
}

void Forget() {
    Scenes::ActiveChanged.Remove(&OnActiveSceneChanged);
    policy = {};
}

// Paused at 30, a call of ToHigh sets PrevFps to 60, and ToResume then goes to 60.
void Ask(int rate) {
    if (policy.IsPause)
        policy.PrevFps = rate;
    else
        FPSRateTuner::SetFPS(rate);
}

}

void FPSRateTuner::Init() {
    Engine::Screen::SetVerticalSync(false);
    SetFPS(Low);
    // A repeated Init must not add the handler again.
    if (!std::exchange(policy.IsInit, true))
        Scenes::ActiveChanged.Add(&OnActiveSceneChanged);
}

void FPSRateTuner::ToHigh() {
    Ask(High);
}

void FPSRateTuner::ToLow() {
    Ask(Low);
}

void FPSRateTuner::ToPause() {
    if (policy.IsPause)
        return;
    // Must come before SetFPS, which overwrites Fps with 5.
    policy.PrevFps = policy.Fps;
    SetFPS(EnergySaveFPS);
    policy.IsPause = true;
}

void FPSRateTuner::ToResume() {
    if (std::exchange(policy.IsPause, false))
        SetFPS(policy.PrevFps);
}

int FPSRateTuner::FPS() {
    return policy.Fps;
}

void FPSRateTuner::SetFPS(int rate) {
    if (rate == policy.Fps)
        return;
    // Fps is 0 before the first rate of a run, and Forget makes it 0 again, so the next run
    // registers its own clean-up.
    if (policy.Fps == 0)
        Engine::AtEndOfRun(&Forget);
    policy.Fps = rate;
    Debug::FilterLog("FPS", std::to_string(rate));
    Engine::MainLoop::SetTargetFrameRate(rate);
}
