#pragma once

#include "online/contexts/AbstractSceneContext.h"

namespace Net {

// A battle. So far it shows the arena and has no session with a game server: it is never connected.
class ArenaSceneContext : public App::AbstractSceneContext {
public:
    ArenaSceneContext(std::string mainSceneName, const std::vector<std::string>& subSceneNames,
                      Engine::Ref<App::ServerSelector> serverSelector);

    void AllSceneLoadComplete() override;
    void EnterContext() override;
    Engine::Task<> LeaveContext() override { return Engine::CompletedTask(); }
    Engine::Task<> Disconnect() override { return Engine::CompletedTask(); }
    void Update() override {}
    Engine::Task<> RefreshConnection() override { return Engine::CompletedTask(); }
};

}
