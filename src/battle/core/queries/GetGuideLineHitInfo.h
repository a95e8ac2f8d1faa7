#pragma once

#include "engine/physics/Physics.h"

#include <functional>

namespace Battle {

class Actor;
class ActorBase;

// Told of every actor that a predicted path touches, in the order of the path. May be empty.
using TouchActorFunc = std::function<void(Engine::Ref<ActorBase>)>;

// One leg of a predicted path: where a ball that slides straight on is stopped. Walls, enemies and the
// owner's own summoner stop it; team-mates are touched and passed; the dead and the own minions are not
// there.
class GetGuideLineHitInfo {
public:
    // None when nothing stops it. `exceptActor` stopped the leg before, and cannot stop this one.
    static std::optional<Engine::Physics::Hit> Invoke(const Actor& owner, glm::vec3 position, float radius,
                                                      glm::vec3 direction, float length, uint32_t mask,
                                                      Engine::Ref<ActorBase> exceptActor,
                                                      bool isPenetrateEnemy,
                                                      const TouchActorFunc& touchActorFunc);
};

}
