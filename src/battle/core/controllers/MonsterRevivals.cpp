/*
 * Brings dead monsters back at the start of their side's turn. PickPellixedMonsters notes the dead
 * in one captured list for both sides, and a later RevivePellixedMonsters moves the allowed ones
 * into the side's candidates and revives from the front of that line. Within a turn reviving has
 * to come before picking, or a monster captured now could come back at once.
 */
#include "battle/core/controllers/MonsterRevivals.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/controllers/ReviveController.h"
#include "battle/core/world/Tables.h"
#include "engine/base/Contains.h"
#include "foundation/core/CoroutineManager.h"
#include "staticdata/records/battle/DirectingInfo.h"

namespace Battle {

using namespace Engine;

namespace {

void AddOnce(std::vector<Ref<Actor>>& list, Ref<Actor> monster) {
    if (!Contains(list, monster))
        list.push_back(monster);
}

}

// Both counts start at the present size of the side, and are read only once CustomRevivalEnable is
// set.
MonsterRevivals::MonsterRevivals(ActorContainer& actorContainer) : _actorContainer(&actorContainer) {
    for (const TeamType team : {TeamType::Black, TeamType::White}) {
        const int count = static_cast<int>(actorContainer.GetMonsters(team).size());
        _info[team] = {.AliveMonsterMinCount = count, .RevivingCountOnTheTurn = count};
    }
    actorContainer.OnActorRemoved.Add({this, &MonsterRevivals::OnActorRemoved});
}

void MonsterRevivals::OnActorRemoved(Ref<Actor> actor) {
    std::erase(_capturedMonsters, actor);
    std::erase(Info(actor->Team()).RevivalCandidates, actor);
}

std::vector<Ref<Actor>> MonsterRevivals::TakeReviving(TeamType team,
                                                      const std::vector<int>& serialsNotToRevive) {
    RevivalInfo& rule = Info(team);
    auto& candidates = rule.RevivalCandidates;
    const auto& monsters = _actorContainer->GetMonsters(team);
    // The server's sync may have brought one back meanwhile, which must not be healed by a second revival.
    const auto isBack = [](const Ref<Actor>& monster) { return !monster || !monster->IsDead(); };
    std::erase_if(_capturedMonsters, isBack);
    std::erase_if(candidates, isBack);
    // Enable only stops new monsters from joining: candidates gathered earlier stay in line and
    // can still be taken below.
    if (rule.Enable) {
        for (const auto& monster : _capturedMonsters)
            if (monster->Team() == team && !Contains(serialsNotToRevive, monster->Serial()))
                AddOnce(candidates, monster);
        // A ReviveTurn of 0 or less needs no capture, so such a monster can return on its side's
        // first turn after its death.
        for (const auto& monster : monsters)
            if (monster->IsDead() && monster->Info()->ReviveTurn() <= 0)
                AddOnce(candidates, monster);
    }

    const int count = static_cast<int>(monsters.size());
    const int limit = rule.CustomRevivalEnable ? rule.RevivingCountOnTheTurn : count;
    const int minimum = rule.CustomRevivalEnable ? rule.AliveMonsterMinCount : count;
    // By default both numbers are the side's size: with 1 of 4 dead, 3 >= 4 fails and revival goes
    // on. With a custom minimum of 2 and a limit of 1, 3 dead of 4 leave 1 alive, so one candidate
    // returns. Stopping here leaves the candidates in line for a later turn.
    if (limit < 1 || count - _actorContainer->DeadActorCount(team) >= minimum)
        return {};
    // With a limit of 2 and 3 candidates the first two go, and the third keeps its place.
    const auto end = candidates.begin() + std::min<std::ptrdiff_t>(limit, std::ssize(candidates));
    const std::vector<Ref<Actor>> reviving(candidates.begin(), end);
    candidates.erase(candidates.begin(), end);
    for (const auto& monster : reviving)
        std::erase(_capturedMonsters, monster);
    return reviving;
}

Routine MonsterRevivals::RevivePellixedMonsters(TeamType turnTeam, std::vector<int> serialsNotToRevive) {
    const auto reviving = TakeReviving(turnTeam, serialsNotToRevive);
    if (reviving.empty())
        co_return;
    // The summoner's routine calls Revive itself, so this one must end after it, or the monsters
    // would be revived twice.
    if (const auto summoner = _actorContainer->GetSummoner(turnTeam)) {
        co_yield Foundation::CoroutineManager::StartCoroutine(
            summoner, summoner->ReviveController()->ReviveSummonerAnimation(reviving));
        co_return;
    }
    co_yield Seconds{Tables().DirectingInfo()->Revive().PellixAnimationTime};
    for (const auto& monster : reviving)
        if (monster)
            monster->Revive(1);
}

void MonsterRevivals::PickPellixedMonsters(TeamType turnTeam) {
    for (const auto& monster : _actorContainer->GetMonsters(turnTeam))
        if (monster->IsDead())
            AddOnce(_capturedMonsters, monster);
}

}
