#include "online/service/web/HttpMessageDispatcher.h"

#include "engine/reflect/Describe.h"
#include "foundation/core/Debug.h"

namespace Lobby {

void HttpMessageDispatcher::Init() {
    _messageHandlers.clear();
    SetPrehandler(nullptr, nullptr);
}

void HttpMessageDispatcher::SetPrehandler(std::function<void()> onSessionExpire,
                                          std::function<void()> onCheckingServer) {
    _onSessionExpire = std::move(onSessionExpire);
    _onCheckingServer = std::move(onCheckingServer);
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

// Works on copies: whoever is called may change the bindings.
void HttpMessageDispatcher::Dispatch(const std::string& restfulApi, std::string_view reply) const {
    const auto found = _messageHandlers.find(restfulApi);
    if (found == _messageHandlers.end() || !found->second.Receiver)
        throw Engine::KeyNotFoundError("no bound api : " + restfulApi);
    const Binding binding = found->second;
    const auto model = binding.Handler.Parse(reply);

    if (model->ErrorCode == LobbyErrors::InvalidSession || model->ErrorCode == LobbyErrors::CheckingServer) {
        if (const auto prehandler =
                model->ErrorCode == LobbyErrors::InvalidSession ? _onSessionExpire : _onCheckingServer)
            prehandler();
        return;
    }
    if (model->ErrorCode != LobbyErrors::Success)
        Debug::LogFormat("[HttpMessageHandler] Api : {}, ErrorCode : {}, ErrorText : {}", restfulApi,
                         Engine::EnumName(model->ErrorCode), model->ErrorText);
    binding.Handler.Handle(*binding.Receiver, *model);
}

}
