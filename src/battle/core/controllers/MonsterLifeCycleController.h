#pragma once

#include "battle/core/controllers/MonsterDeaths.h"
#include "battle/core/controllers/MonsterRevivals.h"

namespace Battle {

// The arena's one door to the deaths and the revivals of its monsters.
class MonsterLifeCycleController {
public:
    using TeamType = Common::Types::TeamType;
    using RevivalInfo = MonsterRevivals::RevivalInfo;

    MonsterLifeCycleController(ActorContainer& actorContainer, IStatusController& statusController)
        : _deaths(actorContainer, statusController), _revivals(actorContainer) {}

    void Update(float seconds) { _deaths.Update(seconds); }

    // At the turn's end, in this order.
    Engine::Routine ProcessDeadMonsterRoutine(TeamType team) {
        return _deaths.ProcessDeadMonsterRoutine(team);
    }
    void AfterSyncAlive() { _deaths.AfterSyncAlive(); }

    // At a turn's start, in this order.
    Engine::Routine RevivePellixedMonsters(TeamType turnTeam, std::vector<int> serialsNotToRevive) {
        return _revivals.RevivePellixedMonsters(turnTeam, std::move(serialsNotToRevive));
    }
    void PickPellixedMonsters(TeamType turnTeam) { _revivals.PickPellixedMonsters(turnTeam); }

    RevivalInfo& Info(TeamType team) { return _revivals.Info(team); }
    void ReviveSystemEnable(TeamType team, bool enable) { Info(team).Enable = enable; }

private:
    MonsterDeaths _deaths;
    MonsterRevivals _revivals;
};

}
