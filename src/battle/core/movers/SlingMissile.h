#pragma once

#include "engine/scene/SceneObject.h"
#include "presentation/effects/StoppableEffect.h"

namespace Common::StaticData {
struct VAPathInfo;
}

namespace Battle::Movers {

// One bullet of a barrage: flies straight on until it is stopped or has left the arena.
class SlingMissile {
public:
    explicit SlingMissile(Engine::Ref<Engine::SceneObject> owner);

    void Go(glm::vec3 start, glm::vec3 direction, float moveDistanceForTick,
            const Common::StaticData::VAPathInfo& effectPath);
    void UpdateMove(); // once in each frame of the frame clock
    void Stop();

    bool IsMoving() const { return _moveObj && _moveObj->IsShown(); }
    glm::vec3 Position() const { return _moveObj->Transform.WorldPosition(); }

private:
    Engine::Ref<Engine::SceneObject> _owner;
    Engine::Ref<Engine::SceneObject> _moveObj;
    glm::vec3 _dir{0};
    float _moveDistanceForTick = 0;
    Presentation::StoppableEffect _effectSerial;
};

}
