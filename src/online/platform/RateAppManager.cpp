#include "online/platform/RateAppManager.h"

#include "engine/base/Clock.h"
#include "engine/device/Device.h"
#include "engine/device/SettingsStore.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/core/WaitObjects.h"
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

}

void OnInitPlayerInfo(int elo) {
    // Never on top of a new tier or a lesson: then the next entry into the lobby asks.
    const auto ask = [] {
        if (App::IGameManager::Instance()->CurrentContextType() == App::GameContextType::Lobby &&
            !IsSomethingElseToRead())
            UI2::CreateFromAsset("ui2/common:AppReviewPopup");
    };
    if (ShouldAsk(elo))
        Foundation::CoroutineManager::StartCoroutine(Foundation::WaitAndAction::Do(1, ask));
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
