#include "online/service/web/WWWConnector.h"

#include "engine/base/Clock.h"
#include "engine/device/Device.h"
#include "engine/device/WebRequest.h"
#include "engine/scene/Time.h"
#include "foundation/core/Debug.h"
#include "online/service/models/AccountModels.h"
#include "online/service/web/FailedRequest.h"
#include "online/service/web/HttpMessageDispatcher.h"
#include "online/service/web/RestfulAPI.h"
#include "services/Constants.h"

namespace Lobby {

using Engine::Routine;
using Engine::WebRequest;

namespace {

constexpr const char* logTag = "LobbyNet";
constexpr const char* timeOutText =
    "Looks like the server is taking to long to respond, please try again in sometime.";

constexpr const char* changedTextsPath = "dynamic_locale";

WebRequest Send(WWWEntity& request) {
    ++request.TryCount;
    request.IsUnreadable = false;
    if (!request.RequestBody)
        return WebRequest::Get(request.Url);
    return WebRequest::Post(request.Url, *request.RequestBody,
                            {.Headers = {{"Accept", "application/json"},
                                         {"Content-Type", "application/json"},
                                         {"accept-charset", "UTF-8"}},
                             .OwnConnection = WhenRepeated(request.RestfulApi) != Repeat::Harmless});
}

// The error callback may send the request again. Where none is called, this is its end.
void Fail(const WWWEntity& request, Remedy remedy, LobbyErrors kind, const std::string& error,
          const HttpMessageDispatcher* dispatcher) {
    const bool isMuted = WWWConnector::IgnoreError(request.RestfulApi);
    if (!isMuted) {
        const bool isTimeOut = kind == LobbyErrors::RequestTimeOut;
        Debug::FilterLog(logTag, isTimeOut ? "to long to respond" : "Restapi Error");
        Debug::LogError(isTimeOut ? error : "[WWW][" + request.RestfulApi + "] Error occur : " + error);
    }
    const bool isLobbyRequest = dispatcher != nullptr;
    if (request.OnError && (isLobbyRequest ? remedy != Remedy::TellHandler : !isMuted))
        request.OnError(error, request);
    else if (!request.OnResponse && isLobbyRequest)
        dispatcher->DispatchFailure(request.RestfulApi, kind, error);
}

// The phone's date may be hours off, and all that the lobby counts down to is a date of the service. That one
// is cut to whole seconds and was on its way for `travel` at most: no closer agreement can be asked for.
void TakeServiceTime(const WebRequest& answer, double travel) {
    const auto date = answer.Date();
    if (!date)
        return;
    const double ahead = (Engine::Clock::UtcNow() - *date).TotalSeconds();
    if (ahead < 0 || ahead > travel + 1)
        Engine::Clock::Correct(*date);
}

bool IsReply(const std::string& text) try {
    ParseReply<DefaultResponseModel>(text);
    return true;
} catch (const Engine::Error&) {
    return false;
}

// False when it must be sent again.
bool Deliver(const WWWEntity& request, const std::string& text, const AnswerAge& age,
             HttpMessageDispatcher* dispatcher) {
    Debug::FilterLog(logTag, "normal");
    if (!WWWConnector::IgnoreLog(request.RestfulApi))
        Debug::Log("[WWW][" + request.RestfulApi + "] Response");
    if (request.OnResponse)
        request.OnResponse(text);
    else if (dispatcher != nullptr)
        return dispatcher->Dispatch(request.RestfulApi, text, request.IsAnswerLost, age);
    return true;
}

Routine Transfer(WWWEntity request, std::shared_ptr<HttpMessageDispatcher> dispatcher) {
    Debug::FilterLog(logTag, "Request" + request.RestfulApi);
    static int sent = 0;
    const int number = ++sent;
    const double sentAt = Engine::Clock::SteadySeconds();
    const WebRequest transfer = Send(request);
    float elapsed = 0;
    while (!transfer.IsDone() && elapsed <= WWWConnector::TimeOut) {
        co_yield Engine::NextFrame();
        elapsed += Engine::Time::FrameSeconds();
    }

    const bool isTimeOut = request.HasTimedOut = elapsed > WWWConnector::TimeOut;
    const bool hasFailed = isTimeOut || transfer.HasFailed();
    if (hasFailed)
        request.IsAnswerLost |= transfer.WasSent() && transfer.Status() / 100 != 4;
    // The lobby may have been left meanwhile, and the next entry asks for everything.
    const auto visit =
        dispatcher != nullptr ? dispatcher->StateOf(request.Visit) : FailedRequest::Visit::Lasts;
    const Remedy remedy = RemedyFor({.RestfulApi = request.RestfulApi, .SentFrom = visit});
    if (remedy == Remedy::None)
        co_return;
    try {
        if (isTimeOut) {
            Debug::FilterLog(logTag, "Current > Timeout");
            const std::string error = transfer.HasFailed() ? transfer.Error() : timeOutText;
            Fail(request, remedy, LobbyErrors::RequestTimeOut, error, dispatcher.get());
        } else if (transfer.HasFailed()) {
            Fail(request, remedy, LobbyErrors::InternalError, transfer.Error(), dispatcher.get());
        } else {
            if (dispatcher != nullptr)
                TakeServiceTime(transfer, Engine::Clock::SteadySeconds() - sentAt);
            const AnswerAge age{.Request = number, .MadeAt = transfer.Date()};
            const bool hasArrived = visit == FailedRequest::Visit::Lasts
                                        ? Deliver(request, transfer.Text(), age, dispatcher.get())
                                        : IsReply(transfer.Text()); // no handler hears of it
            if (!hasArrived) {
                request.IsAnswerLost = request.IsUnreadable = true;
                ++request.UnreadableAnswers;
                Fail(request, remedy, LobbyErrors::InternalError, "The reply cannot be read",
                     dispatcher.get());
            }
        }
    } catch (const std::exception& error) {
        Debug::LogException(error);
    }
}

}

WWWConnector::WWWConnector(std::string hostUrl, std::shared_ptr<HttpMessageDispatcher> dispatcher)
    : _hostUrl(std::move(hostUrl)), _dispatcher(std::move(dispatcher)) {}

Routine WWWConnector::Request(std::string restfulApi, std::optional<MessageData> body, OnResponse onResponse,
                              OnError onError, Foundation::PathVariables pathVariables) const {
    return Prepare(*this,
                   {.RestfulApi = std::move(restfulApi),
                    .OnResponse = std::move(onResponse),
                    .OnError = std::move(onError),
                    .Visit = _dispatcher != nullptr ? _dispatcher->Visit() : 0},
                   std::move(body), std::move(pathVariables));
}

Routine WWWConnector::RequestByEntity(WWWEntity request) const {
    return Transfer(std::move(request), _dispatcher);
}

bool WWWConnector::IgnoreError(const std::string& restfulApi) {
    return IsInBackground(restfulApi) || restfulApi.contains(changedTextsPath);
}

bool WWWConnector::IgnoreLog(const std::string& restfulApi) {
    return restfulApi == RestfulAPI::Lobby::CheckNewMail || restfulApi.contains(changedTextsPath);
}

Routine WWWConnector::Prepare(WWWConnector connector, WWWEntity request, std::optional<MessageData> body,
                              Foundation::PathVariables pathVariables) {
    const Engine::DateTime now = Engine::Clock::UtcNow();
    if (connector._sessionKey != nullptr && connector._sessionKey->TimeStamp < now) {
        // The key itself stays out of the log.
        Debug::LogFormat("session key is expired. ***:{} Now:{}",
                         connector._sessionKey->TimeStamp.ToIsoText(), now.ToIsoText());
        if (connector.OnSessionExpire)
            connector.OnSessionExpire();
        co_yield Engine::NextFrame();
    }
    request.Url = connector._hostUrl + Foundation::ReplacePathVariable(request.RestfulApi, pathVariables);
    if (body)
        request.RequestBody = connector.MakeRequestBody(request.RestfulApi, std::move(*body));
    co_yield connector.RequestByEntity(std::move(request));
}

std::string WWWConnector::MakeRequestBody(const std::string& restfulApi, MessageData body) const {
    const Engine::DeviceFacts& device = Engine::Device().Facts();
    body.Add("DeviceName", device.Model);
    body.Add("Did", device.UniqueId);
    body.Add("Version", std::string(App::Constants::Version));
    if (_sessionKey != nullptr && !_sessionKey->Key.empty())
        body.Add("sessionKey", _sessionKey->Key);
    if (!IgnoreLog(restfulApi))
        Debug::Log("[WWW][" + restfulApi + "] Request.");
    return body.ToJson();
}

}
