#pragma once

#include "engine/base/Action.h"
#include "foundation/events/EventAttributeType.h"
#include "online/requests/RequestFamily.h"
#include "online/service/models/ClanModels.h"

namespace Social {

// Hears the reply to one request, once, whatever its code. Given with its owner, as {this, &Popup::OnList} or
// {this, lambda}, it is not called once the owner is gone.
template <class Model>
using ReplyCallback = Engine::Action<const Model&>;

// The request has not gone out, as the one before it is unanswered. Such a reply has the code Success and
// nothing in it: its caller hides the busy panel and says nothing.
inline bool IsClientFail(const Lobby::DefaultResponseModel& reply) {
    return reply.ErrorText == "ClientFail";
}

// The service has done, or told, what it was asked for.
inline bool IsAnswered(const Lobby::DefaultResponseModel& reply) {
    return reply.ErrorCode == Lobby::LobbyErrors::Success && !IsClientFail(reply);
}

// Base of the clan handler's families.
class ClanFamily : public Lobby::RequestFamily {
public:
    using RequestFamily::RequestFamily;
    void Release() override { _callers.clear(); }

protected:
    // Answers without the service.
    template <class Model>
    static void Refuse(const ReplyCallback<Model>& done, Lobby::LobbyErrors code, const char* text = "") {
        Model reply;
        reply.ErrorCode = code;
        reply.ErrorText = text;
        done(reply);
    }
    template <class Model>
    static void RefuseAsClientFail(const ReplyCallback<Model>& done) {
        Refuse(done, Lobby::LobbyErrors::Success, "ClientFail");
    }

    // `done` hears the reply, once the path's handler calls Answer.
    template <class Model>
    void Ask(const char* path, ReplyCallback<Model> done, Lobby::MessageData body = {},
             std::optional<int64_t> id = {}, Lobby::Gate gate = Lobby::Gate::Lock) {
        if (const int number = Send(path, gate, std::move(body), id))
            _callers[number] = [done = std::move(done)](const Lobby::DefaultResponseModel& reply) {
                done(static_cast<const Model&>(reply));
            };
        else
            RefuseAsClientFail(done);
    }
    void Answer(const Lobby::DefaultResponseModel& reply);

    static void Tell(Events::EventAttributeType event, Lobby::LobbyErrors code);
    // As the service counts the letters of a text.
    static int LengthOf(std::string_view text);

private:
    std::map<int, std::function<void(const Lobby::DefaultResponseModel&)>> _callers; // by their request
};

}
