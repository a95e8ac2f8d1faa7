#pragma once

#include "staticdata/records/battle/actions/ActionAreaInfo.h"

#include <glm/vec3.hpp>

namespace Battle {

class Actor;
class ActorBase;

// From an actor to where its straight move ends: after `distance` with the target None, at the wall with
// Wall. Zero with any other.
glm::vec3 GetRaycastDirection(glm::vec3 direction, const ActorBase& from,
                              Common::StaticData::PreviewActionAreaInfo::HitTarget hitTarget, float distance);

// The same for one that is pushed. With the other targets it ends at the first wall, or at the first actor of
// that kind.
glm::vec3 GetPushDirection(glm::vec3 direction, const ActorBase& pushed, const Actor& pusher,
                           Common::StaticData::PreviewActionAreaInfo::HitTarget hitTarget, float distance);

}
