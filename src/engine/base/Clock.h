#pragma once

#include "engine/base/DateTime.h"

// What time it is. May be asked from any thread. The clocks that follow the frames and the time scale are the
// scene's; these run on by themselves, unless a test holds them.
namespace Engine::Clock {

// The date runs on by the steady clock: what the player does to the device's own while the program runs
// changes nothing.
DateTime UtcNow();
DateTime LocalNow();

// The device's date may be hours off. Whoever knows better says so, and UtcNow runs on from there.
void Correct(DateTime utc);
// What the date would be if nobody had.
DateTime DeviceNow();

// How far the device's time zone is ahead of UTC at that instant, summer time included.
TimeSpan LocalOffset(DateTime utc = UtcNow());
DateTime ToLocal(DateTime utc);
DateTime ToUtc(DateTime local);

// The steady clock, for how long something takes: since the program started, and on while the phone sleeps.
// It never goes back, and no date moves it.
double SteadySeconds();
int64_t SteadyMilliseconds();

// As if so much time had passed: for trying out what takes hours.
void Shift(TimeSpan by);

// For tests: from the first call on all clocks stand still and move by Advance alone.
void Set(DateTime utc);
void Advance(double seconds);
void SetLocalOffset(TimeSpan offset);
void UseReal();

}
