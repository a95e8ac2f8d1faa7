#pragma once

#include "engine/draw/Geometry.h"

#include <GLES3/gl3.h>

#include <cstddef>
#include <span>

// What lives on the graphics card. Only the renderer's sources include this.
namespace Engine::Detail {

// Counts the drawing contexts of this run. What belongs to an earlier one went away together with it.
class GpuContext {
public:
    static int Current() { return _current; } // 0: there is none
    static void Begin() { _current = ++_latest; }
    static void End() { _current = 0; }

private:
    static inline int _current = 0;
    static inline int _latest = 0;
};

class GpuTexture {
public:
    GpuTexture() { glGenTextures(1, &Id); }
    GpuTexture(const GpuTexture&) = delete;
    ~GpuTexture() {
        if (!IsAlive())
            return;
        glDeleteTextures(1, &Id);
        if (Depth != 0)
            glDeleteRenderbuffers(1, &Depth);
    }
    bool IsAlive() const { return _context == GpuContext::Current(); }
    static uint64_t NewFilling() { return ++_latestFilling; }

    GLuint Id = 0;
    GLuint Depth = 0;     // of a target
    uint64_t Filling = 0; // new with every upload, and never that of another texture
    GLint Shrinking = 0;  // the filter that it has now

private:
    static inline uint64_t _latestFilling = 0;
    int _context = GpuContext::Current();
};

class GpuMesh {
public:
    GpuMesh();
    GpuMesh(const GpuMesh&) = delete;
    ~GpuMesh();
    bool IsAlive() const { return _context == GpuContext::Current(); }

    // Replaces what it holds. Several shapes lie behind each other; their triangles are counted on.
    void Fill(std::span<const Geometry* const> shapes, bool changesOften);
    void Bind() const { glBindVertexArray(_array); }

private:
    GLuint _array = 0;
    GLuint _vertices = 0;
    GLuint _indices = 0;
    int _context = GpuContext::Current();
};

}
