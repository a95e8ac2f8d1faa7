#include "engine/Frame.h"

#include "engine/animation/AnimatedComponent.h"
#include "engine/base/MainThread.h"
#include "engine/device/WebRequest.h"
#include "engine/routine/Routines.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "engine/sound/Sounds.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/Screen.h"

#include <utility>
#include <vector>

namespace Engine {
namespace {

std::vector<void (*)()> atEndOfRun;

}

void Step(double realSeconds) {
    Time::BeginFrame(realSeconds);
    MainThread::RunPosted();
    StepWebRequests();
    Sounds::Step(realSeconds);
    Screen::TakeEvents();
    Input::BeginFrame();
    Pointers::Step();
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
    AnimatedComponent::StepAll();
    World::LateStep();
    Screen::LayOut();
    Screen::Draw();
    World::FreeDestroyed();
}

void AtEndOfRun(void (*makeFresh)()) {
    atEndOfRun.push_back(makeFresh);
}

void Quit() {
    World::Quit();
    Tween::Clear();
    Time::Reset();
    Input::Reset();
    Pointers::Reset();
    for (auto* makeFresh : std::exchange(atEndOfRun, {}))
        makeFresh();
}

}
