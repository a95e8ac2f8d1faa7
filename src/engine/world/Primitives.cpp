/*
 * Builds ready-made objects through one helper, which creates the object under its parent and adds
 * a visible shape and a box collider.
 */
#include "engine/world/Primitives.h"

#include "engine/physics/Collider.h"
#include "engine/world/MeshGraphic.h"

namespace Engine::Primitives {
namespace {

// Shape and collider size come separately, so each caller has to keep them matching.
Ref<SceneObject> Make(std::string name, Ref<SceneObject> parent, MeshGraphic::Shape shape, glm::vec3 size) {
    const Ref<SceneObject> object = SceneObject::Create(std::move(name), parent);
    object->Add<MeshGraphic>()->SetShape(shape);
    object->Add<BoxCollider>()->SetSize(size);
    return object;
}

}

Ref<SceneObject> Cube(Ref<SceneObject> parent) {
    return Make("Cube", parent, MeshGraphic::Shape::Cube, {1, 1, 1});
}

Ref<SceneObject> Plane(Ref<SceneObject> parent) {
    return Make("Plane", parent, MeshGraphic::Shape::Plane, {10, 0, 10});
}

}
