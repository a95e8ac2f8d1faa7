/*
 * Keeps the scaled, real and fixed clocks of the game in one shared record. BeginFrame moves the
 * first two on; BeginFixedStep then answers true until the fixed clock has caught up with scaled
 * time. EndFixedSteps has to follow, or FrameSeconds goes on giving the length of a step.
 */
#include "engine/scene/Time.h"

#include <algorithm>
#include <limits>

namespace Engine::Time {
namespace {

struct Clocks {
    float FrameSeconds = 0;
    float RealFrameSeconds = 0;
    double Now = 0;
    double RealNow = 0;
    double FixedNow = 0;
    uint64_t FrameCount = 0;
    float Scale = 1;
    float FixedStep = 1.f / 60;
    double LongestFrame = std::numeric_limits<double>::infinity();
    bool InFixedStep = false;
};
Clocks clocks;

}

float FrameSeconds() {
    return clocks.InFixedStep ? clocks.FixedStep : clocks.FrameSeconds;
}
float RealFrameSeconds() {
    return clocks.RealFrameSeconds;
}
double Now() {
    return clocks.Now;
}
double RealNow() {
    return clocks.RealNow;
}
uint64_t FrameCount() {
    return clocks.FrameCount;
}

float Scale() {
    return clocks.Scale;
}
void SetScale(float scale) {
    clocks.Scale = std::clamp(scale, 0.f, 50.f);
}

float FixedStep() {
    return clocks.FixedStep;
}
void SetFixedStep(float seconds) {
    // With a step of 0 the fixed clock would never pass scaled time, and BeginFixedStep would
    // answer true for ever.
    clocks.FixedStep = std::max(seconds, 0.001f);
}

void SetLongestFrame(double realSeconds) {
    clocks.LongestFrame = realSeconds;
}

void BeginFrame(double realSeconds) {
    // The limit comes before the scale: with a limit of 0.1 and scale 2, a frame of 0.5 s adds 0.2
    // s to scaled time and 0.5 s to real time.
    const double scaledSeconds = std::min(realSeconds, clocks.LongestFrame) * clocks.Scale;
    clocks.RealFrameSeconds = static_cast<float>(realSeconds);
    clocks.FrameSeconds = static_cast<float>(scaledSeconds);
    clocks.RealNow += realSeconds;
    clocks.Now += scaledSeconds;
    ++clocks.FrameCount;
}

// With steps of 1/60 s, a frame of 0.05 s is good for three; a remainder stays for later frames.
bool BeginFixedStep() {
    // A thousandth of a step, so that frames of exactly one step never miss theirs by rounding.
    if (clocks.FixedNow + clocks.FixedStep * 0.999 > clocks.Now)
        return false;
    clocks.FixedNow += clocks.FixedStep;
    clocks.InFixedStep = true;
    return true;
}

void EndFixedSteps() {
    clocks.InFixedStep = false;
}

void Reset() {
    clocks = {};
}

}
