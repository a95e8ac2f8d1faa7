#include "online/service/web/WWWConnector.h"

#include "engine/base/Clock.h"
#include "engine/device/Device.h"
#include "engine/device/WebRequest.h"
#include "engine/scene/Time.h"
#include "foundation/core/Debug.h"
#include "online/service/models/AccountModels.h"
#include "online/service/web/RequestKind.h"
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

// A kept connection may be dead, and then it looks as if the service did not answer.
bool NeedsOwnConnection(const WWWEntity& request) {
    return request.TryCount > 1 || KindOf(request.RestfulApi).WhenRepeated != Repeat::Harmless;
}

WebRequest Send(WWWEntity& request) {
    ++request.TryCount;
    if (!request.RequestBody)
        return WebRequest::Get(request.Url);
    return WebRequest::Post(request.Url, *request.RequestBody,
                            {.Headers = {{"Accept", "application/json"},
                                         {"Content-Type", "application/json"},
                                         {"accept-charset", "UTF-8"}},
                             .OwnConnection = NeedsOwnConnection(request)});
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

void NoteFailure(WWWEntity& request, const WebRequest& transfer) {
    if (!transfer.WasSent())
        return;
    request.IsAnswerLost |= transfer.Status() / 100 != 4;
    request.TriesInVain += request.HasTimedOut ? 3 : 1;
}

void Fail(const WWWEntity& request, const std::string& error) {
    if (request.OnError)
        request.OnError(error, request);
    else
        WWWConnector::LogError(error, request);
}

void Deliver(const WWWEntity& request, const std::string& text) {
    Debug::FilterLog(logTag, "normal");
    if (!WWWConnector::IgnoreLog(request.RestfulApi))
        Debug::Log("[WWW][" + request.RestfulApi + "] Response");
    if (request.OnResponse)
        request.OnResponse(text, request);
}

}

Routine WWWConnector::Transfer(WWWConnector connector, WWWEntity request) {
    if (request.TryCount == 0 && connector.IsSessionOver()) {
        if (connector.OnSessionExpire)
            connector.OnSessionExpire();
        co_yield Engine::NextFrame();
    }
    Debug::FilterLog(logTag, "Request" + request.RestfulApi);
    request.SentAt = Engine::Clock::SteadySeconds();
    const WebRequest transfer = Send(request);
    float elapsed = 0;
    while (!transfer.IsDone() && elapsed <= TimeOut) {
        co_yield Engine::NextFrame();
        elapsed += Engine::Time::FrameSeconds();
    }

    request.HasTimedOut = elapsed > TimeOut;
    request.Status = transfer.Status();
    request.IsHttpError = request.Status >= 400;
    const bool hasFailed = request.HasTimedOut || transfer.HasFailed();
    if (hasFailed)
        NoteFailure(request, transfer);
    else if (request.RequestBody)
        TakeServiceTime(transfer, Engine::Clock::SteadySeconds() - request.SentAt);
    try {
        if (hasFailed)
            Fail(request, transfer.HasFailed() ? transfer.Error() : timeOutText);
        else
            Deliver(request, transfer.Text());
    } catch (const std::exception& error) {
        Debug::LogException(error);
    }
}

Routine WWWConnector::Request(std::string restfulApi, std::optional<MessageData> body, OnResponse onResponse,
                              OnError onError, Foundation::PathVariables pathVariables) const {
    WWWEntity request = Prepare(std::move(restfulApi), std::move(body), std::move(pathVariables));
    request.OnResponse = std::move(onResponse);
    request.OnError = std::move(onError);
    return RequestByEntity(std::move(request));
}

WWWEntity WWWConnector::Prepare(std::string restfulApi, std::optional<MessageData> body,
                                Foundation::PathVariables pathVariables) const {
    WWWEntity request{.Url = _hostUrl + Foundation::ReplacePathVariable(restfulApi, pathVariables)};
    if (body) {
        request.RequestBody = MakeRequestBody(restfulApi, *body);
        request.Fields = std::move(*body);
    }
    request.RestfulApi = std::move(restfulApi);
    request.PathVariables = std::move(pathVariables);
    return request;
}

Routine WWWConnector::RequestByEntity(WWWEntity request) const {
    return Transfer(*this, std::move(request));
}

bool WWWConnector::IgnoreError(const std::string& restfulApi) {
    return KindOf(restfulApi).IsInBackground || restfulApi.contains(changedTextsPath);
}

bool WWWConnector::IgnoreLog(const std::string& restfulApi) {
    return restfulApi == RestfulAPI::Lobby::CheckNewMail || restfulApi.contains(changedTextsPath);
}

void WWWConnector::LogError(const std::string& error, const WWWEntity& request) {
    if (IgnoreError(request.RestfulApi))
        return;
    Debug::FilterLog(logTag, request.HasTimedOut ? "to long to respond" : "Restapi Error");
    Debug::LogError(request.HasTimedOut ? error : "[WWW][" + request.RestfulApi + "] Error occur : " + error);
}

bool WWWConnector::IsSessionOver() const {
    const Engine::DateTime now = Engine::Clock::UtcNow();
    if (_sessionKey == nullptr || _sessionKey->TimeStamp >= now)
        return false;
    // The key itself stays out of the log.
    Debug::LogFormat("session key is expired. ***:{} Now:{}", _sessionKey->TimeStamp.ToIsoText(),
                     now.ToIsoText());
    return true;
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
