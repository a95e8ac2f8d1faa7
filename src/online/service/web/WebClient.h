#pragma once

#include "engine/base/Signal.h"
#include "foundation/core/SingletonComponent.h"
#include "foundation/util/IntervalChecker.h"
#include "online/service/web/HttpMessageDispatcher.h"
#include "online/service/web/WWWConnector.h"

namespace Lobby {

// The one road to the lobby service. A reply reaches the registered handler of its path.
//
//     WebClient::Instance()->Request(RestfulAPI::Lobby::Transferred, MessageData::Data("findOidAccount", id),
//                                    {std::to_string(pid)});
class WebClient final : public Foundation::SingletonComponent<WebClient> {
public:
    // At each entry into the lobby: no session, no handlers.
    void Init(const std::string& hostUrl, std::function<void()> onSessionExpire,
              std::function<void()> onCheckingServer, std::function<void()> onLostTrack = nullptr);
    // The lobby is left. What is still on its way reaches nobody. Nor is it sent again, but for what must
    // arrive (see FailedRequest.h): the next entry asks for everything. The session goes on, and whoever asks
    // from now on is answered.
    void EndVisit() { _dispatcher->EndVisit(); }
    Engine::Signal<> HandlersDropped; // by Init: for a receiver that may have been there before it
    void SetSessionKey(std::shared_ptr<const SessionKey> key) { Connector().SetSessionKey(std::move(key)); }

    template <class Receiver>
    void RegisterHandler(Receiver& receiver) {
        _dispatcher->RegisterHandler(receiver, receiver.GetHttpMessageHandlers());
    }
    void UnregisterHandler(const IHttpMessageReceiver& receiver) {
        _dispatcher->UnregisterHandler(receiver.GetHttpMessageHandlers());
    }
    HttpMessageDispatcher& Dispatcher() const { return *_dispatcher; }

    void Request(const std::string& restfulApi, MessageData body,
                 Foundation::PathVariables pathVariables = {});

    Remedy RemedyFor(const WWWEntity& request, bool isWorthTelling = false) const;
    // The same bytes once more, in a second, unless it has another remedy. To tell the player is the
    // caller's.
    void RequestRetry(const WWWEntity& request, bool isWorthTelling = false);

    // Hears of every request that has failed on its way, and must see to it that it is sent again.
    OnError DefaultError;
    // The handlers ask it before they send.
    Foundation::IntervalChecker IntervalChecker;

protected:
    void Init() override { _dispatcher = std::make_shared<HttpMessageDispatcher>(); }

private:
    WWWConnector& Connector();
    Engine::Routine Retry(WWWEntity request);

    std::shared_ptr<HttpMessageDispatcher> _dispatcher;
    std::optional<WWWConnector> _networkConnector;
};

}
