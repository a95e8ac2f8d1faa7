#pragma once

#include "battle/core/queries/ArenaHelper.h"

// What every search for a shot has in common, whatever it gives points for.
namespace Battle::ShotSearch {

using Scorer = std::function<int(const ArenaHelper::ShotCandidate&)>;

// Toward each team-mate, and then one every ten degrees, beginning with +z.
std::vector<glm::vec3> CandidateDirections(const Actor& shooter);
// To be subtracted: a shot along an axis only bounces to and fro.
int AxisPenalty(glm::vec3 direction);
// The one with the most points; chance decides among equals. Zero when there is none.
glm::vec3 BestDirection(const std::vector<ArenaHelper::ShotCandidate>& candidates, const Scorer& pointsOf);

}
