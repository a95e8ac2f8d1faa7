#include "online/service/web/WebClient.h"

#include "services/analytics/CheckNetworkAlarm.h"

namespace Lobby {

static constexpr int unreadableTries = 3;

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

Remedy WebClient::RemedyFor(const WWWEntity& request, bool isWorthTelling) const {
    using Reply = FailedRequest::Reply;
    if (request.IsUnreadable) // what other requests meet on a bad line says nothing of this one
        isWorthTelling = request.UnreadableAnswers > unreadableTries;
    return Lobby::RemedyFor({.RestfulApi = request.RestfulApi,
                             .Got = request.IsUnreadable ? Reply::Unreadable : Reply::None,
                             .IsAnswerLost = request.IsAnswerLost,
                             .SentFrom = _dispatcher->StateOf(request.Visit),
                             .HasEnteredAnew = _dispatcher->HasLost(request.RestfulApi),
                             .IsWorthTelling = isWorthTelling});
}

void WebClient::RequestRetry(const WWWEntity& request, bool isWorthTelling) {
    const Remedy remedy = RemedyFor(request, isWorthTelling);
    if (remedy == Remedy::TellHandler || remedy == Remedy::EnterAnew)
        return _dispatcher->GiveUp(request.RestfulApi, remedy, "The answer is lost");
    if (remedy == Remedy::None)
        return;
    Debug::FilterLog("LobbyNet", " Retry Request " + request.RestfulApi + "  ");
    StartRoutine(Retry(request));
}

Engine::Routine WebClient::Retry(WWWEntity request) {
    co_yield Engine::Seconds{1};
    if (RemedyFor(request) == Remedy::None)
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
