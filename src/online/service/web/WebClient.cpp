#include "online/service/web/WebClient.h"

#include "online/service/web/Repeats.h"
#include "services/analytics/CheckNetworkAlarm.h"

namespace Lobby {
namespace {

bool WouldCountAgain(const WWWEntity& request) {
    return request.IsAnswerLost && WhenRepeated(request.RestfulApi) == Repeat::CountsAgain;
}

}

void WebClient::Init(const std::string& hostUrl, std::function<void()> onSessionExpire,
                     std::function<void()> onCheckingServer, std::function<void()> onLostTrack) {
    _dispatcher->Init();
    _networkConnector.emplace(hostUrl, _dispatcher);
    if (onSessionExpire) {
        _networkConnector->OnSessionExpire = onSessionExpire;
        _dispatcher->SetPrehandler(std::move(onSessionExpire), std::move(onCheckingServer),
                                   std::move(onLostTrack));
    }
    Debug::Log("Selected Host : " + hostUrl);
    HandlersDropped();
}

void WebClient::Request(const std::string& restfulApi, MessageData body,
                        Foundation::PathVariables pathVariables) {
    StartRoutine(
        Connector().Request(restfulApi, std::move(body), nullptr, DefaultError, std::move(pathVariables)));
}

bool WebClient::IsNeeded(const WWWEntity& request) const {
    return request.Visit == _dispatcher->Visit() ||
           (MustArrive(request.RestfulApi) && _dispatcher->IsSinceTheEntry(request.Visit));
}

bool WebClient::IsWorthAQuestion(const WWWEntity& request) const {
    return request.Visit == _dispatcher->Visit() && !WouldCountAgain(request);
}

void WebClient::RequestRetry(const WWWEntity& request) {
    if (!IsNeeded(request))
        return;
    if (WouldCountAgain(request))
        return _dispatcher->LoseTrack(request.RestfulApi);
    Debug::FilterLog("LobbyNet", " Retry Request " + request.RestfulApi + "  ");
    StartRoutine(Retry(request));
}

Engine::Routine WebClient::Retry(WWWEntity request) {
    co_yield Engine::Seconds{1};
    if (!IsNeeded(request))
        co_return;
    StartRoutine(Connector().RequestByEntity(std::move(request)));
    Analytics::CheckNetworkAlarm::Instance()->CheckRecoverNetError();
}

WWWConnector& WebClient::Connector() {
    if (!_networkConnector)
        throw Engine::InvalidOperationError("The address of the lobby service is not known yet");
    return *_networkConnector;
}

}
