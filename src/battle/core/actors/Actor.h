#pragma once

#include "engine/scene/SceneObject.h"

namespace Battle {

// A monster or a summoner in the arena.
class Actor : public Engine::Component {
public:
    // Where it faces; zero when nowhere.
    glm::vec3 TowardDir() const { return _towardDir; }
    void SetTowardDir(glm::vec3 direction) { _towardDir = direction; }
    // Turns its model; its place and its collider stay.
    void Rotate(const glm::quat& rotation) { _model->Transform.SetLocalRotation(rotation); }

private:
    DESCRIBED_FIELDS(Actor)

    Engine::Ref<Engine::SceneObject> _model;
    glm::vec3 _towardDir{0};
};

}
