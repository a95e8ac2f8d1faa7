/*
 * Picks a shot by scoring every candidate direction of every monster that may shoot. On its own
 * turn it starts a routine that traces each direction along the guide line, collects the actors
 * touched and adds up points for enemies hit and team-mates' combos set off. The shots go to the
 * shot behaviour with the best first. Scoring only reads the battle, and nothing is played until
 * that list is complete.
 */
#include "battle/ai/kinds/TrainingStageAI.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/queries/GetGuideLinePositions.h"
#include "battle/core/queries/ShotSearch.h"
#include "battle/core/world/Tables.h"
#include "battle/input/AimingContext.h"
#include "engine/math/Random.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/ArrowInfo.h"
#include "staticdata/records/battle/actions/ComboActionInfo.h"

#include <glm/geometric.hpp>

#include <algorithm>

namespace Battle {

using namespace Engine;
namespace Combo = Common::StaticData::ComboAction;

namespace {

constexpr int MonsterRebounds = 5;
constexpr int TotalRebounds = 3;
constexpr float NearDistance = 10;

// True if the combo is of one of these kinds or derived from one. A null combo matches none, since
// casting null gives null.
template <class... Kinds>
bool IsOneOf(const Combo::ComboActionInfo* combo) {
    return (... || (dynamic_cast<const Kinds*>(combo) != nullptr));
}

bool ReachesFar(const Combo::ComboActionInfo* combo) {
    return IsOneOf<Combo::HomingMissile, Combo::LockOnLaser, Combo::LockOnMissile, Combo::LockOnRush,
                   Combo::SlingMissile, Combo::Missile, Combo::Laser, Combo::Grab>(combo);
}

bool ReachesNear(const Combo::ComboActionInfo* combo) {
    return IsOneOf<Combo::Bomb, Combo::NearLaser, Combo::NearMissile, Combo::NearRush, Combo::Slash,
                   Combo::Rush, Combo::ChainSlash>(combo);
}

// Measures between positions, not edges, from where the monster stands now. A distance of exactly
// 10 still counts.
bool HasEnemyNear(const Actor& monster) {
    return std::ranges::any_of(
        monster.GetActorContainer().GetActors(monster.OtherTeam()), [&](Ref<ActorBase> enemy) {
            return !enemy->IsDead() && glm::distance(enemy->Position(), monster.Position()) <= NearDistance;
        });
}

bool StopsAtFirstEnemy(const Actor& shooter) {
    return shooter.CanSlingAction() ||
           shooter.ActorInfo().PusingInfo().SizeType >= Common::Types::SizeType::Large;
}

// Only the kind of enemy being gone for earns points. When that is the monsters, a wounded one and
// an unhurt one give 5 + 3 = 8, and their summoner adds nothing.
int HitPoint(const Actor& enemy, bool goesForSummoner) {
    if (enemy.IsSummoner() != goesForSummoner)
        return 0;
    if (enemy.IsSummoner())
        return 6;
    return enemy.Hp() < enemy.MaxHp() ? 5 : 3;
}

}

void TrainingStageAI::OnChangeTurn(TeamType currentTeam, bool turnSkipped) {
    // The base call also ends a shot still running when the turn is the other side's, so it must
    // come before the check.
    AbstractAI::OnChangeTurn(currentTeam, turnSkipped);
    if (currentTeam == Team() && !turnSkipped)
        StartShot(TurnStartProcess());
}

Routine TrainingStageAI::TurnStartProcess() {
    co_yield _shotBehaviour->Do(CalculateShotInfo(), Random::Float(0.6f, 1));
}

std::vector<ScoredShot> TrainingStageAI::CalculateShotInfo() const {
    std::vector<ScoredShot> shots;
    for (const Ref<Actor>& shooter : ShotableMonsters())
        std::ranges::move(CalculateShotPoints(shooter), std::back_inserter(shots));
    // The sort looks at points alone. Shuffling first lets chance decide between equal shots,
    // which would otherwise tend to favour the same monsters and directions.
    Random::Shuffle(shots);
    std::ranges::sort(shots, std::greater(), &ScoredShot::Points);
    return shots;
}

std::vector<ScoredShot> TrainingStageAI::CalculateShotPoints(Ref<Actor> shooter) const {
    const int wallRebounds = Aiming::Settings().GuideLine().WallBoundCount;
    std::vector<ScoredShot> shots;
    std::vector<Ref<ActorBase>> touched;
    for (const glm::vec3 direction : ShotSearch::CandidateDirections(*shooter)) {
        // One list serves all directions, so the last one's actors have to go first.
        touched.clear();
        GetGuideLinePositions::Invoke(*shooter, direction, MonsterRebounds, wallRebounds, TotalRebounds,
                                      shooter->AttackSize(),
                                      [&](Ref<ActorBase> actor) { touched.push_back(actor); });
        shots.push_back({shooter, GetDirectionPoint(*shooter, touched), direction});
    }
    return shots;
}

// It strikes at the player's summoner while its own has fainted, and at the monsters otherwise.
int TrainingStageAI::GetDirectionPoint(const Actor& shooter, TouchedActors touched) const {
    const Ref<Actor> summoner = _actorContainer->GetSummoner(Team());
    // Without a summoner every direction scores 0, and the shuffle alone settles the order.
    if (!summoner)
        return 0;
    return GetTouchActorPoint(RemoveTouchActorsAfterStop(shooter, touched),
                              summoner->SummonerFaintTurn() > 0);
}

// Cuts the list after the first enemy for a shooter that goes no further, and keeps that enemy in
// it. For a team-mate, an enemy and another team-mate touched in turn, the first two are left, so
// the last one's combo earns nothing.
TrainingStageAI::TouchedActors TrainingStageAI::RemoveTouchActorsAfterStop(const Actor& shooter,
                                                                           TouchedActors touched) const {
    const auto enemy =
        std::ranges::find_if(touched, [&](Ref<ActorBase> actor) { return actor->Team() != Team(); });
    if (enemy == touched.end() || !StopsAtFirstEnemy(shooter))
        return touched;
    return {touched.begin(), std::next(enemy)};
}

// An enemy counts at every touch, a team-mate only at the first. Going for monsters, a wounded one
// touched twice gives 10, and a team-mate with a far-reaching combo touched twice gives 10 as
// well, 20 in all.
int TrainingStageAI::GetTouchActorPoint(TouchedActors touched, bool goesForSummoner) const {
    int points = 0;
    for (auto at = touched.begin(); at != touched.end(); ++at) {
        const Ref<Actor> actor = (*at)->AsActor();
        if (!actor)
            continue;
        // Searching only the part before `at` finds an earlier touch of the same actor. Getting
        // `at` back means there was none.
        if (actor->Team() != Team())
            points += HitPoint(*actor, goesForSummoner);
        else if (std::find(touched.begin(), at, *at) == at) // a combo goes off once
            points += GetComboActivatePoint(*actor);
    }
    return points;
}

// A far-reaching combo is worth 10 wherever the enemies are. A near one is worth 15 with a living
// enemy in range and 0 without, so it beats the far one only when it can strike.
int TrainingStageAI::GetComboActivatePoint(const Actor& monster) const {
    if (!monster.CanComboAction())
        return 0;
    const auto* combo = monster.Info()->ComboActionInfo.get();
    if (ReachesFar(combo))
        return 10;
    return ReachesNear(combo) && HasEnemyNear(monster) ? 15 : 0;
}

}
