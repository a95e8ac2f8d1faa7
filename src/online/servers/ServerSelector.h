#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"
#include "foundation/util/ServerAddress.h"
#include "online/servers/VersionInfo.h"

namespace UI2 {
class MessageBox;
}

namespace App {

// Finds the servers that this version of the client must use. The first one lives for the whole run; one that
// comes with a later title hands over its message box and goes.
class ServerSelector final : public Engine::Component {
public:
    enum class ServerSelectorType { Manual, Auto };

    static Engine::Ref<ServerSelector> Instance() { return _instance; }

    // Loads the built-in texts in the player's language and drops all listeners.
    void Initialize();

    // Reads the version file and then the state of the service. It ends either in ServerMaintenanceChecked or
    // in a box that tells the player why the game cannot go on.
    void CheckMaintenance();
    // The same for a player who waits on the title for the end of a maintenance: a look that fails tells them
    // nothing new.
    void CheckMaintenanceAgain();
    Engine::Signal<CheckInfo::CheckStateInfo> ServerMaintenanceChecked;

    // Answers at once through LobbyUrlDiscovered. InvalidOperationError without an address or a listener.
    void GetLobbyServerUrl();
    Engine::Signal<std::string, bool> LobbyUrlDiscovered; // the address, and a secure flag that is never set

    // As the lobby service names them: for matches between players, and for battles of one.
    void SetGameServerUrl(const std::string& url);
    void SetMonoGameServerUrl(const std::string& url);
    // By the number of an ArenaMatchType. InvalidOperationError while that server is not known.
    Foundation::HostEntity GetGameServer(int matchType) const;
    // "10.0.0.5:9000" or "10.0.0.5". FormatError when what follows the colon is no port.
    static Foundation::HostEntity GetHostEntity(std::string_view address);

    // For developers, and only while this is no distribution.
    ServerSelectorType LobbySelectorType = ServerSelectorType::Auto;
    ServerSelectorType GameServerSelectorType = ServerSelectorType::Auto;
    std::string ManualEntryHostUrl;
    std::string ManualLobbyUrl;
    std::string ManualGameServerUrl;

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(ServerSelector)

    void AskForState();
    void Fetch(const std::string& url, void (ServerSelector::*read)(const std::string&));
    void OnRetrieveVersionInfo(const std::string& text);
    void OnRetrieveCheckInfo(const std::string& text);
    void OpenNetworkError(const std::string& error, const std::string& path);
    void AskForUpdate();

    static inline Engine::Ref<ServerSelector> _instance;

    bool _isDistribution = true;
    bool _isAskingAgain = false;
    Engine::Ref<UI2::MessageBox> _messageBox;

    std::string _entryHostUrl;
    std::string _discoveredLobbyServerUrl;
    std::string _discoveredGameServerUrl;
    std::string _discoveredMonoGameServerUrl;
};

}
