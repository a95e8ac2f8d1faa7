/*
 * Keeps the target actors and reports each fallen one through OnTargetDead. A death arrives by one
 * of two ways, the actor's own OnDead or, for summoners, a sweep at OnTurnEndAvailable. Both end
 * in OnDead, which drops the target before it reports, so a second signal for the same death finds
 * nothing.
 */
#include "battle/mission/steps/DeathWatcher.h"

#include "battle/core/actors/ActorContainer.h"
#include "engine/base/Contains.h"

namespace Battle {

using namespace Engine;

void DeathWatcher::AddTarget(Ref<ActorBase> actor) {
    if (!actor || Contains(_targets, actor))
        return;
    _targets.push_back(actor);
    // Serials stay here after a target is dropped, so an actor that is added again gets no second
    // subscription.
    if (Contains(_watchedSerials, actor->Serial()))
        return;
    _watchedSerials.push_back(actor->Serial());
    Watch(actor, &ActorBase::OnDead, {this, &DeathWatcher::OnDead});
    if (actor->IsSummoner())
        Hear(Event::OnTurnEndAvailable, &DeathWatcher::CountFallenSummoners);
}

void DeathWatcher::AddLivingMonsters(TeamType team) {
    for (const Ref<Actor>& monster : actorContainer->GetMonsters(team))
        if (!monster->IsDead())
            AddTarget(monster);
}

bool DeathWatcher::HasMonsterTargets() const {
    return std::ranges::any_of(_targets,
                               [](Ref<ActorBase> target) { return target && !target->IsSummoner(); });
}

void DeathWatcher::CountFallenSummoners() {
    // Walks a copy, because OnDead erases from _targets.
    for (const Ref<ActorBase>& target : std::vector(_targets))
        if (target && target->IsSummoner() && target->IsDead())
            OnDead(target);
}

// A minion is gone by the time that it tells of its death.
void DeathWatcher::OnDead(Ref<ActorBase> actor) {
    const auto isIt = [&](Ref<ActorBase> target) { return target.Identity() == actor.Identity(); };
    if (std::erase_if(_targets, isIt) > 0)
        OnTargetDead(*actor.Remains());
}

}
