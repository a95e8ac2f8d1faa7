#pragma once

#include "battle/mission/steps/ActorWatcher.h"

namespace Battle {

// A condition that waits for the deaths of some actors, its targets. A monster dies at the end of the turn in
// which it fell. No death is run for a summoner, so one without hit points is counted when the turn may end.
class DeathWatcher : public ActorWatcher {
protected:
    using ActorWatcher::ActorWatcher;

    void AddTarget(Engine::Ref<ActorBase> actor); // none is passed over
    void AddLivingMonsters(TeamType team);
    bool HasTargets() const { return !_targets.empty(); }
    bool HasMonsterTargets() const;
    void CountFallenSummoners();

    // It is no target any more, unless it is added again.
    virtual void OnTargetDead(ActorBase& actor) = 0;

private:
    void OnDead(Engine::Ref<ActorBase> actor);

    std::vector<Engine::Ref<ActorBase>> _targets;
    std::vector<int> _watchedSerials;
};

}
