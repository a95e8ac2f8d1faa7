#pragma once

#include "engine/math/Rectangle.h"

#include <glm/mat4x4.hpp>

#include <cstdint>
#include <string_view>
#include <vector>

namespace Engine {

struct Geometry;

// Adds a plain value's bytes to a fingerprint.
template <class Value>
uint64_t Fingerprint(uint64_t before, const Value& value) {
    const std::string_view bytes(reinterpret_cast<const char*>(&value), sizeof value);
    return (before ^ (before >> 29)) * 0x9E3779B97F4A7C15u + std::hash<std::string_view>()(bytes);
}

// Finds where a flat picture differs from the one before it. Each tile of the screen keeps a fingerprint of
// all that is drawn over it, in the order of drawing.
class ChangedTiles {
public:
    // `background` and `look` are fingerprints of all else that decides what a pixel becomes.
    void Begin(glm::ivec2 screenSize, uint64_t background);
    // Gives the pixels that the shape may touch.
    Rectangle Add(const Geometry& shape, const glm::mat4& toClip, uint64_t look);
    // A few rectangles of pixels that do not overlap; the whole screen for the first picture of a size.
    std::vector<Rectangle> End();

private:
    static constexpr int Side = 32;

    size_t TileAt(int x, int y) const { return size_t(y) * size_t(_tiles.x) + size_t(x); }

    glm::ivec2 _size{0, 0};
    glm::ivec2 _tiles{0, 0};
    std::vector<uint64_t> _now;
    std::vector<uint64_t> _before;
};

}
