#pragma once

#include "engine/routine/Task.h"
#include "engine/scene/SceneObject.h"
#include "services/GameContextType.h"

#include <string>

namespace App {

// The root of the running game, as the rooms below the shell see it. The request handlers, the back key and
// the user's settings are components on its object:
//
//     IGameManager::Instance()->LoadGameContext(GameContextType::Lobby);
//     IGameManager::Instance()->Get<Lobby::AbstractLobbyHandler>()->RequestContents();
class IGameManager : public Engine::Component {
public:
    // None until the content update is done.
    static Engine::Ref<IGameManager> Instance() { return _instance; }

    virtual GameContextType CurrentContextType() const = 0;
    virtual GameContextType PrevContextType() const = 0;
    virtual bool IsLoading() const = 0;

    // Ends the current context and loads the other. Dropped, with a log line, while the current one loads.
    virtual void LoadGameContext(GameContextType type) = 0;
    // The map of the next battle or replay.
    virtual void SetArenaContextMainScene(const std::string& sceneName) = 0;
    virtual void EndGame() = 0;
    // Back to the title, from where everything starts anew.
    virtual void Restart() = 0;

    // The current context's connection to its game server.
    virtual bool IsConnected() const = 0;
    virtual Engine::Task<> RefreshConnection() = 0;
    virtual Engine::Task<> Disconnect() = 0;

protected:
    static inline Engine::Ref<IGameManager> _instance;
};

}
