#pragma once

#include <cstdint>

// The clocks of the frame loop. Scaled time is what the game plays in; at scale 0 it stands still.
namespace Engine::Time {

float FrameSeconds();     // scaled; inside a fixed step, the length of that step
float RealFrameSeconds(); // unscaled
double Now();             // scaled seconds since the start
double RealNow();         // unscaled seconds since the start
uint64_t FrameCount();

float Scale();
void SetScale(float scale); // 0 to 50

float FixedStep(); // 1/60 s unless set otherwise
void SetFixedStep(float seconds);

// However long a frame really took, no more than this goes into scaled time; with it, the number of fixed
// steps in a frame has a bound. There is none unless it is set.
void SetLongestFrame(double realSeconds);

// For the frame loop.
void BeginFrame(double realSeconds);
// Moves the fixed clock on by one step, if one is due.
bool BeginFixedStep();
void EndFixedSteps();
void Reset();

}
