/*
 * Formats countdowns, detects a new second and works out daily resets, all on UTC times. The reset
 * check builds on the search for the next reset and compares that with the clock.
 */
#include "foundation/util/TimeUtility.h"

#include "engine/base/Clock.h"

#include <algorithm>

namespace Foundation {

using Engine::DateTime;
using Engine::TimeSpan;

std::string FastFormatter::Format_hh_mm_ss(TimeSpan span) {
    return std::max(span, TimeSpan()).Format("hh\\:mm\\:ss");
}

DateTime DateTimeHelper::UnixTimeStampToDateTime(int64_t unixTimeStamp) {
    return DateTime::FromUnixMilliseconds(unixTimeStamp);
}

bool DateTimeHelper::EnterNewSecond(DateTime& last) {
    const DateTime now = Engine::Clock::UtcNow();
    // Compares whole seconds, not the time passed: from 1.9 to 2.0 is a new second, from 2.0 to
    // 2.9 is not.
    if (now.Ticks() / TimeSpan::TicksPerSecond == last.Ticks() / TimeSpan::TicksPerSecond)
        return false;
    last = now;
    return true;
}

DateTime LocalResetDaily::NextResetDaily(DateTime lastResetDaily, int timezone) {
    // Local midnight in UTC terms, which may lie before the given time, hence the loop. For 20:00
    // on the 5th and timezone 9 it starts at 15:00 on the 4th and ends at 15:00 on the 6th.
    DateTime next = lastResetDaily.Date() - TimeSpan::FromHours(timezone);
    while (lastResetDaily > next)
        next = next + TimeSpan::FromDays(1);
    return next;
}

bool LocalResetDaily::IsResetDaily(DateTime lastResetDaily, int timezone) {
    return Engine::Clock::UtcNow() > NextResetDaily(lastResetDaily, timezone);
}

}
