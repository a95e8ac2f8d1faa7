#include "engine/base/Clock.h"

#include <atomic>
#include <chrono>
#include <ctime>

namespace Engine::Clock {
namespace {

#ifdef CLOCK_BOOTTIME
constexpr clockid_t steadyClock = CLOCK_BOOTTIME; // the monotonic one stands still there while a phone sleeps
#else
constexpr clockid_t steadyClock = CLOCK_MONOTONIC;
#endif

// Ticks of 100 ns, as everywhere in dates.
int64_t ReadSteadyClock() {
    std::timespec now{};
    clock_gettime(steadyClock, &now);
    return now.tv_sec * TimeSpan::TicksPerSecond + now.tv_nsec / 100;
}

int64_t ReadDate() {
    using Ticks = std::chrono::duration<int64_t, std::ratio<1, TimeSpan::TicksPerSecond>>;
    const auto sinceEpoch = std::chrono::system_clock::now().time_since_epoch();
    return DateTime::UnixEpoch.Ticks() + std::chrono::duration_cast<Ticks>(sinceEpoch).count();
}

const int64_t dateAtStart = ReadDate();
const int64_t steadyAtStart = ReadSteadyClock();

std::atomic<int64_t> correction = 0; // of the device's date

// What a test has set.
std::atomic<bool> held = false;
std::atomic<int64_t> heldDate;
std::atomic<int64_t> heldSteady;
constexpr int64_t NoOffset = INT64_MIN;
std::atomic<int64_t> heldOffset = NoOffset;
std::atomic<int64_t> shift = 0;

int64_t SteadyTicks() {
    return held ? heldSteady.load() : ReadSteadyClock() - steadyAtStart + shift;
}

void Hold() {
    if (held)
        return;
    heldDate = DeviceNow().Ticks();
    heldSteady = SteadyTicks();
    held = true;
}

}

DateTime DeviceNow() {
    return DateTime::FromTicks(held ? heldDate.load() : dateAtStart + SteadyTicks());
}

DateTime UtcNow() {
    return DeviceNow() + TimeSpan(correction);
}

void Correct(DateTime utc) {
    correction = (utc - DeviceNow()).Ticks();
}

DateTime LocalNow() {
    return ToLocal(UtcNow());
}

TimeSpan LocalOffset(DateTime utc) {
    if (heldOffset != NoOffset)
        return TimeSpan(heldOffset);
    const std::time_t seconds = utc.UnixMilliseconds() / 1000;
    std::tm local{};
    tzset(); // or the player who has travelled keeps the zone in which the game was started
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

double SteadySeconds() {
    return TimeSpan(SteadyTicks()).TotalSeconds();
}

int64_t SteadyMilliseconds() {
    return SteadyTicks() / TimeSpan::TicksPerMillisecond;
}

void Shift(TimeSpan by) {
    shift += by.Ticks();
    heldDate += by.Ticks();
    heldSteady += by.Ticks();
}

void Set(DateTime utc) {
    Hold();
    heldDate = utc.Ticks();
    correction = 0;
}

void Advance(double seconds) {
    Hold();
    const int64_t step = TimeSpan::FromSeconds(seconds).Ticks();
    heldDate += step;
    heldSteady += step;
}

void SetLocalOffset(TimeSpan offset) {
    heldOffset = offset.Ticks();
}

void UseReal() {
    held = false;
    shift = 0;
    correction = 0;
    heldOffset = NoOffset;
}

}
