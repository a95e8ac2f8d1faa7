/*
 * Watches the connection and the tutorials and reports both through AnalyticsMgr. FrameStep turns
 * waiting network errors into a count in the settings store, which CheckNetAlarm later judges and
 * clears. LostConnect and OnReconnect measure how long an outage lasted, while ArenaInit and
 * ArenaResult mark how far a tutorial came.
 */
#include "services/analytics/CheckNetworkAlarm.h"

#include "engine/base/Clock.h"
#include "engine/device/SettingsStore.h"
#include "services/analytics/AnalyticsMgr.h"

#include <algorithm>
#include <array>

namespace Analytics {
namespace {

constexpr const char* lastErrorKey = "PrevNetErrorTime";
constexpr const char* errorCountKey = "NeedNetAlarm";
constexpr int errorsForAlarm = 8;
constexpr std::array reconnectBuckets = {5, 10, 15, 20, 25, 30, 45}; // seconds
constexpr int slowReconnect = 999;

bool IsTutorial(int arenaID) {
    constexpr std::array tutorials = {3101, 3102, 3103, 3104, 3106};
    return std::ranges::find(tutorials, arenaID) != tutorials.end();
}

void MarkTutorial(const char* mark, int arenaID) {
    const std::string name = mark + std::to_string(arenaID);
    Debug::FilterLog("ReNet", name);
    AnalyticsMgr::LogTutorial(name);
}

}

void CheckNetworkAlarm::FrameStep() {
    if (_needOccurNetError < 1)
        return;
    // One error is worked off per step, so several waiting ones are spread over as many steps.
    --_needOccurNetError;

    auto& settings = Engine::SettingsStore::Shared();
    const Engine::DateTime now = Engine::Clock::UtcNow();
    const bool soonAfter = (now - settings.Get(lastErrorKey, Engine::DateTime::Minimum)).TotalMinutes() < 1;
    // An error within a minute of the last adds one, and a longer gap starts again at 0, not 1.
    // Nine errors in quick succession thus make the count 8. With no stored time the gap is huge,
    // so the very first gives 0.
    const int count = soonAfter ? settings.Get(errorCountKey, 0) + 1 : 0;
    if (soonAfter)
        Debug::FilterLog("NetworkAlarm", fmt::format("NeedNetAlarm {}", count));
    settings.Set(lastErrorKey, now);
    settings.Set(errorCountKey, count);
    settings.Save();
}

bool CheckNetworkAlarm::CheckNetAlarm() {
    auto& settings = Engine::SettingsStore::Shared();
    const int count = settings.Get(errorCountKey, 0);
    Debug::FilterLog("NetworkAlarm", fmt::format("CheckNetAlarm {}", count));
    // Cleared whatever the outcome, so one series of errors raises no second alarm.
    settings.Set(errorCountKey, 0);
    const Engine::TimeSpan quiet =
        Engine::Clock::UtcNow() - settings.Get(lastErrorKey, Engine::DateTime::Minimum);
    // A count of 8 with the last error four minutes ago raises the alarm; a count of 7, or a full
    // five minutes, does not.
    const bool isAlarm = count >= errorsForAlarm && quiet.TotalMinutes() < 5;
    if (isAlarm) {
        AnalyticsMgr::LogEvent("NetworkAlarm", "period", 0);
        Debug::FilterLog("NetworkAlarm", "Alarm");
    }
    settings.Save();
    return isAlarm;
}

void CheckNetworkAlarm::CheckRecoverNetError() {
    StartRoutine(CoCheckRecoverNet());
}

Engine::Routine CheckNetworkAlarm::CoCheckRecoverNet() {
    // The event goes out only if the routine is still running after this wait.
    co_yield Engine::Seconds{30};
    Debug::FilterLog("ReNet", "Network recoverd ");
    AnalyticsMgr::LogEvent("NetError_live");
}

void CheckNetworkAlarm::LostConnect() {
    IngameOnline = false;
    _lostTime = Engine::Clock::UtcNow();
    AnalyticsMgr::LogReconnect("LostConnect", 0);
}

void CheckNetworkAlarm::OnReconnect() {
    IngameOnline = true;
    const double seconds = (Engine::Clock::UtcNow() - _lostTime).TotalSeconds();
    // Takes the first bound above the time, so the bounds must stay in rising order. 4.9 seconds
    // report 5, exactly 5 report 10, and 45 or more report 999.
    const auto bucket = std::ranges::find_if(reconnectBuckets, [&](int most) { return seconds < most; });
    AnalyticsMgr::LogReconnect("Reconnected", bucket != reconnectBuckets.end() ? *bucket : slowReconnect);
}

void CheckNetworkAlarm::ArenaInit(int arenaID) {
    if (!IsTutorial(arenaID))
        return;
    MarkTutorial("TutoInit", arenaID);
    // Stores the new id and compares the old one in a single step. The same tutorial begun twice
    // with no result between counts as a repeat; other arenas return earlier and leave the stored
    // id alone.
    if (std::exchange(_prevArenaID, arenaID) == arenaID)
        AnalyticsMgr::LogEvent("ReTutoInit", "id", arenaID);
}

void CheckNetworkAlarm::ArenaResult(int arenaID) {
    if (!IsTutorial(arenaID))
        return;
    MarkTutorial("TutoResult", arenaID);
    // No tutorial has this id, so starting the same one again after its result is not a repeat.
    _prevArenaID = -1;
}

}
