#pragma once

#include "engine/base/DateTime.h"

#include <cstdint>
#include <string>

namespace Foundation {

namespace FastFormatter {
// A countdown: "03:04:05", standing still at zero. Whole days are left out; who has some shows them in a text
// of their own.
std::string Format_hh_mm_ss(Engine::TimeSpan span);
}

namespace DateTimeHelper {
// Also stands for a date that was never set.
inline constexpr Engine::DateTime Epoch = Engine::DateTime::UnixEpoch;
// Whether the services sent a date: one that they leave out lies before the epoch.
constexpr bool IsSet(Engine::DateTime date) {
    return date > Epoch;
}
// In milliseconds, as the lobby service sends them.
Engine::DateTime UnixTimeStampToDateTime(int64_t unixTimeStamp);
// For what is done once a second, such as a countdown: true, and `last` becomes now, when the clock has come
// to another second than that of `last`.
bool EnterNewSecond(Engine::DateTime& last);
}

// Daily things begin anew at midnight in the player's country, `timezone` hours ahead of UTC.
namespace LocalResetDaily {
// The first reset at or after the given time.
Engine::DateTime NextResetDaily(Engine::DateTime lastResetDaily, int timezone);
// Whether one has passed since.
bool IsResetDaily(Engine::DateTime lastResetDaily, int timezone);
}

}
