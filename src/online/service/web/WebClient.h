#pragma once

#include "engine/base/Signal.h"
#include "foundation/core/SingletonComponent.h"
#include "foundation/util/IntervalChecker.h"
#include "online/service/web/FailedRequest.h"
#include "online/service/web/HttpMessageDispatcher.h"
#include "online/service/web/LostChanges.h"
#include "online/service/web/RequestOrder.h"
#include "online/service/web/WWWConnector.h"
#include "ui/loading/BusyPanel.h"

#include <map>

namespace UI2 {
class MessageBox;
}

namespace Lobby {

// The one road to the lobby service. A reply reaches the registered handler of its path.
//
//     WebClient::Instance()->Request(RestfulAPI::Lobby::Transferred, MessageData::Data("findOidAccount", id),
//                                    {std::to_string(pid)});
//
// What the player does goes out one at a time. A question about what they or their clan have is asked again
// if a change came in between. RequestKind.cpp says which is which.
class WebClient final : public Foundation::SingletonComponent<WebClient> {
public:
    // At each entry into the lobby: no session, no handlers.
    void Init(const std::string& hostUrl, std::function<void()> onSessionExpire,
              std::function<void()> onCheckingServer, std::function<void()> onLostTrack = nullptr);
    // The lobby is left. No answer to what was asked there reaches anybody. Nor is it sent again, but for
    // what must arrive: the next entry asks for everything. What the player has pressed still goes out, also
    // if it had to wait. The session goes on, and whoever asks from now on is answered.
    void EndVisit();
    int Visit() const { return _visit; }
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

    // Gives the request's number: see Answered.
    int Request(const std::string& restfulApi, MessageData body,
                Foundation::PathVariables pathVariables = {});
    // Until the answer for the path has come, the player sees the loading panel.
    void WaitFor(const std::string& restfulApi) { _waits[restfulApi].Show(); }
    // Nobody waits for the answer any more. It does so by itself when it comes.
    void Unlock(const std::string& restfulApi, const Foundation::PathVariables& pathVariables = {});
    // Whoever has asked this before needs no answer any more.
    void ForgetQuestion(const std::string& restfulApi);
    // The answer that may be on its way is welcome, but nobody needs another try.
    void StopAsking(const std::string& restfulApi) { _lastSought[restfulApi] = _requests; }
    // The one whose answer, or failure, is handled now.
    const WWWEntity& Answered() const { return _answered; }
    // The lobby has come anew because this answer was lost, and none has come since.
    bool HasLost(const std::string& restfulApi) const { return _lost.Has(restfulApi); }
    // The entry has shown whether anything came of what was lost before it.
    void LearnFateOfTheLost(bool hasCounted) { _isFailureUntold |= _lost.EndEntry(hasCounted); }

    // Its answer has come. It reaches the handler, unless a change or another question has overtaken it.
    void TakeAnswer(const std::string& text, const WWWEntity& request);
    // Decides what becomes of a request that has failed, and does it.
    void Settle(const WWWEntity& request, bool isWorthTelling,
                FailedRequest::Reply reply = FailedRequest::Reply::None);
    // The same bytes once more, in a second.
    void RequestRetry(const WWWEntity& request);

    // Hears of every request that has failed on its way, but those in the background, and has it settled.
    OnError DefaultError;
    // The handlers ask it before they send.
    Foundation::IntervalChecker IntervalChecker;

protected:
    void Init() override { _dispatcher = std::make_shared<HttpMessageDispatcher>(); }
    void FrameStep() override;

private:
    WWWConnector& Connector();
    int Send(WWWEntity request);
    Engine::Routine SendLater(WWWEntity request);
    Engine::Routine Travel(WWWEntity request);
    Engine::Routine Retry(WWWEntity request);
    Engine::Routine RetryAfter(Engine::Ref<UI2::MessageBox> box, WWWEntity request);

    FailedRequest::Visit StateOf(const WWWEntity& request) const;
    bool IsWanted(const WWWEntity& request) const;
    bool IsSought(const WWWEntity& request) const;
    void OnFailure(const std::string& error, const WWWEntity& request);
    void End(const WWWEntity& request);
    void ForgetLocks();
    void KeepTouchesAway();
    void EnterAnew(const WWWEntity& request);
    void GiveUp(const WWWEntity& request);

    std::shared_ptr<HttpMessageDispatcher> _dispatcher;
    std::optional<WWWConnector> _networkConnector;
    std::function<void()> _onLostTrack;
    RequestOrder _order;
    WWWEntity _answered;

    // Whoever has asked may have left the lobby since, or asked anew.
    int _visit = 0, _firstVisit = 0; // since the entry
    int _requests = 0;
    std::map<std::string, int> _forgotten;  // the number of the last such question, by its screen or path
    std::map<std::string, int> _lastSought; // the same, by path
    std::map<std::string, int> _lastAsked;  // the number of the last question, by path

    // What the player sees of it all.
    std::map<std::string, UI2::BusyPanel> _waits; // by path
    UI2::BusyPanel _change;
    int _missed = 0; // answers that they look for, and whose questions wait for a change
    LostChanges _lost;
    bool _isFailureUntold = false; // of what they have asked for
};

}
