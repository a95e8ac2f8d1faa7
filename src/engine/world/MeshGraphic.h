#pragma once

#include "engine/world/WorldGraphic.h"

namespace Engine {

// A body in the light, sized by its object's scale: one of the shapes of Geometry.h, or a mesh that code has
// built, such as a ribbon. A monster is a disc that wears its sprite:
//
//     <MeshGraphic shape="Disc" material="material:Unit" sprite="atlas:Dragon"/>
class MeshGraphic : public WorldGraphic {
public:
    enum class Shape { None, Cube, Plane, Sphere, Cylinder, Disc, Quad };

    void SetShape(Shape shape);
    // In place of the shape. A copy of the object does not take it along.
    void SetMesh(std::shared_ptr<Mesh> mesh);
    std::shared_ptr<const Mesh> GetMesh() const; // may be none

    void Draw(Renderer& renderer) override;

protected:
    const Material& UsualLook() const override;

private:
    DESCRIBED_FIELDS(MeshGraphic)

    Shape _shape = Shape::None;
    std::shared_ptr<Mesh> _mesh;
};

}
