#pragma once

#include "engine/routine/Routine.h"
#include "online/player/MyInfo.h"
#include "online/requests/AbstractLobbyHandler.h"
#include "online/service/web/HttpMessageDispatcher.h"
#include "online/service/web/MessageData.h"
#include "online/service/web/RestfulAPI.h"

#include <optional>

namespace Lobby {

// Requests that belong together, with the handlers of their replies and what is in flight between the two.
// The lobby handler owns one of each kind.
class RequestFamily : public Engine::Object, public IHttpMessageReceiver {
public:
    explicit RequestFamily(AbstractLobbyHandler& handler) : Handler(handler) {}

    // The lobby is left: forgets what is in flight.
    virtual void Release() {}

protected:
    // "{0}" is the player, "{1}" is `id`. Gives its number, or 0 when it has not gone out.
    int Send(const char* path, Gate gate, MessageData body = {}, std::optional<int64_t> id = {}) const;
    static bool CanSend(const char* path);

    // What the reply in hand was asked for: "{1}" of its path, or a number or numbers of its body.
    static int64_t AskedId();
    static int64_t Asked(const std::string& field);
    static std::vector<int> AskedList(const std::string& field);

    // Ends the routine that `running` names, and lets it name this one. It ends with the handler at the
    // latest.
    void Restart(Engine::RoutineHandle& running, Engine::Routine routine) const;

    static bool Succeeded(const DefaultResponseModel& reply) {
        return reply.ErrorCode == LobbyErrors::Success;
    }
    // The same, and the log hears of it.
    static bool LogResult(const DefaultResponseModel& reply);
    // The same, and the log hears of a refusal.
    static bool Check(const char* handler, const DefaultResponseModel& reply);
    static std::string CodeOf(const DefaultResponseModel& reply);
    // A reply that claims success and lacks a part is a failure all the same.
    static LobbyErrors ErrorOf(const DefaultResponseModel& reply, bool isWhole) {
        return Succeeded(reply) && !isWhole ? LobbyErrors::InternalError : reply.ErrorCode;
    }

    static MyInfo& Me() { return *MyInfo::Instance(); }
    // A record of the player's state, made if the reply that should have brought it has not come.
    template <class Model>
    static Model& Present(std::shared_ptr<Model>& model) {
        return *(model != nullptr ? model : model = std::make_shared<Model>());
    }
    static bool IsInLobby();

    AbstractLobbyHandler& Handler;
};

}
