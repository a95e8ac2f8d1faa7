#include "online/service/web/WebClient.h"

namespace Lobby {

void WebClient::Init(const std::string& hostUrl, std::function<void()> onSessionExpire,
                     std::function<void()> onCheckingServer) {
    _dispatcher->Init();
    _networkConnector.emplace(hostUrl, _dispatcher);
    if (onSessionExpire) {
        _networkConnector->OnSessionExpire = onSessionExpire;
        _dispatcher->SetPrehandler(std::move(onSessionExpire), std::move(onCheckingServer));
    }
    Debug::Log("Selected Host : " + hostUrl);
}

void WebClient::Request(const std::string& restfulApi, MessageData body,
                        Foundation::PathVariables pathVariables) {
    StartRoutine(
        Connector().Request(restfulApi, std::move(body), nullptr, DefaultError, std::move(pathVariables)));
}

WWWConnector& WebClient::Connector() {
    if (!_networkConnector)
        throw Engine::InvalidOperationError("The address of the lobby service is not known yet");
    return *_networkConnector;
}

}
