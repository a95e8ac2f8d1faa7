#pragma once

#include "engine/scene/SceneObject.h"

namespace Battle {
class Actor;
}

namespace Battle::Movers {

// Lies on an actor whose barrier stops a beam: as large as the barrier, and turned along the beam.
class LaserHider {
public:
    LaserHider();
    LaserHider(const LaserHider&) = delete;
    ~LaserHider();

    // A zero direction means from the owner to the target, wherever they go.
    void Active(Engine::Ref<Actor> owner, Engine::Ref<Actor> target, glm::vec3 direction);
    void Update(); // in every frame while it is shown
    void Stop();

private:
    Engine::Ref<Engine::SceneObject> _hider;
    Engine::Ref<Engine::SceneObject> _sphere;
    Engine::Ref<Actor> _owner;
    Engine::Ref<Actor> _target;
    glm::vec3 _dir{0};
};

}
