/*
 * Offers directions to try for a shot and picks the best of the candidates built from them. What a
 * candidate is worth is left to the caller's scorer.
 */
#include "battle/core/queries/ShotSearch.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "engine/math/Random.h"
#include "engine/math/Rotation.h"
#include "engine/math/Vectors.h"

#include <algorithm>

namespace Battle::ShotSearch {

using namespace Engine;

std::vector<glm::vec3> CandidateDirections(const Actor& shooter) {
    std::vector<glm::vec3> directions;
    for (const auto& mate : shooter.GetActorContainer().GetMonsters(shooter.Team()))
        if (mate.Get() != &shooter)
            directions.push_back(Normalise(mate->Position() - shooter.Position()));
    for (int degrees = 0; degrees < 360; degrees += 10)
        directions.push_back(Normalise(About(Up, static_cast<float>(degrees)) * Forward));
    return directions;
}

// Any of the four ground axes counts: 5 degrees off +z costs 100 points, 10 degrees off costs
// nothing. Of the ring's 36 directions only the four on the axes pay.
int AxisPenalty(glm::vec3 direction) {
    // With some room, for the ring's directions that lie exactly 10 degrees off.
    const auto liesAlong = [&](glm::vec3 axis) { return AngleBetween(direction, axis) < 9.999f; };
    return std::ranges::any_of(std::array{Forward, -Forward, Right, -Right}, liesAlong) ? 100 : 0;
}

glm::vec3 BestDirection(const std::vector<ArenaHelper::ShotCandidate>& candidates, const Scorer& pointsOf) {
    if (candidates.empty())
        return glm::vec3(0);
    // max_element returns the first of several equals, so without the shuffle the earliest
    // candidate would win each tie.
    std::vector<ArenaHelper::ShotCandidate> shuffled = candidates;
    Random::Shuffle(shuffled);
    return std::ranges::max_element(shuffled, {}, pointsOf)->Direction;
}

}
