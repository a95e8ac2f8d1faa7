/*
 * Steps a ball from one rebound to the next, keeping its place, direction and last actor. Rebound
 * advances this state and counts the hit, while LookAhead only asks what lies ahead. A caller
 * repeats Rebound until it returns nothing, then uses LastLegLength for the leg that remains.
 */
#include "battle/core/queries/ReboundWalk.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/queries/ArenaHelper.h"
#include "battle/core/queries/SortedSweep.h"
#include "battle/core/queries/UtilityTool.h"
#include "battle/core/world/Tables.h"
#include "engine/math/Vectors.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/GuideLineInfo.h"
#include "staticdata/records/battle/MoveInfo.h"

namespace Battle {

using namespace Engine;

namespace {

constexpr float LongestLeg = 200;

// False as well when there is no current move or it is not a sling.
bool PenetratesEnemies(const Actor& actor) {
    const auto* sling = dynamic_cast<const Common::StaticData::SlingInfo*>(UtilityTool::CurrentMoveOf(actor));
    return sling != nullptr && sling->IsPenetrateEnemy;
}

}

ReboundWalk::ReboundWalk(const Actor& owner, glm::vec3 direction, float radius, Limits limits)
    : Position(owner.Position()), Direction(Normalise(direction)), _owner(owner), _radius(radius),
      _isPenetrateEnemy(PenetratesEnemies(owner)), _limits(limits) {}

std::optional<Physics::Hit> ReboundWalk::Rebound(const TouchActorFunc& touchActorFunc) {
    // Whichever limit is reached first ends the walk. With 3 monsters, 3 walls and 4 in total, it
    // ends after two of each.
    if (_monsterHits >= _limits.Monsters || _wallHits >= _limits.Walls ||
        _monsterHits + _wallHits >= _limits.Total)
        return std::nullopt;
    const std::optional<Physics::Hit> hit = LookAhead(LongestLeg, touchActorFunc);
    if (!hit)
        return std::nullopt;

    // The place has to be moved before the direction is turned, since the ball arrived along the
    // old one.
    Position = ArenaHelper::GetCentroid(Position, Direction, hit->Distance, _radius);
    // The normal is an axis, so just one component changes sign: (0.6, 0, 0.8) against the z axis
    // becomes (0.6, 0, -0.8).
    Direction = glm::reflect(Direction, ArenaHelper::GetOrthogonalNormal(hit->Normal, Direction));
    // Becomes empty at a wall, so the same actor can stop the ball again after that.
    LastActor = ActorOf(*hit);
    // The owner's own summoner is no enemy and therefore counts as a wall.
    ++(EnemyOf(*hit) ? _monsterHits : _wallHits);
    return hit;
}

std::optional<Physics::Hit> ReboundWalk::LookAhead(float length, const TouchActorFunc& touchActorFunc) const {
    return GetGuideLineHitInfo::Invoke(_owner, Position, _radius, Direction, length, StageAndActors(),
                                       LastActor, _isPenetrateEnemy, touchActorFunc);
}

float ReboundWalk::LastLegLength() const {
    const auto& guideLines = Tables().GuideLineInfo();
    const auto info = guideLines[_owner.ActorInfo().GuideLineInfoId];
    // Without a record the last leg has no length, and the path ends at the last rebound.
    return info ? info->ReflectLength : 0;
}

Ref<ActorBase> ReboundWalk::EnemyOf(const Physics::Hit& hit) const {
    const Ref<ActorBase> actor = ActorOf(hit);
    return actor && actor->Team() != _owner.Team() ? actor : nullptr;
}

}
