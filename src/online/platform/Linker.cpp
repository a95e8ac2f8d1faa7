#include "online/platform/Linker.h"

#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "online/platform/achievements/PlatformAchievementManager.h"
#include "online/platform/standins/PracticeGamesService.h"
#include "online/player/MyInfo.h"
#include "online/service/web/RestfulAPI.h"
#include "online/service/web/WebClient.h"

DESCRIBE_ENUM(Social::Linker::LinkType, (GooglePlay, GameCenter))

namespace Social {

using Engine::SettingsStore;

namespace {

constexpr const char* denyKey = "GPGSLoginDeny";

std::string LinkKey() {
    return Engine::EnumName(Linker::LinkType::GooglePlay);
}

void StartAchievements(const std::shared_ptr<IGamesService>& service) {
    if (PlatformAchievementManager& manager = PlatformAchievementManager::Instance();
        !manager.IsInitialized())
        manager.Initialize(service);
}

}

void Linker::Init() {
    Service = std::make_shared<PracticeGamesService>();
}

void Linker::Authenticate(bool isRequestToServer, bool isAuto, bool isRetry, Callback callback) {
    Debug::LogFormat("Social Authenticate: force={}, auto={}, retry={}", isRequestToServer, isAuto, isRetry);
    const Attempt attempt{isRequestToServer, isAuto, isRetry, callback ? std::move(callback) : [](bool) {}};
    const bool hasRefused = isAuto && SettingsStore::Shared().Contains(denyKey);
    if (!IsLinked() && (hasRefused || !isRequestToServer)) {
        attempt.Done(false);
    } else if (Service->IsSignedIn()) {
        StartAchievements(Service);
        Finish(attempt, true, "");
    } else {
        Service->SignIn(
            [self = Engine::Ref<Linker>(this), attempt](bool success, const std::string& message) {
                if (!self)
                    return;
                if (message == IGamesService::UserCanceledError)
                    SettingsStore::Shared().Set(denyKey, true);
                if (success && !attempt.IsRequestToServer)
                    StartAchievements(self->Service);
                self->Finish(attempt, success, message);
            });
    }
}

// A service that knows no id or token has often merely lost its session: it gets one more try.
void Linker::Finish(const Attempt& attempt, bool success, const std::string& message) {
    const LinkErrors result = OnGooglePlayAuthenticate(success, message, attempt.IsRequestToServer);
    const bool isConfused = result == LinkErrors::IdIsEmpty || result == LinkErrors::IdTokenIsEmpty;
    if (isConfused)
        Service->SignOut();
    if (isConfused && !attempt.IsRetry)
        Authenticate(attempt.IsRequestToServer, attempt.IsAuto, true, attempt.Done);
    else
        attempt.Done(result == LinkErrors::Success);
}

Linker::LinkErrors Linker::OnGooglePlayAuthenticate(bool success, const std::string& message,
                                                    bool isRequestToServer) const {
    if (!success) {
        Debug::Log("Authenticate: failed " + message);
        return LinkErrors::Fail;
    }
    if (!isRequestToServer)
        return LinkErrors::Success;
    try {
        const std::string id = Service->PlayerId();
        if (id.empty())
            return LinkErrors::IdIsEmpty;
        if (SettingsStore::Shared().Get(LinkKey(), "") == id)
            return LinkErrors::LinkedAlready;
        const std::string token = Service->IdToken();
        if (token.empty())
            return LinkErrors::IdTokenIsEmpty;
        Lobby::WebClient::Instance()->Request(RestfulAPI::Lobby::LinkGooglePlay,
                                              Lobby::MessageData::Data("IdToken", token, "playerId", id),
                                              {std::to_string(Lobby::MyInfo::Instance()->Pid)});
        return LinkErrors::Success;
    } catch (const std::exception& error) {
        Debug::LogException(error);
        return LinkErrors::IdTokenIsEmpty;
    }
}

void Linker::SignOut() {
    _prevLinkedState = false;
    Service->SignOut();
    SettingsStore::Shared().Set(denyKey, true);
}

bool Linker::IsLinked() {
    return SettingsStore::Shared().Contains(LinkKey());
}

void Linker::Unlink() {
    SettingsStore::Shared().Remove(LinkKey());
    SignOut();
}

void Linker::Paused(bool paused) {
    if (paused) {
        _prevLinkedState = Service->IsSignedIn();
        return;
    }
    if (!std::exchange(_prevLinkedState, false))
        return;
    Service->GetStats([self = Engine::Ref<Linker>(this)](IGamesService::Status status) {
        if (!self || status != IGamesService::Status::SignInRequired)
            return;
        Debug::Log("The player has signed out of the games service elsewhere");
        self->Unlink();
    });
}

}
