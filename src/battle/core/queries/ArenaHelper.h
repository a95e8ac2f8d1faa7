#pragma once

#include "engine/physics/Physics.h"
#include "foundation/shared/Types.h"

#include <functional>

namespace Battle {
class Actor;
class ActorBase;
class ActorContainer;
class NeutralEntity;
class SkillActivator;
}

// Questions about the running battle, for code that holds no part of it. Without a battle they throw.
namespace Battle::ArenaHelper {

// Before the actors are made.
void Init(Engine::Ref<NeutralEntity> neutralEntity, Engine::Ref<ActorContainer> actorContainer,
          Engine::Ref<SkillActivator> skillActivator);
void Release();

// The outline. Top has the larger z, Right the larger x.
enum class Wall { Top, Bottom, Left, Right };
Engine::Ref<Engine::SceneObject> GetWallObject(Wall side);
// Whether the object is an actor of that side, or lies below one.
bool IsChildOf(Common::Types::TeamType team, const Engine::SceneObject& object);

// Looking for a shot: each direction with whom its predicted path touches, in order, minions left out.
struct ShotCandidate {
    glm::vec3 Direction{0};
    std::vector<Engine::Ref<Actor>> Touched;
};
using DirectionSelector = std::function<glm::vec3(const Actor& owner, const std::vector<ShotCandidate>&)>;

// The selector chooses among the directions to the team-mates and one every ten degrees. Zero without an
// owner.
glm::vec3 GetShotDirection(Engine::Ref<Actor> owner, const DirectionSelector& selector, int monsterBoundCount,
                           int wallBoundCount, int maxBoundCount, float attackSize);
// The usual selector: combos first, then enemies that can be hurt, and never along an axis.
glm::vec3 GetBestShotDirection(const Actor& owner, const std::vector<ShotCandidate>& candidates);
// The first of so many paths around the owner that touches the target, or else the last.
std::vector<glm::vec3> GetTouchableGuideLinePoints(const Actor& owner, const ActorBase& target,
                                                   int angleCheckCount, int maxMonsterHitCount,
                                                   int maxWallHitCount, int totalHitCount);

bool AimsByJoystick(); // by the player's settings
// Where a drag begins: the joystick's anchor, the place for the player's way of aiming, and a free place for
// it.
glm::vec3 GetOrderByShotDraggablePosition();
glm::vec3 GetShotDraggableActorPosition();
glm::vec3 GetShotDraggableRandomPosition();
bool CanDraggable(std::span<const Engine::Bounds> taken, glm::vec3 point);

// Rebounds. Their normal is the axis nearest to the reversed one that does not point against the travel.
glm::vec3 GetOrthogonalNormal(glm::vec3 normal, glm::vec3 toward);
// The centre of a swept ball where it stopped.
glm::vec3 GetCentroid(glm::vec3 origin, glm::vec3 direction, float distance, float radius);
// The indices of the first `count` hits, nearest first. Takes no memory.
void SetSortedIndex(std::span<const Engine::Physics::Hit> hits, std::span<int> sortedIndices, int count);

// The player's skills
bool CanUseAnySkill();
bool CanUseSkill(int skillId);
int GetSkillId(int index); // not counting the summoner's own; 0 past the end
int GetHigestCost(std::span<const int> skillIds);
std::vector<int> GetHighestCostSkills(std::span<const int> skillIds);

}
