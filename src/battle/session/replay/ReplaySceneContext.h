#pragma once

#include "battle/session/ArenaSceneContext.h"
#include "battle/session/replay/ReplayMessageController.h"

namespace Net {

// A recorded battle: the same arena and controllers as in a live one, fed from the file in MyInfo.ReplayBytes
// in place of a game server. ReplaySceneContextUtility leads here.
class ReplaySceneContext final : public ArenaSceneContext {
public:
    ReplaySceneContext(std::string mainSceneName, const std::vector<std::string>& subSceneNames)
        : ArenaSceneContext(std::move(mainSceneName), subSceneNames, nullptr) {}

    void AllSceneLoadComplete() override;
    void EnterContext() override;
    Engine::Task<> LeaveContext() override;

private:
    // Those of the side at the bottom. Throws for a file that cannot be played.
    ReplayRecords LoadAllMessages() const;
    void OnGameStartReady();

    std::shared_ptr<LocalMessageDispatcher> _dispatcher;
    std::unique_ptr<ReplayMessageController> _messageController;
    std::optional<int> _ownElo; // the player's, while the recorded one stands in its place
};

}
