#pragma once

#include "battle/session/replay/ReplayFile.h"
#include "engine/routine/Routine.h"
#include "protocol/battle/Forward.h"

#include <map>

namespace Battle {
class ArenaEntity;
}

namespace Net {

class LocalMessageDispatcher;

// Hands one player's recorded messages to the dispatcher at their pace, in scaled time, which the replay's
// controls set. It adds what the record lacks: the skills being picked before a shot, and the cool times and
// mana of the side at the top.
class ReplayMessageController final : public Engine::Object {
public:
    ReplayMessageController(ReplayRecords list, Engine::Ref<::Battle::ArenaEntity> arena, bool termSkip)
        : TermSkip(termSkip), _list(std::move(list)), _arena(arena) {}

    // The players' thinking is cut short; their aiming is not.
    const bool TermSkip;

    Engine::Routine Do(std::shared_ptr<LocalMessageDispatcher> dispatcher);
    void OnGameStartReady() { _replayReady = true; }
    float GetWaitTime(const ReplayRecord& current, const ReplayRecord& next) const;

private:
    using ShotResult = Common::Protocol::Battle::ShotResult;

    void PostProcess(const ReplayRecord& record);
    void PostProcessByBeginTurn(const Common::Protocol::Battle::BeginNextTurn& turn);
    void ReduceSkillCoolTimes();
    void ChargeTopTeam(int skillId);

    void ProcessSkillRandomPick(size_t index);
    Engine::Routine UpdateRandomPick(const ShotResult& shot, float duration) const;

    const ReplayRecords _list;
    const Engine::Ref<::Battle::ArenaEntity> _arena;
    bool _replayReady = false;
    size_t _processingIndex = 0; // of the last shot whose picks have been started

    Common::Types::TeamType _currentTeam{};
    std::map<int, int> _topTeamCoolTimes;
    int _topTeamMp = 0;
};

}
