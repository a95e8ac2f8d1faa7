/*
 * Answers queries from three references that Init stores and Release empties. The shot search
 * predicts a path for each candidate direction, collects the actors it touches and lets a selector
 * choose; GetBestShotDirection is a selector that scores those lists. The rebound helpers work on
 * their arguments alone, while the skill queries read the activator and the static tables.
 */
#include "battle/core/queries/ArenaHelper.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/queries/GetGuideLinePositions.h"
#include "battle/core/queries/ShotSearch.h"
#include "battle/core/skills/SkillActivator.h"
#include "battle/core/world/NeutralEntity.h"
#include "battle/core/world/Tables.h"
#include "engine/OfThisRun.h"
#include "engine/math/Random.h"
#include "engine/math/Rotation.h"
#include "engine/math/Vectors.h"
#include "online/player/MyInfo.h"
#include "online/player/UserConfig.h"
#include "staticdata/records/battle/actions/ComboActionInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"

#include <numeric>

namespace Battle::ArenaHelper {

using namespace Engine;
using Lobby::MyInfo;

namespace {

struct RunningBattle {
    Ref<NeutralEntity> Walls;
    Ref<ActorContainer> Actors;
    Ref<SkillActivator> Skills;
};

RunningBattle& Running() {
    return OfThisRun<RunningBattle>();
}

// The order settles ties in GetOrthogonalNormal: an axis along z comes first and wins over an
// equally near one along x.
constexpr std::array<glm::vec3, 4> OrthoNormalCandidates{{{0, 0, 1}, {0, 0, -1}, {-1, 0, 0}, {1, 0, 0}}};

// The cast of a null pointer gives null, so an actor without a combo action counts as having no
// lock-on.
bool HasLockOnCombo(const Actor& actor) {
    return dynamic_cast<const Common::StaticData::ComboAction::LockOnMissile*>(
               actor.Info()->ComboActionInfo.get()) != nullptr;
}

// Adds 10 for a team-mate whose combo is ready, 3 for an enemy monster, or 6 for the enemy
// summoner while it has fainted. The 15 for a lock-on comes once, and only if the enemy is touched
// after the team-mate that has the combo. So with no faint, such a team-mate followed by an enemy
// monster gives 10 + 3 + 15 = 28, but the other way round only 13, both before the axis penalty.
int ScoreOf(const ShotCandidate& candidate, const Actor& owner, const Actor& enemySummoner) {
    // A summoner can be hurt only while it has fainted, and is then the better target.
    const bool isFainted = enemySummoner.SummonerFaintTurn() > 0;
    int score = 0;
    bool isLockOnReady = false, locksOn = false;
    for (const auto& touched : candidate.Touched) {
        const bool isMate = touched->Team() == owner.Team();
        locksOn |= isLockOnReady &&
                   (isFainted ? touched.Get() == &enemySummoner : !isMate && !touched->IsSummoner());
        if (isMate && touched->CanComboAction()) {
            score += 10;
            isLockOnReady |= HasLockOnCombo(*touched);
        } else if (!isMate && touched->IsSummoner() == isFainted) {
            score += isFainted ? 6 : 3;
        }
    }
    return score + (locksOn ? 15 : 0) - ShotSearch::AxisPenalty(candidate.Direction);
}

int CostOf(int skillId) {
    return Tables().SkillInfos()[skillId]->UsingCost;
}

}

void Init(Ref<NeutralEntity> neutralEntity, Ref<ActorContainer> actorContainer,
          Ref<SkillActivator> skillActivator) {
    Running() = {neutralEntity, actorContainer, skillActivator};
}

void Release() {
    Running() = {};
}

Ref<SceneObject> GetWallObject(Wall side) {
    const auto& walls = Running().Walls->GetWalls();
    if (static_cast<size_t>(side) >= walls.size())
        throw IndexError("The arena's outline lacks a wall");
    // The enum value is the index, so the list of walls has to keep the order of Wall.
    return &walls[static_cast<size_t>(side)]->Owner();
}

bool IsChildOf(Common::Types::TeamType team, const SceneObject& object) {
    return std::ranges::any_of(Running().Actors->GetActors(team),
                               [&](const auto& actor) { return object.IsBelow(actor->Owner()); });
}

glm::vec3 GetShotDirection(Ref<Actor> owner, const DirectionSelector& selector, int monsterBoundCount,
                           int wallBoundCount, int maxBoundCount, float attackSize) {
    if (!owner)
        return glm::vec3(0);
    std::vector<ShotCandidate> candidates;
    for (const glm::vec3 direction : ShotSearch::CandidateDirections(*owner))
        candidates.push_back({.Direction = direction});

    // The returned points are dropped, as only the callback matters here. It is called in the
    // order of the path, and ScoreOf depends on that order for its lock-on bonus.
    for (ShotCandidate& candidate : candidates)
        GetGuideLinePositions::Invoke(*owner, candidate.Direction, monsterBoundCount, wallBoundCount,
                                      maxBoundCount, attackSize, [&](Ref<ActorBase> touched) {
                                          if (const auto actor = touched->AsActor())
                                              candidate.Touched.push_back(actor);
                                      });
    return selector(*owner, candidates);
}

glm::vec3 GetBestShotDirection(const Actor& owner, const std::vector<ShotCandidate>& candidates) {
    const auto enemySummoner = Running().Actors->GetSummoner(MyInfo::Instance()->GetEnemyTeamType());
    if (!enemySummoner)
        return glm::vec3(0);
    return ShotSearch::BestDirection(candidates, [&](const ShotCandidate& candidate) {
        return ScoreOf(candidate, owner, *enemySummoner);
    });
}

std::vector<glm::vec3> GetTouchableGuideLinePoints(const Actor& owner, const ActorBase& target,
                                                   int angleCheckCount, int maxMonsterHitCount,
                                                   int maxWallHitCount, int totalHitCount) {
    // The first try goes straight at the target, and the later ones turn away from it about the
    // vertical axis.
    const glm::vec3 straight = Normalise(target.Position() - owner.Position());
    std::vector<glm::vec3> points;
    bool touchesTarget = false;
    for (int i = 0; i < angleCheckCount && !touchesTarget; ++i) {
        // The step is a whole number of degrees: 8 tries turn by 45 each, while 7 turn by 51 and
        // end at 306. With a count of 0 the loop is not entered, so nothing is divided by zero and
        // the result is empty.
        const int degrees = 360 / angleCheckCount * i;
        // Assigning to `points` copies the shared list, which the next try overwrites.
        points = GetGuideLinePositions::Invoke(
            owner, About(Up, static_cast<float>(degrees)) * straight, maxMonsterHitCount, maxWallHitCount,
            totalHitCount, owner.AttackSize(),
            [&](Ref<ActorBase> touched) { touchesTarget |= touched.Get() == &target; });
    }
    return points;
}

bool AimsByJoystick() {
    return Lobby::UserConfig::InputType() == Lobby::InputType::TypeA;
}

glm::vec3 GetOrderByShotDraggablePosition() {
    return {0, 0, MyInfo::Instance()->IsOurTeam(Common::Types::TeamType::White) ? 14 : -14};
}

glm::vec3 GetShotDraggableActorPosition() {
    if (AimsByJoystick())
        return GetOrderByShotDraggablePosition();
    const auto shooter = Running().Actors->CurrentTurnActor();
    return shooter ? shooter->Position() : glm::vec3(0);
}

glm::vec3 GetShotDraggableRandomPosition() {
    if (AimsByJoystick())
        return GetOrderByShotDraggablePosition();
    if (!Running().Actors->CurrentTurnActor())
        return glm::vec3(0);
    std::vector<Bounds> taken;
    for (const auto& actor : Running().Actors->FindAll([](ActorBase&) { return true; }))
        taken.push_back({actor->Position() - 5.f, actor->Position() + 5.f});
    // The limit ends the search when the boxes leave little or no room; the joystick's anchor is
    // then the answer.
    for (int tries = 0; tries < 100; ++tries) {
        const glm::vec3 point{Random::Float(-11.25f, 11.25f), 0, Random::Float(-15, 15)};
        if (CanDraggable(taken, point))
            return point;
    }
    return GetOrderByShotDraggablePosition();
}

bool CanDraggable(std::span<const Bounds> taken, glm::vec3 point) {
    return std::ranges::none_of(taken, [&](const Bounds& box) { return box.Contains(point); });
}

// Takes the axis with the largest dot product with -normal among those not against the travel. For
// normal (0.8, 0, -0.6) and toward (0.6, 0, 0.8) the nearest axis would be (-1, 0, 0), but it
// points against the travel, so the result is (0, 0, 1). A reflection comes out the same for
// either sign of its normal, so the result may point into the surface.
glm::vec3 GetOrthogonalNormal(glm::vec3 normal, glm::vec3 toward) {
    glm::vec3 nearest = -normal;
    float best = std::numeric_limits<float>::lowest();
    for (const glm::vec3 axis : OrthoNormalCandidates)
        if (glm::dot(toward, axis) >= 0 && glm::dot(axis, -normal) > best) {
            best = glm::dot(axis, -normal);
            nearest = axis;
        }
    return nearest;
}

// The distance is that of the ball's centre, not of its surface: 7 units along z from the origin
// give (0, 0, 7) whatever the radius.
glm::vec3 GetCentroid(glm::vec3 origin, glm::vec3 direction, float distance, float radius) {
    return origin + direction * distance;
}

// Both spans need at least `count` elements. Only the indices are moved; the hits stay where they
// are.
void SetSortedIndex(std::span<const Physics::Hit> hits, std::span<int> sortedIndices, int count) {
    const auto indices = sortedIndices.first(static_cast<size_t>(count));
    std::iota(indices.begin(), indices.end(), 0);
    // The index in the key settles equal distances, as this sort does not keep their order by
    // itself. Distances 4, 2, 2 give 1, 2, 0.
    std::ranges::sort(indices, {},
                      [&](int index) { return std::pair(hits[static_cast<size_t>(index)].Distance, index); });
}

bool CanUseAnySkill() {
    return Running().Skills->CanUseAnySkill();
}

bool CanUseSkill(int skillId) {
    return Running().Skills->CanUseSkill(skillId);
}

int GetSkillId(int index) {
    // `index` is lowered only for skills with no owner, because the second test runs only when the
    // first holds. With index 1 and owners 0, 7, 0 the first skill lowers it to 0, the second is
    // passed over, and the third is returned.
    for (const auto& skill : Running().Skills->GetTeamSkillList(MyInfo::Instance()->Team()))
        if (Tables().SkillInfos()[skill.Id]->OwnerActorId == 0 && index-- == 0)
            return skill.Id;
    return 0;
}

int GetHigestCost(std::span<const int> skillIds) {
    // Also the result for an empty list.
    int highest = 0;
    for (const int id : skillIds)
        highest = std::max(highest, CostOf(id));
    return highest;
}

// Keeps ties, in the order given: costs 3, 5, 5 give the last two ids. An empty list gives an
// empty one.
std::vector<int> GetHighestCostSkills(std::span<const int> skillIds) {
    const int highest = GetHigestCost(skillIds);
    std::vector<int> ids;
    std::ranges::copy_if(skillIds, std::back_inserter(ids), [&](int id) { return CostOf(id) == highest; });
    return ids;
}

}
