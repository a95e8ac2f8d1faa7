/*
 * Weighs the Elo, two settings and the platform to decide whether to ask for a rating; the other
 * functions write the settings that ShouldAsk reads.
 */
#include "online/platform/RateAppManager.h"

#include "engine/base/Clock.h"
#include "engine/device/Device.h"
#include "engine/device/SettingsStore.h"

namespace Lobby::RateAppManager {

using Engine::SettingsStore;

namespace {

constexpr const char* ratedKey = "AppRated";
constexpr const char* skippedKey = "SkippedTime"; // local time
constexpr int leastElo = 500;
constexpr int daysOfPeace = 7;

}

bool ShouldAsk(int elo) {
    const SettingsStore& settings = SettingsStore::Shared();
    // Without a stored skip this is the earliest date, so the week counts as over.
    const Engine::DateTime skipped = settings.Get(skippedKey, Engine::DateTime::Minimum);
    return elo >= leastElo && !settings.Contains(ratedKey) &&
           skipped + Engine::TimeSpan::FromDays(daysOfPeace) < Engine::Clock::LocalNow() &&
           Engine::Device().Facts().Platform != Engine::PlatformKind::IPhone;
}

void OnSkip() {
    SettingsStore::Shared().Set(skippedKey, Engine::Clock::LocalNow());
}

void OnMoveToStore() {
    SettingsStore::Shared().Set(ratedKey, true);
}

void OnFeedbackSubmit() {
    // Feedback ends the asking just as a visit to the store does.
    OnMoveToStore();
}

}
