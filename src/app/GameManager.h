#pragma once

#include "foundation/events/EventComponent.h"
#include "services/IGameManager.h"

namespace Events {
struct OnReconnectInitParam;
}
namespace Lobby {
class AbstractLobbyHandler;
}
namespace Social {
class ClanHandler;
}

namespace App {

class AbstractSceneContext;

// The root of a run of the game, made from "prefab:GameManager" when the content is up to date. It starts the
// services, owns the three contexts and switches between them. After a restart a new one takes its place.
class GameManager final : public Events::WithEvents<IGameManager> {
public:
    GameManager();
    ~GameManager() override;

    GameContextType CurrentContextType() const override { return _currentContextType; }
    GameContextType PrevContextType() const override { return _prevContextType; }
    bool IsLoading() const override;

    void LoadGameContext(GameContextType type) override;
    void SetArenaContextMainScene(const std::string& sceneName) override;
    void EndGame() override;
    void Restart() override;

    bool IsConnected() const override;
    Engine::Task<> RefreshConnection() override;
    Engine::Task<> Disconnect() override;

    const Events::EventHandlers& GetEventHandlers() const override;

    GameContextType StartContextType = GameContextType::Lobby;
    std::string LobbyScene;
    std::string MainScene; // of battles and replays, until a match names its map

protected:
    void Created() override;
    void Started() override;
    void FrameStep() override;
    void Paused(bool paused) override;
    void Quitting() override;
    void Destroyed() override;

private:
    void Initialize();
    void RequestNotices();
    void TakeHandlers();
    void CreateContexts();
    static void Release();

    void SelectContext(GameContextType type);

    void OnReconnectInit(const Events::OnReconnectInitParam& param);
    void OnRetrieveNoticeInfo(const std::string& text);

    static inline bool _initialized = false; // in this process, by this one or an earlier
    bool _isOver = false;                    // the game starts anew, and another one will take its place

    GameContextType _prevContextType = GameContextType::Lobby;
    GameContextType _currentContextType = GameContextType::Lobby;
    std::unique_ptr<AbstractSceneContext> _lobbyContext;
    std::unique_ptr<AbstractSceneContext> _arenaContext;
    std::unique_ptr<AbstractSceneContext> _replayContext;
    AbstractSceneContext* _currentSceneContext = nullptr; // one of those, or none between two

    Engine::Ref<Lobby::AbstractLobbyHandler> _lobbyHandler;
    Engine::Ref<Social::ClanHandler> _clanHandler; // may be absent
};

}
