#include "online/requests/RequestFamily.h"

#include "engine/reflect/Describe.h"
#include "engine/routine/Routines.h"
#include "foundation/core/Debug.h"
#include "online/service/web/WebClient.h"
#include "services/IGameManager.h"

namespace Lobby {

int RequestFamily::Send(const char* path, Gate gate, MessageData body, std::optional<int64_t> id) const {
    Foundation::PathVariables variables;
    if (std::string_view(path).contains("{0}"))
        variables.push_back(std::to_string(Me().Pid));
    if (id)
        variables.push_back(std::to_string(*id));
    return Handler.Send(path, gate, std::move(body), std::move(variables));
}

bool RequestFamily::CanSend(const char* path) {
    return WebClient::Instance()->IntervalChecker.CanRequest(path);
}

int64_t RequestFamily::AskedId() {
    return std::stoll(WebClient::Instance()->Answered().PathVariables.at(1));
}

int64_t RequestFamily::Asked(const std::string& field) {
    return std::stoll(WebClient::Instance()->Answered().Fields.Get(field).value().Json());
}

std::vector<int> RequestFamily::AskedList(const std::string& field) {
    std::vector<int> list;
    Common::Utility::ReadJson(WebClient::Instance()->Answered().Fields.Get(field).value().Json(),
                              Engine::TypeOf<std::vector<int>>(), &list);
    return list;
}

void RequestFamily::Restart(Engine::RoutineHandle& running, Engine::Routine routine) const {
    Engine::Routines::Stop(running);
    running = Handler.StartRoutine(std::move(routine));
}

bool RequestFamily::LogResult(const DefaultResponseModel& reply) {
    Debug::LogFormat("[Result] ErrorCode : {}", CodeOf(reply));
    if (!Succeeded(reply))
        Debug::Log("ErrorText : " + reply.ErrorText);
    return Succeeded(reply);
}

bool RequestFamily::Check(const char* handler, const DefaultResponseModel& reply) {
    if (!Succeeded(reply))
        Debug::LogFormat("[{}] Error : {}, Message : {}", handler, CodeOf(reply), reply.ErrorText);
    return Succeeded(reply);
}

std::string RequestFamily::CodeOf(const DefaultResponseModel& reply) {
    return Engine::EnumName(reply.ErrorCode);
}

bool RequestFamily::IsInLobby() {
    const auto game = App::IGameManager::Instance();
    return game && game->CurrentContextType() == App::GameContextType::Lobby;
}

}
