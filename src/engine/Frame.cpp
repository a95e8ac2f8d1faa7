#include "engine/Frame.h"

#include "engine/base/MainThread.h"
#include "engine/routine/Routines.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "engine/tween/Tween.h"

#include <utility>
#include <vector>

namespace Engine {
namespace {

std::vector<void (*)()> atEndOfRun;

}

void Step(double realSeconds) {
    Time::BeginFrame(realSeconds);
    MainThread::RunPosted();
    // web requests, sounds
    // pointer and key events to the screens
    Scenes::StepLoads();
    World::Start();
    while (Time::BeginFixedStep()) {
        World::FixedStep();
        Routines::StepFixed();
    }
    Time::EndFixedSteps();
    World::FrameStep();
    Routines::StepFrame();
    Tween::StepAll();
    // animators and their events
    World::LateStep();
    // layout
    // drawing
    World::FreeDestroyed();
}

void AtEndOfRun(void (*makeFresh)()) {
    atEndOfRun.push_back(makeFresh);
}

void Quit() {
    World::Quit();
    Tween::Clear();
    Time::Reset();
    for (auto* makeFresh : std::exchange(atEndOfRun, {}))
        makeFresh();
}

}
