#pragma once

#include "engine/base/DateTime.h"

// What time it is. May be asked from any thread. The clocks that follow the frames and the time scale are the
// scene's; these run on by themselves, unless a test holds them.
namespace Engine::Clock {

DateTime UtcNow();
DateTime LocalNow();

// How far the device's time zone is ahead of UTC at that instant, summer time included.
TimeSpan LocalOffset(DateTime utc = UtcNow());
DateTime ToLocal(DateTime utc);
DateTime ToUtc(DateTime local);

// Neither ever goes back, whatever the player does to the device's date.
int64_t MonotonicMilliseconds();
double RealSeconds(); // since the program started

// Moves the date, which runs on from there: for trying out what takes hours.
void Shift(TimeSpan by);

// For tests: from the first call on all clocks stand still and move by Advance alone.
void Set(DateTime utc);
void Advance(double seconds);
void SetLocalOffset(TimeSpan offset);
void UseReal();

}
