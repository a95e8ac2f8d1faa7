/*
 * Finds the units that an action or a skill can reach. Distances are measured to a unit's rim by
 * taking DefenseSize off, and circles and strips share one search. The lists hold pointers to the
 * board's units, not copies.
 */
#include "practice/game/rules/shapes/Play.h"

#include "engine/base/StableSort.h"

#include <algorithm>

namespace Practice::Game {

Unit* Nearest(const std::vector<Unit*>& units, Vector2 from, float reach) {
    // Pairs compare their first part first, and false sorts before true: a standing unit at
    // distance 9 beats a fallen one at 2. The reach looks at the distance alone.
    const auto rank = [&](const Unit* unit) {
        return std::pair(!unit->IsStanding(), Vector2::Distance(from, unit->Position) - unit->DefenseSize());
    };
    Unit* nearest = nullptr;
    for (Unit* unit : units)
        if (rank(unit).second <= reach && (nearest == nullptr || rank(unit) < rank(nearest)))
            nearest = unit;
    return nearest;
}

std::vector<Unit*> Play::Enemies() const {
    std::vector<Unit*> enemies = State.Bodies(Other(Team));
    // The owner can be among the other side's bodies when it plays for a team not its own, and it
    // must not hit itself.
    std::erase(enemies, &Owner);
    return enemies;
}

std::vector<Unit*> Play::EnemiesAround(Vector2 centre, float radius) const {
    // A length of zero shrinks the strip to a circle, so the direction has no effect.
    return EnemiesAlong(centre, Vector2::Up, 0, radius);
}

std::vector<Unit*> Play::EnemiesAlong(Vector2 from, Vector2 direction, float length, float radius) const {
    std::vector<Unit*> enemies = Enemies();
    std::erase_if(enemies, [&](const Unit* enemy) {
        // A unit whose centre lies behind the start is left out even if its rim overlaps the
        // strip. A circle has no behind.
        const bool isBehind = length > 0 && Vector2::Dot(enemy->Position - from, direction) < 0;
        return isBehind ||
               DistanceToSegment(enemy->Position, from, direction, length) > radius + enemy->DefenseSize();
    });
    Engine::StableSort(enemies, {},
                       [&](const Unit* enemy) { return Vector2::DistanceSquared(from, enemy->Position); });
    return enemies;
}

std::vector<Unit*> Play::Mates() const {
    std::vector<Unit*> mates = State.Monsters(Team);
    std::erase_if(mates, [](const Unit* mate) { return !mate->IsStanding(); });
    return mates;
}

}
