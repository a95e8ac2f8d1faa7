#include "online/service/web/WebClient.h"

#include "engine/base/Contains.h"
#include "engine/math/Random.h"
#include "online/service/web/MessageBoxExtension.h"
#include "online/service/web/RequestKind.h"
#include "services/analytics/CheckNetworkAlarm.h"
#include "ui/Widgets.h"
#include "ui/loading/Cover.h"
#include "ui/popups/MessageBox.h"
#include "ui/popups/OpenPopups.h"
#include "ui/tips/SystemMessage.h"

#include <cmath>

namespace Lobby {

using Reply = FailedRequest::Reply;

static constexpr int unreadableTries = 3; // of an answer that nobody can do without

static std::string AskerOf(const std::string& restfulApi) {
    const std::string_view screen = KindOf(restfulApi).Screen;
    return screen.empty() ? restfulApi : std::string(screen);
}

void WebClient::Init(const std::string& hostUrl, std::function<void()> onSessionExpire,
                     std::function<void()> onCheckingServer, std::function<void()> onLostTrack) {
    _lost.BeginEntry();
    _firstVisit = ++_visit;
    _onLostTrack = std::move(onLostTrack);
    ForgetLocks();
    _dispatcher->Init();
    _networkConnector.emplace(hostUrl);
    if (onSessionExpire) {
        _networkConnector->OnSessionExpire = onSessionExpire;
        _dispatcher->SetPrehandler(std::move(onSessionExpire), std::move(onCheckingServer));
    }
    Debug::Log("Selected Host : " + hostUrl);
    HandlersDropped();
}

void WebClient::EndVisit() {
    _onLostTrack = nullptr; // nobody enters it anew any more
    ++_visit;
    ForgetLocks();
}

// A screen that has asked anew is no more the one that asked.
FailedRequest::Visit WebClient::StateOf(const WWWEntity& request) const {
    using enum FailedRequest::Visit;
    const auto forgotten = _forgotten.find(AskerOf(request.RestfulApi));
    if (forgotten != _forgotten.end() && forgotten->second >= request.Number)
        return Over;
    if (request.Visit == _visit)
        return Lasts;
    return request.Visit >= _firstVisit ? Left : Over;
}

void WebClient::ForgetQuestion(const std::string& restfulApi) {
    _forgotten[AskerOf(restfulApi)] = _requests;
}

bool WebClient::IsSought(const WWWEntity& request) const {
    const auto last = _lastSought.find(request.RestfulApi);
    return last == _lastSought.end() || last->second < request.Number;
}

int WebClient::Request(const std::string& restfulApi, MessageData body,
                       Foundation::PathVariables pathVariables) {
    WWWEntity request = Connector().Prepare(restfulApi, std::move(body), std::move(pathVariables));
    request.OnResponse = [this](const std::string& text, const WWWEntity& sent) { TakeAnswer(text, sent); };
    request.OnError = [this](const std::string& error, const WWWEntity& sent) { OnFailure(error, sent); };
    if (!KindOf(restfulApi).Screen.empty())
        ForgetQuestion(restfulApi);
    return Send(std::move(request));
}

int WebClient::Send(WWWEntity request) {
    const int number = request.Number = ++_requests;
    if (KindOf(request.RestfulApi).Turn != Turn::Change)
        _lastAsked[request.RestfulApi] = number;
    request.Visit = _visit;
    _order.Add(request);
    KeepTouchesAway();
    StartRoutine(Travel(std::move(request)));
    return number;
}

Engine::Routine WebClient::Travel(WWWEntity request) {
    const bool isMissed = KindOf(request.RestfulApi).IsMissed() && !request.IsGivenUp;
    _missed += isMissed;
    co_yield Engine::While{[&] { return IsWanted(request) && !_order.MayLeave(request); }};
    _missed -= isMissed;
    if (!IsWanted(request)) {
        End(request);
        co_return;
    }
    request.ChangesBefore = _order.ChangesMade();
    co_yield Connector().RequestByEntity(std::move(request));
}

// The lobby may be left while a request waits for its turn or its next try.
bool WebClient::IsWanted(const WWWEntity& request) const {
    using enum FailedRequest::Visit;
    const RequestKind& kind = KindOf(request.RestfulApi);
    const FailedRequest::Visit visit = StateOf(request);
    const bool hasOnlyWaited = request.TryCount == 0 && kind.Turn == Turn::Change && !kind.IsOwed;
    return visit == Lasts || (visit == Left && kind.MustArrive) || hasOnlyWaited;
}

void WebClient::TakeAnswer(const std::string& text, const WWWEntity& request) {
    const bool isHeard = StateOf(request) == FailedRequest::Visit::Lasts;
    if (isHeard && _order.IsOvertaken(request)) {
        StartRoutine(Travel(request));
        return;
    }
    const auto reply = _dispatcher->Read(request.RestfulApi, text);
    if (reply == nullptr) {
        WWWEntity unreadable = request;
        unreadable.IsAnswerLost = true;
        const bool isWorthTelling = ++unreadable.TriesInVain > unreadableTries;
        return Settle(unreadable, isWorthTelling && KindOf(request.RestfulApi).IsIndispensable,
                      Reply::Unreadable);
    }
    UI2::MessageBoxExtension::CloseNewsOfBadLine();
    if (isHeard && request.IsAnswerLost && HttpMessageDispatcher::IsRefusal(*reply)) {
        if (reply->ErrorCode == KindOf(request.RestfulApi).DoneCode)
            reply->ErrorCode = LobbyErrors::Success;
        else if (RemedyFor({.RestfulApi = request.RestfulApi, .Got = Reply::Refusal}) == Remedy::EnterAnew)
            return EnterAnew(request);
    }
    End(request);
    if (!isHeard)
        return;
    _lost.Remove(request.RestfulApi);
    _dispatcher->Dispatch(request.RestfulApi, reply);
}

void WebClient::OnFailure(const std::string& error, const WWWEntity& request) {
    const bool isWanted = IsWanted(request);
    if (isWanted)
        WWWConnector::LogError(error, request);
    if (isWanted && DefaultError && !KindOf(request.RestfulApi).IsInBackground)
        DefaultError(error, request);
    else
        Settle(request, false);
}

void WebClient::Settle(const WWWEntity& request, bool isWorthTelling, Reply reply) {
    const Remedy remedy = RemedyFor({.RestfulApi = request.RestfulApi,
                                     .Got = reply,
                                     .IsAnswerLost = request.IsAnswerLost,
                                     .IsHttpError = request.IsHttpError,
                                     .IsInVain = request.IsInVain(),
                                     .IsSought = IsSought(request),
                                     .SentFrom = StateOf(request),
                                     .HasComeToNothing = _lost.HasComeToNothing(request),
                                     .IsWorthTelling = isWorthTelling,
                                     .IsScreenCovered = UI2::IsScreenCovered()});
    switch (remedy) {
    case Remedy::None:
        return End(request);
    case Remedy::SendAgain:
        return RequestRetry(request);
    case Remedy::AskPlayer:
        StartRoutine(RetryAfter(UI2::MessageBoxExtension::TellOfBadLine(request.RestfulApi), request));
        return;
    case Remedy::TellPlayer:
        UI2::MessageBoxExtension::TellOfBadLine(request.RestfulApi);
        return RequestRetry(request);
    case Remedy::TellHandler:
        return GiveUp(request);
    case Remedy::EnterAnew:
        return EnterAnew(request);
    }
}

void WebClient::RequestRetry(const WWWEntity& request) {
    Debug::FilterLog("LobbyNet", " Retry Request " + request.RestfulApi + "  ");
    StartRoutine(Retry(request));
}

// Whoever must go on asking leaves a service that has just started again some air: not all phones come at
// once.
static Engine::Seconds PauseBefore(const WWWEntity& request) {
    constexpr int quickTries = 5;
    constexpr float longest = 8;
    if (request.TryCount <= quickTries || !KindOf(request.RestfulApi).IsIndispensable)
        return {1};
    const float pause = std::min(std::ldexp(1.0f, request.TryCount - quickTries), longest);
    return {Engine::Random::Float(pause / 2, pause)};
}

Engine::Routine WebClient::Retry(WWWEntity request) {
    co_yield PauseBefore(request);
    StartRoutine(Travel(std::move(request)));
    Analytics::CheckNetworkAlarm::Instance()->CheckRecoverNetError();
}

// A new scene takes the box away, too.
Engine::Routine WebClient::RetryAfter(Engine::Ref<UI2::MessageBox> box, WWWEntity request) {
    co_yield Engine::While{[=] { return static_cast<bool>(box); }};
    RequestRetry(request);
}

// Before its handler runs: what that asks for is new already.
void WebClient::End(const WWWEntity& request) {
    _order.Settle(request);
    _answered = request;
    if (request.Visit == _visit) {
        Unlock(request.RestfulApi);
        Unlock(request.RestfulApi, request.PathVariables);
    }
}

void WebClient::Unlock(const std::string& restfulApi, const Foundation::PathVariables& pathVariables) {
    IntervalChecker.UnlockOnResponse(restfulApi, pathVariables);
    _waits.erase(restfulApi);
}

void WebClient::ForgetLocks() {
    IntervalChecker.Clear();
    _waits.clear();
}

void WebClient::GiveUp(const WWWEntity& request) {
    End(request);
    if (KindOf(request.RestfulApi).IsSentLater)
        StartRoutine(SendLater(request));
    if (request.IsGivenUp) // its handler has heard of that
        return;
    const auto popups = UI2::OpenPopups::All();
    _dispatcher->DispatchFailure(request.RestfulApi);
    const auto popup = UI2::PopupController::Topmost(); // an older one if a screen has merely closed
    const bool isToldByItsHandler = popup && !Engine::Contains(popups, &popup->Owner());
    _isFailureUntold |= KindOf(request.RestfulApi).IsAskedByThePlayer() && !isToldByItsHandler;
}

// Unless the lobby was left, or somebody has asked since. Tries that never leave the phone make no pause
// longer.
Engine::Routine WebClient::SendLater(WWWEntity request) {
    constexpr float shortestPause = 30, pauseForEachTry = 5;
    request.IsGivenUp = true;
    co_yield Engine::Seconds{std::max(shortestPause, pauseForEachTry * float(request.TriesInVain))};
    if (StateOf(request) == FailedRequest::Visit::Lasts && _lastAsked[request.RestfulApi] <= request.Number)
        Send(std::move(request));
}

void WebClient::EnterAnew(const WWWEntity& request) {
    End(request);
    Debug::LogFormat("Only the lobby service knows whether {} has counted", request.RestfulApi);
    _lost.Add(request, _order.IsChangeOut());
    if (const auto onLostTrack = _onLostTrack)
        return onLostTrack();
    _dispatcher->DispatchFailure(request.RestfulApi);
}

// From the press on. The panel lets itself be seen only when the wait gets long.
void WebClient::KeepTouchesAway() {
    if (_order.KeepsWaiting(_visit, _missed > 0))
        _change.Show();
    else
        _change.Hide();
}

void WebClient::FrameStep() {
    KeepTouchesAway();
    if (_isFailureUntold && !UI2::IsScreenCovered()) {
        _isFailureUntold = false;
        UI2::SystemMessage::Show(UI2::Translate("UI.LobbyErrors.NotNow"));
    }
}

WWWConnector& WebClient::Connector() {
    if (!_networkConnector)
        throw Engine::InvalidOperationError("The address of the lobby service is not known yet");
    return *_networkConnector;
}

}
