/*
 * Asks for a low frame rate when the arena starts and after each input or shot, and for a high one
 * while they last. ForceLow only holds back the raise: setting it does not lower a rate that is
 * already high.
 */
#include "battle/core/world/FpsController.h"

#include "engine/OfThisRun.h"
#include "services/FPSRateTuner.h"

namespace Battle::FpsController {
namespace {

struct State {
    bool ForceLow = false;
};

void Raise() {
    if (!ForceLow())
        FPSRateTuner::ToHigh();
}

}

bool ForceLow() {
    return Engine::OfThisRun<State>().ForceLow;
}
void SetForceLow(bool forceLow) {
    Engine::OfThisRun<State>().ForceLow = forceLow;
}

void OnArenaInit() {
    FPSRateTuner::ToLow();
}
void OnInputProcess() {
    Raise();
}
void OnInputProcessEnd() {
    FPSRateTuner::ToLow();
}
void OnShotStart() {
    Raise();
}
void OnShotEnd() {
    FPSRateTuner::ToLow();
}

}
