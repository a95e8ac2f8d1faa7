#pragma once

#include "battle/session/ArenaSceneContext.h"

namespace Net {

// A recorded battle: an arena that needs no game server. So far it shows the arena and plays nothing.
class ReplaySceneContext final : public ArenaSceneContext {
public:
    ReplaySceneContext(std::string mainSceneName, const std::vector<std::string>& subSceneNames)
        : ArenaSceneContext(std::move(mainSceneName), subSceneNames, nullptr) {}

    void AllSceneLoadComplete() override;
    void EnterContext() override;
};

}
