#pragma once

#include "engine/scene/SceneObject.h"

// New objects that can be seen and hit: each has a MeshGraphic and a BoxCollider of the same size.
namespace Engine::Primitives {

Ref<SceneObject> Cube(Ref<SceneObject> parent = nullptr);  // 1 x 1 x 1 around its centre
Ref<SceneObject> Plane(Ref<SceneObject> parent = nullptr); // 10 x 10, facing up

}
