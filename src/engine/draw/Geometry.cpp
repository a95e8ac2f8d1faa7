/*
 * Collects corners and triangles, and builds the common meshes on first use. Triangles refer to
 * corners by their position in the list, so corners may be appended but not reordered. A Mesh
 * gives its geometry out for changing only through Edit, which marks it as new and reports a
 * change of the picture.
 */
#include "engine/draw/Geometry.h"

#include "engine/draw/PictureChanges.h"
#include "engine/draw/Shapes.h"

namespace Engine {

void Geometry::Clear() {
    Vertices.clear();
    Triangles.clear();
}

void Geometry::AddTriangle(uint32_t a, uint32_t b, uint32_t c) {
    Triangles.insert(Triangles.end(), {a, b, c});
}

void Geometry::AddQuad(const Vertex& a, const Vertex& b, const Vertex& c, const Vertex& d) {
    // Taken before the corners are added: with 4 there already, the triangles are 4 5 6 and 4 6 7,
    // which share the diagonal.
    const auto first = uint32_t(Vertices.size());
    Vertices.insert(Vertices.end(), {a, b, c, d});
    Triangles.insert(Triangles.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
}

Mesh::Mesh(Geometry geometry, std::string name) : Name(std::move(name)), _geometry(std::move(geometry)) {}

// Marks and reports at the call, not at the writing, so call it again for each later change
// instead of keeping the reference.
Geometry& Mesh::Edit() {
    _isNew = true;
    PictureChanges::Report();
    return _geometry;
}

namespace {

template <class Build>
std::shared_ptr<Mesh> Make(const char* name, Build build) {
    Geometry geometry;
    build(geometry);
    return std::make_shared<Mesh>(std::move(geometry), name);
}

}

const std::shared_ptr<Mesh>& Mesh::Cube() {
    // Built at the first call. All callers hold the same mesh, so an Edit shows everywhere.
    static const auto mesh =
        Make("Cube", [](Geometry& g) { Shapes::AddCube(g, glm::vec3(0), glm::vec3(1)); });
    return mesh;
}

const std::shared_ptr<Mesh>& Mesh::Plane() {
    static const auto mesh = Make("Plane", [](Geometry& g) { Shapes::AddPlane(g, 10); });
    return mesh;
}

const std::shared_ptr<Mesh>& Mesh::Sphere() {
    static const auto mesh = Make("Sphere", [](Geometry& g) { Shapes::AddSphere(g, glm::vec3(0), 0.5f); });
    return mesh;
}

const std::shared_ptr<Mesh>& Mesh::Cylinder() {
    static const auto mesh = Make("Cylinder", [](Geometry& g) { Shapes::AddDisc(g, glm::vec3(0), 0.5f, 2); });
    return mesh;
}

const std::shared_ptr<Mesh>& Mesh::Disc() {
    static const auto mesh =
        Make("Disc", [](Geometry& g) { Shapes::AddDisc(g, glm::vec3(0), 0.5f, 0.26f, 0.1f); });
    return mesh;
}

const std::shared_ptr<Mesh>& Mesh::Quad() {
    static const auto mesh = Make("Quad", [](Geometry& g) {
        Shapes::AddPicture(g, {-0.5f, -0.5f, 1, 1}, {0, 0, 1, 1}, Colour::White);
    });
    return mesh;
}

}
