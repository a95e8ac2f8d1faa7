/*
 * Keeps one rewarded advertisement at a time and turns its reactions into sound changes, server
 * requests and notices to the lobby. UseService starts a network and creates the first
 * advertisement; ShowAds loads it on the first press, and OnLoaded shows it if the player is still
 * free. Closing it creates the next, since each can be shown once. The reactions may come on any
 * thread, so OnMainThread wraps them before they touch this object.
 */
#include "lobby/shop/ads/RewardAdManager.h"

#include "engine/base/MainThread.h"
#include "engine/device/Device.h"
#include "lobby/shop/ads/PracticeAds.h"
#include "online/player/MyInfo.h"
#include "online/requests/AbstractLobbyHandler.h"
#include "online/requests/families/RewardAdRequests.h"
#include "online/service/web/MessageData.h"
#include "online/service/web/RestfulAPI.h"
#include "presentation/sound/BgmManager.h"
#include "services/AppSettings.h"
#include "ui/loading/Cover.h"
#include "ui/popups/OpenPopups.h"

namespace Ads {

using Presentation::BgmManager;

namespace {

void Log(const std::string& line) {
    Debug::Log("[ADS] " + line);
}

// A search for an opponent, or the request for one, may end in a battle at any moment.
bool IsPlayerStillWaiting() {
    // Asked when loading ends, because the player may have moved on since pressing the button.
    return UI2::OpenPopups::IsLobbyInSight() && !UI2::IsScreenCovered();
}

}

void RewardAdManager::Init() {
    UseService(std::make_unique<PracticeAds>());
}

void RewardAdManager::UseService(std::unique_ptr<IAdsService> service) {
    Log("Init");
    // The old advertisement goes before the service that made it. It also stays null if the app id
    // is empty, which makes ShowAds return false.
    _rewardedAd = nullptr;
    _service = std::move(service);
    const App::AppSettings& settings = App::AppSettings::Current();
    const bool isIPhone = Engine::Device().Facts().Platform == Engine::PlatformKind::IPhone;
    const std::string& appId = isIPhone ? settings.IPhoneAdsAppId : settings.AndroidAdsAppId;
    _unitId = isIPhone ? settings.IPhoneAdsVideoId : settings.AndroidAdsVideoId;
    if (appId.empty())
        return Log("AppId is empty.");
    _service->Start(appId);
    CreateRewardAd();
}

template <class... Arguments>
std::function<void(Arguments...)>
RewardAdManager::OnMainThread(void (RewardAdManager::*reaction)(Arguments...)) {
    // The returned function may run on any thread, so it only posts. The arguments are copied into
    // the posted call, and self is tested there, when the call really runs, since the manager may
    // be gone by then.
    return [self = Engine::Ref(this), reaction](Arguments... arguments) {
        Engine::MainThread::Post([=] {
            if (self)
                (self.Get()->*reaction)(arguments...);
        });
    };
}

void RewardAdManager::CreateRewardAd() {
    _isLoading = false;
    _rewardedAd =
        _service->CreateRewardedAd(_unitId, {.Loaded = OnMainThread(&RewardAdManager::OnLoaded),
                                             .Opening = OnMainThread(&RewardAdManager::OnOpening),
                                             .Closed = OnMainThread(&RewardAdManager::OnClosed),
                                             .FailedToLoad = OnMainThread(&RewardAdManager::OnFailedToLoad),
                                             .FailedToShow = OnMainThread(&RewardAdManager::OnFailedToShow),
                                             .RewardEarned = OnMainThread(&RewardAdManager::OnRewardEarned)});
}

// True means that an advertisement exists and is loading or being shown, not that it is already on
// screen.
bool RewardAdManager::ShowAds() {
    if (_rewardedAd == nullptr)
        return false;
    if (_rewardedAd->IsLoaded()) {
        Log("IsLoaded. Show");
        _rewardedAd->Show();
    } else if (!std::exchange(_isLoading, true)) {
        Log("Ad Start");
        _rewardedAd->Load();
    }
    return true;
}

void RewardAdManager::OnLoaded() {
    Log("Loaded");
    // Cleared in both outcomes; an advertisement not shown now stays loaded for ShowAds.
    _isLoading = false;
    if (_rewardedAd != nullptr && IsPlayerStillWaiting())
        _rewardedAd->Show();
    else
        Lobby::RewardAdRequests::OnAdClosed(); // the next press shows it at once
}

void RewardAdManager::OnOpening() {
    Log("Opening");
    BgmManager::Instance()->Mute();
}

void RewardAdManager::OnRewardEarned(std::string type, double amount) {
    Log(fmt::format("Rewarded with {} {}", amount, type));
    // The type and amount are only logged. The request carries just the player's Pid, so the
    // payout does not depend on what the network reported.
    Lobby::AbstractLobbyHandler::Instance()->Send(RestfulAPI::Lobby::RewardAds, Lobby::Gate::None, {},
                                                  {std::to_string(Lobby::MyInfo::Instance()->Pid)});
}

void RewardAdManager::OnClosed() {
    Log("Closed");
    BgmManager::Instance()->Unmute();
    // Only creates the next advertisement; loading it waits for the next press.
    CreateRewardAd();
    Lobby::RewardAdRequests::OnAdClosed();
}

void RewardAdManager::OnFailedToLoad(std::string message) {
    Log("OnAdFailedToLoad event received with message: " + message);
    // The same advertisement is kept, and clearing the flag lets the next press call Load on it
    // again.
    _isLoading = false;
    BgmManager::Instance()->Unmute();
    Lobby::RewardAdRequests::OnFailToLoadAd(message);
}

void RewardAdManager::OnFailedToShow(std::string message) {
    Log("HandleRewardedAdFailedToShow event received with message: " + message);
    BgmManager::Instance()->Unmute();
    Lobby::RewardAdRequests::OnFailToLoadAd(message);
}

}
