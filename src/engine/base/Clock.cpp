#include "engine/base/Clock.h"

#include <atomic>
#include <chrono>
#include <ctime>

namespace Engine::Clock {
namespace {

const std::chrono::steady_clock::time_point programStart = std::chrono::steady_clock::now();

// What a test has set. Ticks of 100 ns, as everywhere in dates.
std::atomic<bool> held = false;
std::atomic<int64_t> heldUtc;
std::atomic<int64_t> heldMonotonic;
constexpr int64_t NoOffset = INT64_MIN;
std::atomic<int64_t> heldOffset = NoOffset;
std::atomic<int64_t> shift = 0;

template <class Duration>
int64_t ToTicks(Duration duration) {
    return std::chrono::duration_cast<
               std::chrono::duration<int64_t, std::ratio<1, TimeSpan::TicksPerSecond>>>(duration)
        .count();
}

int64_t MonotonicTicks() {
    return held ? heldMonotonic.load() : ToTicks(std::chrono::steady_clock::now().time_since_epoch());
}

void Hold() {
    if (held)
        return;
    heldUtc = UtcNow().Ticks();
    heldMonotonic = MonotonicTicks();
    held = true;
}

}

DateTime UtcNow() {
    if (held)
        return DateTime::FromTicks(heldUtc);
    return DateTime::UnixEpoch + TimeSpan(ToTicks(std::chrono::system_clock::now().time_since_epoch())) +
           TimeSpan(shift);
}

DateTime LocalNow() {
    return ToLocal(UtcNow());
}

TimeSpan LocalOffset(DateTime utc) {
    if (heldOffset != NoOffset)
        return TimeSpan(heldOffset);
    const std::time_t seconds = utc.UnixMilliseconds() / 1000;
    std::tm local{};
    if (localtime_r(&seconds, &local) == nullptr)
        return {};
    return TimeSpan(local.tm_gmtoff * TimeSpan::TicksPerSecond);
}

DateTime ToLocal(DateTime utc) {
    return utc + LocalOffset(utc);
}

DateTime ToUtc(DateTime local) {
    // The offset of the instant itself is wanted; the second look-up mends the first near a change of summer
    // time.
    const DateTime guess = local - LocalOffset(local);
    return local - LocalOffset(guess);
}

int64_t MonotonicMilliseconds() {
    return MonotonicTicks() / TimeSpan::TicksPerMillisecond;
}

double RealSeconds() {
    return TimeSpan(MonotonicTicks() - ToTicks(programStart.time_since_epoch())).TotalSeconds();
}

void Shift(TimeSpan by) {
    shift += by.Ticks();
    heldUtc += by.Ticks();
}

void Set(DateTime utc) {
    Hold();
    heldUtc = utc.Ticks();
}

void Advance(double seconds) {
    Hold();
    const TimeSpan step = TimeSpan::FromSeconds(seconds);
    heldUtc = (UtcNow() + step).Ticks();
    heldMonotonic += step.Ticks();
}

void SetLocalOffset(TimeSpan offset) {
    heldOffset = offset.Ticks();
}

void UseReal() {
    held = false;
    shift = 0;
    heldOffset = NoOffset;
}

}
