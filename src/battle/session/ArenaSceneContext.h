/*
 * Ties the scenes of a battle to the session that talks to its server. The session exists from
 * InitControllers until LeaveContext, and the connection is made or resumed in between, by
 * EnterContext.
 */
#pragma once

#include "battle/arena/IMission.h"
#include "engine/routine/Routine.h"
#include "ui/scenes/AbstractSceneContext.h"

namespace App {
class ServerSelector;
}

namespace Net {

class ArenaSession;
class IDispatcher;
class INetSender;

// Every live battle. Once its scenes are in, it makes a session and connects that to the game server.
class ArenaSceneContext : public App::AbstractSceneContext {
public:
    ArenaSceneContext(std::string mainSceneName, const std::vector<std::string>& subSceneNames,
                      Engine::Ref<App::ServerSelector> serverSelector);

    bool IsConnected() const override;
    void AllSceneLoadComplete() override;
    void EnterContext() override;
    Engine::Task<> LeaveContext() override;
    Engine::Task<> Disconnect() override;
    void Update() override;
    Engine::Task<> RefreshConnection() override;
    void OnApplicationQuit() override;

protected:
    // Takes the dispatcher and the sender from outside, so that a derived context can run the same
    // session on other ones than AllSceneLoadComplete makes.
    void InitControllers(std::shared_ptr<IDispatcher> dispatcher, std::shared_ptr<INetSender> client,
                         ::Battle::MissionMaker makeMission = {});

    Engine::Ref<ArenaSession> _session;

private:
    Engine::Routine Connect(Engine::Ref<ArenaSession> session);
    void StayConnected();
    Engine::Routine Leave(Engine::Task<> disconnected);
    void FinishLeaving();

    const Engine::Ref<App::ServerSelector> _serverSelector; // none for a replay
    // Kept so that Disconnect can stop the attempts halfway.
    Engine::RoutineHandle _connecting;
    Engine::RoutineHandle _leaving;
    // Ended from the start, so the first FinishLeaving finds nothing to finish.
    Engine::Task<> _left = Engine::CompletedTask();
};

}
