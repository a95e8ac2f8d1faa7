#pragma once

#include "battle/core/queries/GetGuideLineHitInfo.h"

namespace Battle {

// Follows a flung monster from rebound to rebound, for the predictions that are built on it.
class ReboundWalk {
public:
    struct Limits {
        int Monsters, Walls, Total;
    };

    ReboundWalk(const Actor& owner, glm::vec3 direction, float radius, Limits limits);

    // Slides on to the next obstacle and turns there. None at a limit, and when nothing is in the way.
    std::optional<Engine::Physics::Hit> Rebound(const TouchActorFunc& touchActorFunc = {});
    // What would stop it within that length; it stays where it is.
    std::optional<Engine::Physics::Hit> LookAhead(float length, const TouchActorFunc& touchActorFunc) const;

    // How far the guide line goes on after its last rebound.
    float LastLegLength() const;
    // What the ball hit, unless that is a wall or the own summoner, which counts as one.
    Engine::Ref<ActorBase> EnemyOf(const Engine::Physics::Hit& hit) const;

    glm::vec3 Position; // of the ball's middle
    glm::vec3 Direction;
    Engine::Ref<ActorBase> LastActor; // of the last rebound; none after a wall

private:
    const Actor& _owner;
    float _radius;
    bool _isPenetrateEnemy;
    Limits _limits;
    int _monsterHits = 0;
    int _wallHits = 0;
};

}
