#pragma once

#include "engine/base/Ref.h"
#include "foundation/shared/Types.h"
#include "foundation/shared/Vector2.h"

#include <glm/vec3.hpp>

#include <span>
#include <string>

namespace Battle {
class Actor;
class ActorBase;
}
namespace Common::StaticData {
struct MoveInfo;
}

// Small questions that aiming and the movers share.
namespace Battle::UtilityTool {

inline glm::vec3 YZeroVector(glm::vec3 vector) {
    return {vector.x, 0, vector.z};
}
// What the rules and the records give in two dimensions lies on the ground.
inline glm::vec3 OnGround(const Common::Logic::Vector2& point) {
    return {point.X, 0, point.Y};
}

// The heading in degrees, from +z toward +x: -180 to 180.
float WorldAngle(glm::vec3 vector);
// Toward the other side's end of the arena.
glm::vec3 ForwardOf(Common::Types::TeamType team);
std::string ToText(glm::vec3 vector); // "(1.5, 0, -2)", for the log

// How it moves when it is flung now; a skill may have changed that. None for a summoner.
const Common::StaticData::MoveInfo* CurrentMoveOf(const Actor& actor);
bool IsLobbed(const Actor& actor);

// The nearest living one, and the earlier of two that are equally near. The actor with that serial does not
// count, nor does `standard` itself.
Engine::Ref<ActorBase> FindNearActor(glm::vec3 position, std::span<const Engine::Ref<ActorBase>> actors,
                                     int serial = 0);
Engine::Ref<ActorBase> FindNearActor(const ActorBase& standard,
                                     std::span<const Engine::Ref<ActorBase>> actors);

}
