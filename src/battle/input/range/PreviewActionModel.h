#pragma once

#include "engine/base/Ref.h"

#include <glm/vec3.hpp>

#include <span>
#include <vector>

namespace Battle {

class Actor;
class ActorBase;
class ActorContainer;

// A shot as it is being aimed. Its lists are only borrowed: nobody keeps it beyond the drawing.
struct PreviewAim {
    Engine::Ref<Actor> Activator; // the shooter
    const ActorContainer* Actors = nullptr;
    std::span<const glm::vec3> HitPositions; // the predicted path: at least two points
    glm::vec3 Direction{0};
    std::span<const glm::vec3> ReflectedDirections;
    Engine::Ref<ActorBase> AttackedActor; // the first enemy that the path touches; may be none

    // The same shot, with its path ending where it strikes the attacked actor. `path` holds the points.
    PreviewAim UpToFirstHit(std::vector<glm::vec3>& path) const;
};

// That shot, and the monster whose action it would set off.
struct PreviewActionModel : PreviewAim {
    Engine::Ref<Actor> Trigger;

    glm::vec3 End() const; // of the path, on the ground
    bool IsTriggerWhite() const;
    // Of the trigger: monsters, summoner and minions, the dead too.
    std::span<const Engine::Ref<ActorBase>> Enemies() const;
    // Living ones; may be none.
    Engine::Ref<ActorBase> NearestEnemy() const;
    Engine::Ref<ActorBase> EnemyNearestToEnd() const;
};

}
