#include "online/service/web/HttpMessageDispatcher.h"

#include "engine/reflect/Describe.h"
#include "foundation/core/Debug.h"
#include "online/service/web/RestfulAPI.h"

namespace Lobby {
namespace {

// The session's key, a device id, which opens an account, or the chat's ticket.
bool HoldsCredentials(const std::string& restfulApi) {
    namespace Path = RestfulAPI::Lobby;
    return restfulApi == Path::Login || restfulApi == Path::LinkGooglePlay ||
           restfulApi == Path::LinkGameCenter || restfulApi == RestfulAPI::ParleyChat::GetParleyChatInfo;
}

}

void HttpMessageDispatcher::Init() {
    if (!std::exchange(_mustEnterAnew, false))
        _lost.clear();
    _messageHandlers.clear();
    SetPrehandler(nullptr, nullptr, nullptr);
    _firstVisit = ++_visit;
}

void HttpMessageDispatcher::EndVisit() {
    _onLostTrack = nullptr;
    ++_visit;
}

FailedRequest::Visit HttpMessageDispatcher::StateOf(int visit) const {
    using enum FailedRequest::Visit;
    if (visit == _visit)
        return Lasts;
    return visit >= _firstVisit ? Left : Over;
}

void HttpMessageDispatcher::SetPrehandler(std::function<void()> onSessionExpire,
                                          std::function<void()> onCheckingServer,
                                          std::function<void()> onLostTrack) {
    _onSessionExpire = std::move(onSessionExpire);
    _onCheckingServer = std::move(onCheckingServer);
    _onLostTrack = std::move(onLostTrack);
}

void HttpMessageDispatcher::RegisterHandler(Engine::Object& receiver, const HttpMessageHandlers& handlers) {
    for (const HttpMessageHandler& handler : handlers)
        if (!_messageHandlers.emplace(handler.RestfulApi, Binding{&receiver, handler}).second)
            throw AlreadyHttpMessageBindingException(handler.RestfulApi);
}

void HttpMessageDispatcher::UnregisterHandler(const HttpMessageHandlers& handlers) {
    for (const HttpMessageHandler& handler : handlers)
        _messageHandlers.erase(handler.RestfulApi);
}

HttpMessageHandlers HttpMessageDispatcher::BoundHandlers() const {
    HttpMessageHandlers handlers;
    for (const auto& [path, binding] : _messageHandlers)
        handlers.push_back(binding.Handler);
    return handlers;
}

// Works on copies: whoever is called may change the bindings.
bool HttpMessageDispatcher::Dispatch(const std::string& restfulApi, std::string_view reply, bool isRepeat,
                                     const AnswerAge& age) {
    const auto found = _messageHandlers.find(restfulApi);
    if (found == _messageHandlers.end() || !found->second.Receiver)
        throw Engine::KeyNotFoundError("no bound api : " + restfulApi);
    const Binding binding = found->second;
    const auto remedyFor = [&](FailedRequest::Reply got) {
        return RemedyFor({.RestfulApi = restfulApi, .Got = got, .HasEnteredAnew = HasLost(restfulApi)});
    };
    std::shared_ptr<DefaultResponseModel> model;
    try {
        model = binding.Handler.Parse(reply);
    } catch (const Engine::Error& error) {
        // The reader quotes what it stumbled over.
        const std::string_view reason = HoldsCredentials(restfulApi) ? "***" : error.what();
        Debug::LogErrorFormat("The reply to {} cannot be read: {}", restfulApi, reason);
        const Remedy remedy = remedyFor(FailedRequest::Reply::Unreadable);
        if (remedy == Remedy::SendAgain)
            return false;
        GiveUp(restfulApi, remedy, "The reply cannot be read");
        return true;
    }

    if (model->ErrorCode == LobbyErrors::InvalidSession || model->ErrorCode == LobbyErrors::CheckingServer) {
        if (const auto prehandler =
                model->ErrorCode == LobbyErrors::InvalidSession ? _onSessionExpire : _onCheckingServer)
            prehandler();
        return true;
    }
    if (model->ErrorCode != LobbyErrors::Success)
        Debug::LogFormat("[HttpMessageHandler] Api : {}, ErrorCode : {}, ErrorText : {}", restfulApi,
                         Engine::EnumName(model->ErrorCode), model->ErrorText);
    if (isRepeat && model->ErrorCode != LobbyErrors::Success) {
        if (model->ErrorCode == DoneCode(restfulApi)) {
            model->ErrorCode = LobbyErrors::Success;
        } else if (remedyFor(FailedRequest::Reply::Refusal) == Remedy::EnterAnew) {
            GiveUp(restfulApi, Remedy::EnterAnew, "The answer is lost");
            return true;
        }
    }
    _lost.erase(restfulApi);
    _lastAnswer = age;
    binding.Handler.Handle(*binding.Receiver, model);
    return true;
}

void HttpMessageDispatcher::DispatchFailure(const std::string& restfulApi, LobbyErrors error,
                                            const std::string& text) const {
    const auto found = _messageHandlers.find(restfulApi);
    if (found == _messageHandlers.end() || !found->second.Receiver)
        return;
    const Binding binding = found->second;
    const auto model = binding.Handler.Parse("{}");
    model->ErrorCode = error;
    model->ErrorText = text;
    binding.Handler.Handle(*binding.Receiver, model);
}

void HttpMessageDispatcher::GiveUp(const std::string& restfulApi, Remedy remedy, const std::string& text) {
    if (remedy == Remedy::EnterAnew) {
        Debug::LogFormat("Only the lobby service knows whether {} has counted", restfulApi);
        _lost.insert(restfulApi);
        if (const auto prehandler = _onLostTrack) {
            _mustEnterAnew = true;
            return prehandler();
        }
    }
    DispatchFailure(restfulApi, LobbyErrors::InternalError, text);
}

}
