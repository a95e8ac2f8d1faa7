#pragma once

#include "engine/math/Colour.h"

#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace Engine {

namespace Detail {
class GpuMesh;
}

struct Vertex {
    glm::vec3 Position{0};
    glm::vec2 Texture{0};
    Colour Tint = Colour::White;
    // Lit meshes: the direction that the surface faces. Text uses it for the weight of its strokes.
    glm::vec3 Normal{0, 0, -1};
};

// Corners and triangles: what a picture, a text, a line, a ribbon or a mesh hands over to be drawn. Shapes.h
// fills one with the usual shapes.
struct Geometry {
    std::vector<Vertex> Vertices;
    std::vector<uint32_t> Triangles; // three indices each

    bool IsEmpty() const { return Triangles.empty(); }
    void Clear();
    void AddTriangle(uint32_t a, uint32_t b, uint32_t c);
    // Corners in the order lower left, upper left, upper right, lower right.
    void AddQuad(const Vertex& a, const Vertex& b, const Vertex& c, const Vertex& d);
};

// Geometry that is drawn often: the graphics card keeps its copy until the next Edit. Shared by its users.
class Mesh {
public:
    Mesh() = default;
    explicit Mesh(Geometry geometry, std::string name = {});
    Mesh(const Mesh& other) : Mesh(other._geometry, other.Name) {}
    Mesh& operator=(const Mesh&) = delete;

    std::string Name;

    const Geometry& Get() const { return _geometry; }
    Geometry& Edit();

    // Made once and shared.
    static const std::shared_ptr<Mesh>& Cube();     // 1 x 1 x 1 around its centre
    static const std::shared_ptr<Mesh>& Plane();    // 10 x 10, facing up
    static const std::shared_ptr<Mesh>& Sphere();   // 1 across
    static const std::shared_ptr<Mesh>& Cylinder(); // 1 across, 2 high
    static const std::shared_ptr<Mesh>& Disc();     // 1 across, a thick coin with round edges
    static const std::shared_ptr<Mesh>& Quad();     // 1 x 1, facing -z

private:
    friend class Renderer;
    Geometry _geometry;
    mutable bool _isNew = true;
    mutable std::shared_ptr<Detail::GpuMesh> _gpu;
};

}
