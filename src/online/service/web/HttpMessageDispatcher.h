#pragma once

#include "engine/base/Ref.h"
#include "foundation/shared/JsonText.h"
#include "online/service/models/DefaultResponseModel.h"

#include <functional>
#include <map>
#include <vector>

namespace Lobby {

// One operation of a receiver's class and the path whose replies it takes.
struct HttpMessageHandler {
    std::string RestfulApi;
    std::shared_ptr<DefaultResponseModel> (*Parse)(std::string_view reply);
    void (*Handle)(Engine::Object& receiver, const DefaultResponseModel& model);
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
class IHttpMessageReceiver {
public:
    virtual ~IHttpMessageReceiver() = default;
    virtual const HttpMessageHandlers& GetHttpMessageHandlers() const = 0;
};

namespace Detail {
template <auto Operation>
struct HttpMessageCall;
template <class T, class Model, void (T::*Operation)(const Model&)>
struct HttpMessageCall<Operation> {
    static std::shared_ptr<DefaultResponseModel> Parse(std::string_view reply) {
        return std::make_shared<Model>(Common::Utility::FromJson<Model>(reply));
    }
    static void Handle(Engine::Object& receiver, const DefaultResponseModel& model) {
        (dynamic_cast<T&>(receiver).*Operation)(static_cast<const Model&>(model));
    }
};
}

template <auto Operation>
HttpMessageHandler HttpMessage(std::string restfulApi) {
    using Call = Detail::HttpMessageCall<Operation>;
    return {std::move(restfulApi), &Call::Parse, &Call::Handle};
}

class AlreadyHttpMessageBindingException : public Engine::Error {
public:
    using Error::Error;
};

// Hands each reply, as its model, to the one handler of its path. An invalid session and maintenance reach no
// handler: they go to the two pre-handlers.
class HttpMessageDispatcher {
public:
    // Forgets every binding and both pre-handlers.
    void Init();
    void SetPrehandler(std::function<void()> onSessionExpire, std::function<void()> onCheckingServer);

    void RegisterHandler(Engine::Object& receiver, const HttpMessageHandlers& handlers);
    void UnregisterHandler(const HttpMessageHandlers& handlers);

    // Throws when nobody takes the path, or the reply is not what they take.
    void Dispatch(const std::string& restfulApi, std::string_view reply) const;

private:
    struct Binding {
        Engine::Ref<Engine::Object> Receiver;
        HttpMessageHandler Handler;
    };

    std::map<std::string, Binding> _messageHandlers;
    std::function<void()> _onSessionExpire;
    std::function<void()> _onCheckingServer;
};

}
