/*
 * Draws either a mesh handed over by code or one of the built-in shapes, placed by the object's
 * transform. A mesh outranks the shape, and GetMesh makes that choice at each drawing.
 */
#include "engine/world/MeshGraphic.h"

#include "engine/draw/Geometry.h"
#include "engine/draw/Material.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"

DESCRIBE_ENUM(Engine::MeshGraphic::Shape, (None, Cube, Plane, Sphere, Cylinder, Disc, Quad))
DESCRIBE_COMPONENT(Engine::MeshGraphic, (Engine::WorldGraphic), (_shape), (), PlainNames())

namespace Engine {

void MeshGraphic::SetShape(Shape shape) {
    _shape = shape;
    // Drops a mesh set earlier, which would otherwise hide the new shape, and also calls
    // LookChanged.
    SetMesh(nullptr);
}

void MeshGraphic::SetMesh(std::shared_ptr<Mesh> mesh) {
    _mesh = std::move(mesh);
    LookChanged();
}

std::shared_ptr<const Mesh> MeshGraphic::GetMesh() const {
    if (_mesh != nullptr)
        return _mesh;
    switch (_shape) {
    case Shape::Cube:
        return Mesh::Cube();
    case Shape::Plane:
        return Mesh::Plane();
    case Shape::Sphere:
        return Mesh::Sphere();
    case Shape::Cylinder:
        return Mesh::Cylinder();
    case Shape::Disc:
        return Mesh::Disc();
    case Shape::Quad:
        return Mesh::Quad();
    case Shape::None:
        break;
    }
    return nullptr;
}

const Material& MeshGraphic::UsualLook() const {
    // Made at the first call and shared by all mesh graphics, so the returned reference stays
    // valid.
    static const Material solid("Solid");
    return solid;
}

void MeshGraphic::Draw(Renderer& renderer) {
    // Without a mesh and with the shape None there is nothing to draw.
    if (const auto mesh = GetMesh())
        DrawShape(renderer, *mesh, Owner().Transform.LocalToWorld());
}

}
