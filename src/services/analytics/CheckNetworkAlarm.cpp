#include "services/analytics/CheckNetworkAlarm.h"

#include "engine/base/Clock.h"
#include "engine/device/SettingsStore.h"

namespace Analytics {

void CheckNetworkAlarm::FrameStep() {
    if (_needOccurNetError < 1)
        return;
    --_needOccurNetError;

    auto& settings = Engine::SettingsStore::Shared();
    const Engine::DateTime now = Engine::Clock::UtcNow();
    const bool soonAfter =
        (now - settings.Get("PrevNetErrorTime", Engine::DateTime::Minimum)).TotalMinutes() < 1;
    const int count = soonAfter ? settings.Get("NeedNetAlarm", 0) + 1 : 0;
    if (soonAfter)
        Debug::FilterLog("NetworkAlarm", fmt::format("NeedNetAlarm {}", count));
    settings.Set("PrevNetErrorTime", now);
    settings.Set("NeedNetAlarm", count);
    settings.Save();
}

}
