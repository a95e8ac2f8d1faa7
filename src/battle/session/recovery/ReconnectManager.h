#pragma once

#include "engine/routine/Routine.h"
#include "engine/scene/Component.h"

namespace App {
class ServerSelector;
}

namespace Net {

class ArenaSession;

// Brings the connection to the game server back, also for a player who returns to a running battle. Once it
// stands, the server's answers go to the RecoveryController. It lies on the object "InGame" of the live
// battle's screen; all its times are real seconds.
class ReconnectManager final : public Engine::Component {
public:
    static constexpr int RECONNECT_RETRY_COUNT = 30;

    void Init(Engine::Ref<ArenaSession> session, Engine::Ref<App::ServerSelector> serverSelector);

    // In every frame without a connection. It tries until it is stopped, and after the last attempt opens the
    // lobby.
    void KeepTrying();
    // The battle goes on, or is left.
    void StopRetrying();
    // A new connection in place of one that may still stand. Ends with the attempt that runs or begins now.
    Engine::Task<> RefreshConnection();

private:
    Engine::Routine Retry();
    Engine::Routine Attempt();
    Engine::Routine WhileServerAnswers();
    Engine::Routine AskForSession();

    Engine::Ref<ArenaSession> _session;
    Engine::Ref<App::ServerSelector> _serverSelector;
    Engine::RoutineHandle _retrying;
    Engine::Task<> _attempt; // the one that runs, or comes next
    Engine::RoutineHandle _inquiry;
    double _backSince = 0;
    int _shortVisits = 0;
};

}
