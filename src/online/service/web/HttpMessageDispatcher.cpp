/*
 * Routes replies of the lobby service by path to one handler each. Read turns the text into the
 * model that the path's handler expects, and Dispatch then either calls a pre-handler or passes
 * that model on; DispatchFailure stands in when no reply will come. Handlers must be registered
 * before Dispatch is called for their path. Calls run on copies of the bindings, so a handler may
 * register or unregister while it runs.
 */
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
    _messageHandlers.clear();
    SetPrehandler(nullptr, nullptr);
}

void HttpMessageDispatcher::SetPrehandler(std::function<void()> onSessionExpire,
                                          std::function<void()> onCheckingServer) {
    _onSessionExpire = std::move(onSessionExpire);
    _onCheckingServer = std::move(onCheckingServer);
}

void HttpMessageDispatcher::RegisterHandler(Engine::Object& receiver, const HttpMessageHandlers& handlers) {
    // emplace does not replace: a path that is already bound, even to this same receiver, throws
    // and leaves the older binding in force.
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

std::optional<HttpMessageDispatcher::Binding>
HttpMessageDispatcher::Find(const std::string& restfulApi) const {
    const auto found = _messageHandlers.find(restfulApi);
    // An entry whose Receiver tests false counts as no binding, so Dispatch throws for its path
    // and DispatchFailure does nothing.
    if (found == _messageHandlers.end() || !found->second.Receiver)
        return std::nullopt;
    return found->second;
}

// The try covers the whole body, so a parse error ends as null. Callers must test for that before
// Dispatch, which reads the reply's ErrorCode without a check.
std::shared_ptr<DefaultResponseModel> HttpMessageDispatcher::Read(const std::string& restfulApi,
                                                                  std::string_view text) const try {
    const auto binding = Find(restfulApi);
    return binding ? binding->Handler.Parse(text) : ParseReply<DefaultResponseModel>(text);
} catch (const Engine::Error& error) {
    // The reader quotes what it stumbled over.
    const std::string_view reason = HoldsCredentials(restfulApi) ? "***" : error.what();
    Debug::LogErrorFormat("The reply to {} cannot be read: {}", restfulApi, reason);
    return nullptr;
}

bool HttpMessageDispatcher::IsRefusal(const DefaultResponseModel& reply) {
    return reply.ErrorCode != LobbyErrors::Success && reply.ErrorCode != LobbyErrors::InvalidSession &&
           reply.ErrorCode != LobbyErrors::CheckingServer;
}

void HttpMessageDispatcher::Dispatch(const std::string& restfulApi,
                                     const std::shared_ptr<DefaultResponseModel>& reply) const {
    const auto binding = Find(restfulApi);
    if (!binding)
        throw Engine::KeyNotFoundError("no bound api : " + restfulApi);
    if (reply->ErrorCode == LobbyErrors::InvalidSession || reply->ErrorCode == LobbyErrors::CheckingServer) {
        // Taken as a copy, so the function stays alive even if it calls Init or SetPrehandler,
        // which overwrite the members. With none set, the reply ends here.
        if (const auto prehandler =
                reply->ErrorCode == LobbyErrors::InvalidSession ? _onSessionExpire : _onCheckingServer)
            prehandler();
        return;
    }
    if (reply->ErrorCode != LobbyErrors::Success)
        Debug::LogFormat("[HttpMessageHandler] Api : {}, ErrorCode : {}, ErrorText : {}", restfulApi,
                         Engine::EnumName(reply->ErrorCode), reply->ErrorText);
    // Handle casts the model statically to the handler's type, so the reply must have been parsed
    // for this same path. Other errors arrive here too, and the handler has to look at ErrorCode.
    binding->Handler.Handle(*binding->Receiver, reply);
}

void HttpMessageDispatcher::DispatchFailure(const std::string& restfulApi) const {
    const auto binding = Find(restfulApi);
    if (!binding)
        return;
    // Parsing an empty object gives a model of the handler's own type, which the static cast in
    // Handle relies on; a bare DefaultResponseModel would not do.
    const auto reply = binding->Handler.Parse("{}");
    reply->ErrorCode = LobbyErrors::InternalError;
    reply->ErrorText = "The answer is lost";
    binding->Handler.Handle(*binding->Receiver, reply);
}

}
