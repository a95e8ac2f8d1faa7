#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Ref.h"
#include "foundation/shared/JsonText.h"
#include "online/service/models/DefaultResponseModel.h"
#include "online/service/web/FailedRequest.h"

#include <functional>
#include <map>
#include <optional>
#include <set>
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
// is no reply that can be read, and the request is not sent again, it gets an empty model with RequestTimeOut
// or InternalError. It never hears of a request that ends with the visit to the lobby: because the session is
// over, maintenance has begun, or an answer is lost that only another entry makes good (see FailedRequest.h).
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

// When several requests are out at once, their answers may come in another order than the service has made
// them in.
struct AnswerAge {
    int Request = 0;                        // its number, in the order of sending
    std::optional<Engine::DateTime> MadeAt; // in whole seconds
};

class AlreadyHttpMessageBindingException : public Engine::Error {
public:
    using Error::Error;
};

// Hands each reply, as its model, to the one handler of its path. Three ends reach no handler, but a
// pre-handler of their own: an invalid session, maintenance, and a request of which nobody knows whether it
// has counted.
class HttpMessageDispatcher {
public:
    // Forgets every binding and all pre-handlers. A new visit to the lobby begins.
    void Init();
    // The lobby is left: nobody enters it anew any more.
    void EndVisit();
    int Visit() const { return _visit; }
    FailedRequest::Visit StateOf(int visit) const;
    // The lobby has come anew because this answer was lost, and none has come since.
    bool HasLost(const std::string& restfulApi) const { return _lost.contains(restfulApi); }
    void SetPrehandler(std::function<void()> onSessionExpire, std::function<void()> onCheckingServer,
                       std::function<void()> onLostTrack);

    void RegisterHandler(Engine::Object& receiver, const HttpMessageHandlers& handlers);
    void UnregisterHandler(const HttpMessageHandlers& handlers);

    HttpMessageHandlers BoundHandlers() const;

    // Throws when nobody takes the path. `isRepeat`: the answer to an earlier try was lost. False when the
    // reply cannot be read and the request must be sent again.
    bool Dispatch(const std::string& restfulApi, std::string_view reply, bool isRepeat = false,
                  const AnswerAge& age = {});
    // Of the answer that is handled now, or was last.
    const AnswerAge& LastAnswer() const { return _lastAnswer; }
    // No reply will come. Tells the handler, if there is one.
    void DispatchFailure(const std::string& restfulApi, LobbyErrors error, const std::string& text) const;
    // TellHandler or EnterAnew.
    void GiveUp(const std::string& restfulApi, Remedy remedy, const std::string& text);

private:
    struct Binding {
        Engine::Ref<Engine::Object> Receiver;
        HttpMessageHandler Handler;
    };

    std::map<std::string, Binding> _messageHandlers;
    std::function<void()> _onSessionExpire;
    std::function<void()> _onCheckingServer;
    std::function<void()> _onLostTrack;
    int _visit = 0, _firstVisit = 0; // since the entry
    AnswerAge _lastAnswer;
    bool _mustEnterAnew = false;
    std::set<std::string> _lost; // for as long as one entry anew follows the other
};

}
