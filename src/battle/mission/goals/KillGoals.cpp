/*
 * Clears a step when certain enemies have died. Each kind hands its targets to DeathWatcher in
 * OnInit and decides in OnTargetDead whether the goal is reached, either by asking which targets
 * are left or by counting down. Those that ask rely on the fallen actor having left the list
 * before OnTargetDead is called.
 */
#include "battle/core/actors/ActorContainer.h"
#include "battle/mission/steps/DeathWatcher.h"
#include "battle/mission/steps/FindById.h"

#include <fmt/format.h>

// Whom the player must defeat before a step is done.
namespace Battle::ConditionClass {

using namespace Engine;

class KillAllEnemies final : public DeathWatcher {
    ConditionDescInfo GetDesc() const override { return {"모든 적을 처치해야 한다."}; }

    void OnInit() override {
        AddLivingMonsters(EnemyTeam());
        AddTarget(actorContainer->GetSummoner(EnemyTeam()));
        // With nobody to watch no death would ever be reported, so an empty list has to clear
        // here.
        if (!HasTargets())
            Clear();
    }

    void OnTargetDead(ActorBase&) override {
        if (HasTargets())
            CountFallenSummoners();
        else
            Clear();
    }
};
CONDITION_KIND(KillAllEnemies)

class KillAllMonstersOrKillSummoner final : public DeathWatcher {
    ConditionDescInfo GetDesc() const override {
        return {"모든 적 몬스터를 처치하거나 적 소환사를 처치해야 한다."};
    }

    void OnInit() override {
        AddLivingMonsters(EnemyTeam());
        AddTarget(actorContainer->GetSummoner(EnemyTeam()));
    }

    void OnTargetDead(ActorBase& actor) override {
        // Either way suffices: the summoner's death, with monsters still standing, or the death of
        // the last monster while the summoner lives.
        if (actor.IsSummoner() || !HasMonsterTargets())
            Clear();
    }
};
CONDITION_KIND(KillAllMonstersOrKillSummoner)

class KillNEnemies final : public DeathWatcher {
    ConditionDescInfo GetDesc() const override {
        return {"적 N마리를 처치해아 한다.",
                ParamList{{"처치해야 할 적 갯수", ParamType::Count, ValueType::Int}}};
    }
    void AddStepText(StepText& text) const override { text.Arguments.push_back(std::to_string(KillCount)); }

    void OnInit() override {
        KillCount = ParamParser::GetInt(param, ParamType::Count);
        AddLivingMonsters(EnemyTeam());
        if (const Ref<Actor> summoner = actorContainer->GetSummoner(EnemyTeam());
            summoner && !summoner->IsDead())
            AddTarget(summoner);
    }

    void OnTargetDead(ActorBase& actor) override {
        // A summoner is not put back on the list, unlike a monster.
        if (!actor.IsSummoner()) // it may come back, and then counts again
            AddTarget(&actor);
        // With KillCount 2 the first death leaves 1 and the second reaches 0 and clears. The test
        // for more than 0 keeps later deaths from clearing again; it also means that a parameter
        // of 0 is not met by any death.
        if (KillCount > 0 && --KillCount == 0)
            Clear();
    }

    int KillCount = 0; // still to go
};
CONDITION_KIND(KillNEnemies)

class KillTargetEnemies final : public DeathWatcher {
    ConditionDescInfo GetDesc() const override {
        return {"지정된 적들을 처치해야 한다.",
                ParamList{{"적의 Id[여러개 넣을 수 있음]", ParamType::Id, ValueType::Int, true}}};
    }

    void OnInit() override {
        if (!HasParam(ParamType::Id))
            return LogError("No target actor id!");
        // The dead are taken out before the search, so when a dead and a living enemy share an id,
        // the living one is found.
        auto living = actorContainer->GetActors(EnemyTeam());
        std::erase_if(living, std::mem_fn(&ActorBase::IsDead));
        for (const int id : ParamParser::GetIntAll(param, ParamType::Id)) {
            const Ref<ActorBase> target = FindById(living, id);
            if (!target)
                return LogError(fmt::format("Target enemy not found, Id : {}", id));
            AddTarget(target);
        }
    }

    void OnTargetDead(ActorBase&) override {
        // Every target has to fall; the order in which they do is free.
        if (!HasTargets())
            Clear();
    }
};
CONDITION_KIND(KillTargetEnemies)

}
