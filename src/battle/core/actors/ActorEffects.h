#pragma once

#include "staticdata/tables/VAHeader.h"

#include <glm/vec3.hpp>

namespace Battle {
class ActorBase;
}

// What actors and their controllers show around themselves. These effects play to their end; one that
// somebody has to end is a `StoppableEffect`.
namespace Battle::ActorEffects {

using Common::StaticData::VAHeader;

// Hangs on the actor and moves with it.
void Attach(const ActorBase& actor, const VAHeader& effect);
// Stays at a place, in the colour of the actor's side.
void PlayAt(const ActorBase& actor, glm::vec3 position, const VAHeader& effect);

void ShakeCamera(const std::string& shakeId);
void ZoomCamera(const ActorBase& target, const std::string& zoomId);
// Shake and sparks of something that the mover has bumped into.
void ShowBump(const ActorBase& mover, glm::vec3 point, const VAHeader& effect);

}
