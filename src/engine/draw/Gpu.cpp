/*
 * Copies geometry into buffers on the graphics card. The constructor records the vertex layout
 * once in a vertex array, and Fill later replaces the contents of the same buffers, so the layout
 * stays valid. Both need a current drawing context.
 */
#include "engine/draw/Gpu.h"

#include <cstdint>
#include <vector>

namespace Engine::Detail {
namespace {

struct PackedVertex {
    glm::vec3 Position;
    glm::vec2 Texture;
    uint32_t Tint;
    glm::vec3 Normal;
};

void SetAttribute(GLuint index, GLint count, GLenum type, GLboolean normalised, size_t offset) {
    glEnableVertexAttribArray(index);
    glVertexAttribPointer(index, count, type, normalised, sizeof(PackedVertex),
                          reinterpret_cast<void*>(offset));
}

}

GpuMesh::GpuMesh() {
    glGenVertexArrays(1, &_array);
    glGenBuffers(1, &_vertices);
    glGenBuffers(1, &_indices);
    glBindVertexArray(_array);
    glBindBuffer(GL_ARRAY_BUFFER, _vertices);
    // The vertex array remembers this binding, so Fill only has to bind the array to reach the
    // indices. GL_ARRAY_BUFFER is not remembered and is bound again there.
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _indices);
    SetAttribute(0, 3, GL_FLOAT, GL_FALSE, offsetof(PackedVertex, Position));
    SetAttribute(1, 2, GL_FLOAT, GL_FALSE, offsetof(PackedVertex, Texture));
    // Normalised: a byte of 255 arrives in the shader as 1.
    SetAttribute(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, offsetof(PackedVertex, Tint));
    SetAttribute(3, 3, GL_FLOAT, GL_FALSE, offsetof(PackedVertex, Normal));
}

GpuMesh::~GpuMesh() {
    // The names went away with their context, and in a newer one the same numbers may belong to
    // other objects.
    if (!IsAlive())
        return;
    glDeleteVertexArrays(1, &_array);
    glDeleteBuffers(1, &_vertices);
    glDeleteBuffers(1, &_indices);
}

void GpuMesh::Fill(std::span<const Geometry* const> shapes, bool changesOften) {
    static std::vector<PackedVertex> vertices; // kept, as this runs for every moving thing in every picture
    static std::vector<uint32_t> indices;
    vertices.clear();
    indices.clear();
    for (const Geometry* shape : shapes) {
        // Moves each shape's indices behind the corners before it: after a shape of 4 corners,
        // index 2 becomes 6.
        const auto first = uint32_t(vertices.size());
        for (const Vertex& v : shape->Vertices)
            vertices.push_back({v.Position, v.Texture, v.Tint.ToBytes(), v.Normal});
        for (const uint32_t index : shape->Triangles)
            indices.push_back(first + index);
    }
    const GLenum usage = changesOften ? GL_STREAM_DRAW : GL_STATIC_DRAW;
    glBindVertexArray(_array);
    glBindBuffer(GL_ARRAY_BUFFER, _vertices);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(vertices.size() * sizeof(PackedVertex)), vertices.data(), usage);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(indices.size() * sizeof(uint32_t)), indices.data(),
                 usage);
}

}
