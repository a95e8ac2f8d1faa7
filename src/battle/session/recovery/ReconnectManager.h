#pragma once

#include "engine/routine/Routine.h"
#include "foundation/events/EventComponent.h"

namespace App {
class ServerSelector;
}

namespace Net {

class ArenaSession;

// Brings the connection to the game server back when it is lost, and makes it for a player who returns to a
// running battle. Once it stands, the server's answers go to the RecoveryController. It lies on the object
// "InGame" of the live battle's screen; all its times are real seconds.
class ReconnectManager final : public Events::EventComponent {
public:
    static constexpr int RECONNECT_RETRY_COUNT = 30;

    void Init(Engine::Ref<ArenaSession> session, Engine::Ref<App::ServerSelector> serverSelector);
    const Events::EventHandlers& GetEventHandlers() const override;

    // Tries until it is stopped, and after the last attempt opens the lobby. A second call meanwhile does
    // nothing.
    void RefreshConnectionWithRetry();
    // The battle goes on, or is left.
    void StopRetrying();
    // One attempt, with its pause after a failure.
    Engine::Task<> RefreshConnection();

    bool ApplicationQuit = false;

private:
    void OnLostConnection();
    Engine::Routine Retry();
    Engine::Routine Attempt(Engine::Task<> done);
    Engine::Routine WhileServerAnswers();
    Engine::Routine AskForSession();

    Engine::Ref<ArenaSession> _session;
    Engine::Ref<App::ServerSelector> _serverSelector;
    Engine::RoutineHandle _retrying;
    Engine::RoutineHandle _inquiry;
    double _backSince = 0;
    int _shortVisits = 0;
};

}
