/*
 * Finds the lobby service for this client and reports whether it is open. In automatic mode the
 * requests form a chain: AskForState fetches the version file, OnRetrieveVersionInfo picks the
 * matching entry and fetches its check address, and OnRetrieveCheckInfo raises
 * ServerMaintenanceChecked. Manual mode skips both requests and reports Pass at once.
 * GetLobbyServerUrl hands out the address that this chain has stored, so it belongs after the
 * signal. The game servers' addresses are set from outside, and GetGameServer chooses between them
 * by match type.
 */
#include "online/servers/ServerSelector.h"

#include "engine/base/Contains.h"
#include "engine/base/Split.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "foundation/shared/JsonText.h"
#include "online/player/MyInfo.h"
#include "online/service/web/MessageBoxExtension.h"
#include "online/service/web/WWWConnector.h"
#include "services/AppSettings.h"
#include "services/BundleManager.h"
#include "services/Constants.h"
#include "services/analytics/AnalyticsMgr.h"
#include "staticdata/locale/LocaleLoader.h"
#include "staticdata/locale/LocaleManager.h"
#include "ui/popups/FinalMessage.h"
#include "ui/popups/MessageBox.h"

#include <charconv>

DESCRIBE_ENUM(App::ServerSelector::ServerSelectorType, (Manual, Auto))
DESCRIBE_COMPONENT(App::ServerSelector, (),
                   (LobbySelectorType, GameServerSelectorType, ManualEntryHostUrl, ManualLobbyUrl,
                    ManualGameServerUrl, _isDistribution, _messageBox),
                   (CheckMaintenance))

namespace App {

using namespace Engine;
using Analytics::AnalyticsMgr;
using Common::Locale::LocaleLoader;
using Common::Types::ArenaMatchType;
using Lobby::MyInfo;

namespace {

constexpr const char* versionFile = "/versions/version_info.json";
// For addresses that name no port of their own.
constexpr int usualGameServerPort = 8081;

bool IsIPhone() {
    return Device().Facts().Platform == PlatformKind::IPhone;
}

// FormatError for an empty text and for "null" too.
template <class T>
T ReadAnswer(const std::string& text, const char* whenAbsent) {
    const std::vector<std::string_view> words = Words(text);
    if (words.empty() || words.front() == "null")
        throw FormatError(whenAbsent);
    T answer;
    Common::Utility::ReadJson(text, TypeOf<T>(), &answer);
    return answer;
}

}

void ServerSelector::Created() {
    if (_instance) {
        _instance->_messageBox = _messageBox;
        // Initialize clears both signals of the surviving instance, so the new title's listeners
        // must be added after this point.
        _instance->Initialize();
        return SceneObject::Destroy(&Owner());
    }
    _instance = this;
    Initialize();
    Owner().SurviveSceneLoads();
    _entryHostUrl = ManualEntryHostUrl;
    if (_isDistribution) {
        // A distribution overrides whatever was set for the selectors, so the manual addresses
        // have no effect in it. Otherwise an automatic selector starts from ManualEntryHostUrl.
        LobbySelectorType = GameServerSelectorType = ServerSelectorType::Auto;
        _entryHostUrl = Files::Join(AppSettings::Current().ContentHost, versionFile);
    }
}

void ServerSelector::Initialize() {
    // The language stored in the settings wins; the device's own is used only while none is
    // stored.
    const DeviceLanguage language =
        SettingsStore::Shared().Get(LocaleLoader::LanguageKey, Device().Facts().Language);
    Common::Locale::LocaleManager::Instance().InitBuiltIn(language);
    StopRoutines(); // an answer to an earlier title is nobody's now
    LobbyUrlDiscovered.Clear();
    ServerMaintenanceChecked.Clear();
}

void ServerSelector::CheckMaintenance() {
    _isAskingAgain = false;
    AskForState();
}

void ServerSelector::CheckMaintenanceAgain() {
    _isAskingAgain = true;
    // Without this reset AskForState could answer Stop at once and never ask the service again.
    MyInfo::Instance()->CheckingServer = false;
    AskForState();
}

void ServerSelector::AskForState() {
    // While the flag is set, no request goes out and the listeners get Stop.
    if (MyInfo::Instance()->CheckingServer)
        return ServerMaintenanceChecked(CheckInfo::CheckStateInfo::Stop);
    if (LobbySelectorType == ServerSelectorType::Auto)
        return Fetch(_entryHostUrl, &ServerSelector::OnRetrieveVersionInfo);
    // Nothing is awaited in manual mode: the signal is raised inside this call, so listeners must
    // be in place before CheckMaintenance.
    _discoveredLobbyServerUrl = ManualLobbyUrl;
    ServerMaintenanceChecked(CheckInfo::CheckStateInfo::Pass);
}

// An answer that cannot be read counts as one that has not come.
void ServerSelector::Fetch(const std::string& url, void (ServerSelector::*read)(const std::string&)) {
    const Foundation::HostResolver address(url);
    // The path is copied into the callback because the resolver is gone by the time the answer
    // comes. Both steps of the chain run through here, so their readers can simply throw, and the
    // catch turns that into a network error with the right path.
    const auto onAnswer = [this, read, path = address.Uri](const std::string& text, const Lobby::WWWEntity&) {
        try {
            (this->*read)(text);
        } catch (const std::exception& error) {
            OpenNetworkError(error.what(), path);
        }
    };
    const auto onError = [this](const std::string& error, const Lobby::WWWEntity& request) {
        OpenNetworkError(error, request.RestfulApi);
    };
    // The request runs as a routine of this component, which is what lets Initialize cut it off
    // with StopRoutines.
    StartRoutine(Lobby::WWWConnector(address.Host).Request(address.Uri, std::nullopt, onAnswer, onError));
}

void ServerSelector::OnRetrieveVersionInfo(const std::string& text) {
    AnalyticsMgr::LogCheckStep("OnRetrieveVersionInfo");
    const auto entries = ReadAnswer<std::vector<VersionInfo>>(text, "The version file is empty");
    for (const VersionInfo& entry : entries)
        Debug::Log(entry.ToString());

    // Every platform other than the iPhone looks for its entry under "android".
    const std::string_view platform = IsIPhone() ? "ios" : "android";
    // An entry must match both platform and version, and the first match wins. One that lists
    // 1.2.0 and 1.2.1 serves both clients, but not 1.2.2.
    const auto ours = std::ranges::find_if(entries, [&](const VersionInfo& entry) {
        return entry.Platform == platform && Contains(entry.Versions, Constants::Version);
    });
    if (ours == entries.end()) {
        Debug::LogError(fmt::format("Version not found, Client version : {}, platform : {}",
                                    Constants::Version, platform));
        // The chain ends here with the update box: ServerMaintenanceChecked is not raised, and no
        // address is stored.
        return AskForUpdate();
    }

    if (ours->Url.empty()) // or it would come out only behind the loading window, which would stay for ever
        throw FormatError("The version file names no lobby service");
    _discoveredLobbyServerUrl = ours->Url;
    // The bundles are looked for in a folder per version: an AssetBundleUrl ending in "bundles"
    // and version 1.2.0 lead to "bundles/1.2.0". Outside a distribution the bundle address stays
    // as it is.
    if (_isDistribution)
        BundleManager::SetUrl(Files::Join(ours->AssetBundleUrl, Constants::Version));
    // These are set before the state is asked for, so the notice address is known even when the
    // service turns out to be stopped.
    MyInfo::Instance()->NoticeUrl = ours->NoticeUrl;
    MyInfo::Instance()->ReplayUrl = ours->ReplayUrl;
    LocaleLoader::DynamicLocaleUrl = ours->DynamicLocaleUrl;
    Fetch(ours->CheckUrl, &ServerSelector::OnRetrieveCheckInfo);
}

void ServerSelector::OnRetrieveCheckInfo(const std::string& text) {
    AnalyticsMgr::LogCheckStep("OnRetrieveCheckInfo");
    const auto state =
        ReadAnswer<CheckInfo>(text, "cannot connect lobbyserver because checkInfo is null").CheckState;
    // A number outside the enum must not reach the listeners. The test relies on Stop being the
    // first state and PassInTester the last, so a new state has to go between them or move a
    // bound.
    if (state < CheckInfo::CheckStateInfo::Stop || state > CheckInfo::CheckStateInfo::PassInTester)
        throw FormatError("There is no state of the service " + EnumName(state));
    ServerMaintenanceChecked(state);
}

void ServerSelector::OpenNetworkError(const std::string& error, const std::string& path) {
    // A repeated look that fails raises no signal and opens no box, so the player just goes on
    // waiting. This covers failed requests and unreadable answers; a version that is not listed
    // still leads to the update box.
    if (_isAskingAgain)
        return Debug::LogFormat("The end of the maintenance is not known: {}", error);
    UI2::MessageBoxExtension::OpenNetworkError(UI2::OrNewBox(_messageBox), error, path);
}

void ServerSelector::AskForUpdate() {
    UI2::OpenFinalMessage(_messageBox, "UI.RunErrors.VersionUpdate", [] {
        const AppSettings& settings = AppSettings::Current();
        Device().OpenInBrowser(IsIPhone() ? settings.IPhoneStorePage : settings.AndroidStorePage);
    });
}

void ServerSelector::GetLobbyServerUrl() {
    // Initialize does not clear the address, so after a return to the title it holds the earlier
    // one until a new check replaces it.
    if (_discoveredLobbyServerUrl.empty())
        throw InvalidOperationError("cannot connect lobbyserver because url is null");
    if (LobbyUrlDiscovered.IsEmpty())
        throw InvalidOperationError("There is no handler for lobby url discovering");
    LobbyUrlDiscovered(_discoveredLobbyServerUrl, false);
}

void ServerSelector::SetGameServerUrl(const std::string& url) {
    // In manual mode the service's address is ignored. SetMonoGameServerUrl does the same, so both
    // kinds of match then go to ManualGameServerUrl.
    _discoveredGameServerUrl = GameServerSelectorType == ServerSelectorType::Auto ? url : ManualGameServerUrl;
}

void ServerSelector::SetMonoGameServerUrl(const std::string& url) {
    _discoveredMonoGameServerUrl =
        GameServerSelectorType == ServerSelectorType::Auto ? url : ManualGameServerUrl;
}

Foundation::HostEntity ServerSelector::GetGameServer(int matchType) const {
    // A range test on the enum's numbers: everything from Single to AIMatch uses the mono server,
    // so a match type added between the two goes there as well.
    const bool isMono = matchType >= int(ArenaMatchType::Single) && matchType <= int(ArenaMatchType::AIMatch);
    const std::string& address = isMono ? _discoveredMonoGameServerUrl : _discoveredGameServerUrl;
    if (address.empty())
        throw InvalidOperationError("Host not found");
    return GetHostEntity(address);
}

Foundation::HostEntity ServerSelector::GetHostEntity(std::string_view address) {
    const std::vector<std::string_view> parts = Split(address, ':');
    if (parts.size() < 2)
        return {std::string(address), usualGameServerPort};
    uint16_t port = 0;
    // Reading into 16 bits rejects a port such as 70000 as out of range. For "90x" the reading
    // stops at the x without a fault, and only the comparison with the end catches it.
    const auto [end, fault] = std::from_chars(parts[1].begin(), parts[1].end(), port);
    if (fault != std::errc() || end != parts[1].end())
        throw FormatError(fmt::format("The address {} names no port", address));
    return {std::string(parts[0]), port};
}

}
