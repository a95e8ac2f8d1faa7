#include "online/platform/RateAppManager.h"

#include "engine/base/Clock.h"
#include "engine/device/Device.h"
#include "engine/device/SettingsStore.h"
#include "engine/device/WebRequest.h"
#include "engine/routine/Routine.h"
#include "foundation/core/CoroutineManager.h"
#include "services/IGameManager.h"
#include "ui/CreateFromAsset.h"
#include "ui/popups/OpenPopups.h"
#include "ui/popups/PopupController.h"

#include <algorithm>

namespace Lobby::RateAppManager {

using Engine::SettingsStore;

namespace {

constexpr const char* ratedKey = "AppRated";
constexpr const char* skippedKey = "SkippedTime"; // local time
constexpr int leastElo = 500;
constexpr int daysOfPeace = 7;

bool IsSomethingElseToRead() {
    return std::ranges::any_of(UI2::OpenPopups::All(), [](const auto& popup) {
        return popup && popup->template Get<UI2::PopupController>();
    });
}

// Never beside a new tier, a lesson, or the ranking that a late reply opens: then the next entry into the
// lobby asks.
Engine::Routine AskInPeace() {
    co_yield Engine::Seconds{1};
    co_yield Engine::While{Engine::HasOpenWebRequests};
    if (App::IGameManager::Instance()->CurrentContextType() == App::GameContextType::Lobby &&
        !IsSomethingElseToRead())
        UI2::CreateFromAsset("ui2/common:AppReviewPopup");
}

}

void OnInitPlayerInfo(int elo) {
    if (ShouldAsk(elo))
        Foundation::CoroutineManager::StartCoroutine(AskInPeace());
}

bool ShouldAsk(int elo) {
    const SettingsStore& settings = SettingsStore::Shared();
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
    OnMoveToStore();
}

}
