#pragma once

#include "battle/session/handlers/MessageController.h"
#include "engine/routine/Routine.h"

namespace Net {

// The turns: has the arena play what the server says, holds the next message back while it does, and tells
// the server when a turn has been seen to its end.
class GameLogicController final : public MessageController {
public:
    explicit GameLogicController(ArenaSession& session);

    const MessageHandlers& GetMessageHandlers() const;

private:
    bool CanDoShotResult(const Wire::ShotResult& result) const;
    void OnShotResult(const std::shared_ptr<const Wire::ShotResult>& result);
    Engine::Routine FinishTurnAfter(Engine::RoutineHandle play, int turnCount);
    void OnFinishTurn(int turnCount);

    void OnBeginNextTurn(const std::shared_ptr<const Wire::BeginNextTurn>& turn);
    static void AnnounceDamageRate(int turn);

    void OnSyncArrow(const Wire::SyncArrow& aim);
    void OnChangeShotActorResult(const Wire::ChangeShotActor& change);
    void OnActiveInstantSkillResult(const Wire::ActiveInstanceSkillResult& result);
    void OnChangeHp(const Wire::ChangeHp& change);
    bool IsForAnotherTurn(const Wire::ChangeHp& change) const;
    void OnChangeMp(const Wire::ChangeMp& change);
    void OnArenaInit();
    void OnAddBuffs(const std::shared_ptr<const Wire::AddBuffInfo>& buffs);
    void OnPauseInfo(const Wire::PauseInfo& pause);
    void OnResumeInfo(const Wire::ResumeInfo& resume);

    Engine::RoutineHandle _nextTurnCoroutine;
    std::vector<std::shared_ptr<const Wire::ChangeMp>> _earlyMana; // from before the arena was built
};

}
