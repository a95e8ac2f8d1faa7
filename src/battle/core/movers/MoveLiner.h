#pragma once

#include "engine/scene/SceneObject.h"

namespace Engine {
class LineGraphic;
}

namespace Battle::Movers {

// The chain between a grabbing monster and its hook or its prey.
class MoveLiner {
public:
    explicit MoveLiner(Engine::Ref<Engine::SceneObject> owner);

    void Draw(glm::vec3 start, glm::vec3 end, float height);
    void Stop();

private:
    Engine::Ref<Engine::LineGraphic> _renderer;
};

}
