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

    // One at a time for the path: `slot` keeps the caller until Answer.
    template <class Model>
    void Ask(const char* path, ReplyCallback<Model>& slot, ReplyCallback<Model> done,
             Lobby::MessageData body = {}, std::optional<int64_t> id = {}) {
        if (Send(path, Lobby::Gate::Lock, std::move(body), id))
            slot = std::move(done);
        else
            RefuseAsClientFail(done);
    }
    template <class Model>
    static void Answer(ReplyCallback<Model>& slot, const Model& reply) {
        std::exchange(slot, {})(reply);
    }

    static void Tell(Events::EventAttributeType event, Lobby::LobbyErrors code);
    // As the service counts the letters of a text.
    static int LengthOf(std::string_view text);
};

}
