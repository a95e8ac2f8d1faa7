/*
 * Runs one frame in a fixed order: clock, posted work and input first, then the game's steps, then
 * layout and drawing, and last the freeing of what was destroyed. It also holds the pause flag and
 * two lists of functions that make state fresh. One list runs only when the app quits, the other
 * also when the game starts anew in place.
 */
#include "engine/Frame.h"

#include "engine/animation/AnimatedComponent.h"
#include "engine/base/Log.h"
#include "engine/base/MainThread.h"
#include "engine/device/SettingsStore.h"
#include "engine/device/WebRequest.h"
#include "engine/draw/PictureChanges.h"
#include "engine/routine/Routines.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "engine/sound/Sounds.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/Screen.h"

#include <algorithm>
#include <utility>
#include <vector>

namespace Engine {
namespace {

using Steps = std::vector<void (*)()>;
Steps atEndOfRun, atNextStart;
bool isPaused = false;

// For the parts of a frame that call the game's code without a guard of their own.
void Guarded(const char* name, void (*part)()) {
    // An exception is logged and ends only this part; the rest of the frame still runs.
    try {
        part();
    } catch (...) {
        Log::CurrentException(name);
    }
}

// Callers may register on every call, as SetTargetFrameRate does; the same function is kept once.
void AddOnce(Steps& steps, void (*makeFresh)()) {
    if (std::ranges::find(steps, makeFresh) == steps.end())
        steps.push_back(makeFresh);
}

void RunAll(Steps& steps) {
    // The list is emptied before the functions run, so one that registers again goes onto the new
    // list and does not disturb this loop.
    for (auto* makeFresh : std::exchange(steps, {}))
        makeFresh();
}

}

void Step(double realSeconds, bool isDrawn) {
    Time::BeginFrame(realSeconds);
    MainThread::RunPosted();
    StepWebRequests();
    Sounds::Step(realSeconds);
    Screen::TakeEvents();
    Input::BeginFrame();
    Guarded("Pointer events", Pointers::Step);
    Guarded("Scene loads", Scenes::StepLoads);
    World::Start();
    // A frame may hold no fixed step, one or several.
    while (Time::BeginFixedStep()) {
        World::FixedStep();
        Routines::StepFixed();
    }
    Time::EndFixedSteps();
    World::FrameStep();
    Routines::StepFrame();
    Tween::StepAll();
    AnimatedComponent::StepAll();
    // After routines, tweens and animations, so that late steps see where these have put things.
    World::LateStep();
    World::Start(); // nothing is drawn before it has filled itself
    Guarded("Layout", Screen::LayOut);
    if (isDrawn && !isPaused)
        Guarded("Drawing", Screen::Draw);
    World::FreeDestroyed();
}

void SetPaused(bool paused) {
    // Setting the same state twice does nothing, so the settings are not saved again.
    if (std::exchange(isPaused, paused) == paused)
        return;
    Sounds::SetPaused(paused);
    World::Pause(paused);
    if (paused)
        SettingsStore::Shared().Save();
    else
        PictureChanges::Report(); // the system may have thrown the last picture away
}

bool IsPaused() {
    return isPaused;
}

void AtEndOfRun(void (*makeFresh)()) {
    AddOnce(atEndOfRun, makeFresh);
}

void AtNextStart(void (*makeFresh)()) {
    AddOnce(atNextStart, makeFresh);
}

void ForgetLastStart() {
    RunAll(atNextStart);
}

void Quit() {
    World::Quit();
    Tween::Clear();
    MainThread::DropPosted();
    Time::Reset();
    isPaused = false;
    Sounds::SetPaused(false);
    Input::Reset();
    Pointers::Reset();
    // Both lists wait until the world has quit, since quitting components may still use that
    // state.
    ForgetLastStart();
    RunAll(atEndOfRun);
}

}
