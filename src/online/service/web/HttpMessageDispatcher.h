#pragma once

#include "engine/base/Ref.h"
#include "foundation/shared/JsonText.h"
#include "online/service/models/DefaultResponseModel.h"

#include <functional>
#include <map>
#include <optional>
#include <vector>

namespace Lobby {

// One operation of a receiver's class and the path whose replies it takes.
struct HttpMessageHandler {
    std::string RestfulApi;
    const Engine::TypeDescription& (*ModelType)();
    std::shared_ptr<DefaultResponseModel> (*Parse)(std::string_view reply);
    void (*Handle)(Engine::Object& receiver, const std::shared_ptr<DefaultResponseModel>& model);
};
using HttpMessageHandlers = std::vector<HttpMessageHandler>;

// A class that takes replies of the lobby service lists its handlers in one table:
//
//     const HttpMessageHandlers& LobbyHandler::GetHttpMessageHandlers() const {
//         static const HttpMessageHandlers handlers = {
//             HttpMessage<&LobbyHandler::OnLogin>(RestfulAPI::Lobby::Login),
//         };
//         return handlers;
//     }
//
// A handler takes its model as `const Model&` or, to keep it, as `const std::shared_ptr<Model>&`. When there
// is no reply that can be read, and the request is not sent again, it gets an empty model with InternalError.
// It never hears of a request that ends with the visit to the lobby: because the session is over, maintenance
// has begun, or an answer is lost that only another entry makes good (see RequestKind.h).
class IHttpMessageReceiver {
public:
    virtual ~IHttpMessageReceiver() = default;
    virtual const HttpMessageHandlers& GetHttpMessageHandlers() const = 0;
};

// Throws FormatError or OverflowError.
template <class Model>
std::shared_ptr<DefaultResponseModel> ParseReply(std::string_view reply) {
    const auto model = std::make_shared<Model>();
    Common::Utility::ReadJson(reply, Engine::Described<Model>::Type(), model.get());
    return model;
}

namespace Detail {
template <auto Operation>
struct HttpMessageCall;
template <class T, class Model, void (T::*Operation)(const Model&)>
struct HttpMessageCall<Operation> {
    using Reply = Model;
    static void Handle(Engine::Object& receiver, const std::shared_ptr<DefaultResponseModel>& model) {
        (dynamic_cast<T&>(receiver).*Operation)(static_cast<const Model&>(*model));
    }
};
template <class T, class Model, void (T::*Operation)(const std::shared_ptr<Model>&)>
struct HttpMessageCall<Operation> {
    using Reply = Model;
    static void Handle(Engine::Object& receiver, const std::shared_ptr<DefaultResponseModel>& model) {
        (dynamic_cast<T&>(receiver).*Operation)(std::static_pointer_cast<Model>(model));
    }
};
}

template <auto Operation>
HttpMessageHandler HttpMessage(std::string restfulApi) {
    using Call = Detail::HttpMessageCall<Operation>;
    return {std::move(restfulApi), &Engine::Described<typename Call::Reply>::Type,
            &ParseReply<typename Call::Reply>, &Call::Handle};
}

class AlreadyHttpMessageBindingException : public Engine::Error {
public:
    using Error::Error;
};

// Hands each reply, as its model, to the one handler of its path. Two reach no handler, but a pre-handler of
// their own: an invalid session and maintenance.
class HttpMessageDispatcher {
public:
    // Forgets every binding and both pre-handlers.
    void Init();
    void SetPrehandler(std::function<void()> onSessionExpire, std::function<void()> onCheckingServer);

    void RegisterHandler(Engine::Object& receiver, const HttpMessageHandlers& handlers);
    void UnregisterHandler(const HttpMessageHandlers& handlers);

    HttpMessageHandlers BoundHandlers() const;

    // None when it cannot be read. Where nobody takes the path, only its code is there.
    std::shared_ptr<DefaultResponseModel> Read(const std::string& restfulApi, std::string_view text) const;
    // One for a handler, which the service has not done.
    static bool IsRefusal(const DefaultResponseModel& reply);
    // Throws when nobody takes the path.
    void Dispatch(const std::string& restfulApi, const std::shared_ptr<DefaultResponseModel>& reply) const;
    // No reply will come. Tells the handler, if there is one.
    void DispatchFailure(const std::string& restfulApi) const;

private:
    struct Binding {
        Engine::Ref<Engine::Object> Receiver;
        HttpMessageHandler Handler;
    };
    // None when nobody takes the path. A copy: whoever is called may change the bindings.
    std::optional<Binding> Find(const std::string& restfulApi) const;

    std::map<std::string, Binding> _messageHandlers;
    std::function<void()> _onSessionExpire;
    std::function<void()> _onCheckingServer;
};

}
