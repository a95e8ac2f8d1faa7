#include "online/service/web/HttpMessageDispatcher.h"

#include "engine/reflect/Describe.h"
#include "foundation/core/Debug.h"
#include "online/service/web/Repeats.h"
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
void HttpMessageDispatcher::Dispatch(const std::string& restfulApi, std::string_view reply, bool isRepeat) {
    const auto found = _messageHandlers.find(restfulApi);
    if (found == _messageHandlers.end() || !found->second.Receiver)
        throw Engine::KeyNotFoundError("no bound api : " + restfulApi);
    const Binding binding = found->second;
    std::shared_ptr<DefaultResponseModel> model;
    try {
        model = binding.Handler.Parse(reply);
    } catch (const Engine::Error& error) {
        // The reader quotes what it stumbled over.
        const std::string_view reason = HoldsCredentials(restfulApi) ? "***" : error.what();
        Debug::LogErrorFormat("The reply to {} cannot be read: {}", restfulApi, reason);
        if (WhenRepeated(restfulApi) != Repeat::Harmless)
            return LoseTrack(restfulApi);
        return DispatchFailure(restfulApi, LobbyErrors::InternalError, "The reply cannot be read");
    }

    if (model->ErrorCode == LobbyErrors::InvalidSession || model->ErrorCode == LobbyErrors::CheckingServer) {
        if (const auto prehandler =
                model->ErrorCode == LobbyErrors::InvalidSession ? _onSessionExpire : _onCheckingServer)
            prehandler();
        return;
    }
    if (model->ErrorCode != LobbyErrors::Success)
        Debug::LogFormat("[HttpMessageHandler] Api : {}, ErrorCode : {}, ErrorText : {}", restfulApi,
                         Engine::EnumName(model->ErrorCode), model->ErrorText);
    if (isRepeat && model->ErrorCode != LobbyErrors::Success) {
        if (model->ErrorCode == DoneCode(restfulApi))
            model->ErrorCode = LobbyErrors::Success;
        else if (WhenRepeated(restfulApi) != Repeat::Harmless)
            return LoseTrack(restfulApi);
    }
    _lost.erase(restfulApi);
    binding.Handler.Handle(*binding.Receiver, model);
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

void HttpMessageDispatcher::LoseTrack(const std::string& restfulApi) {
    Debug::LogFormat("Only the lobby service knows whether {} has counted", restfulApi);
    // The entry itself sends this one again. Where its answer can never be read, one would follow the other
    // for ever.
    const bool isInVain =
        !_lost.insert(restfulApi).second && restfulApi == RestfulAPI::Lobby::CompleteMission;
    if (const auto prehandler = _onLostTrack; prehandler && !isInVain && !IsSettledByItsHandler(restfulApi)) {
        _mustEnterAnew = true;
        prehandler();
    } else {
        DispatchFailure(restfulApi, LobbyErrors::InternalError, "The answer is lost");
    }
}

}
