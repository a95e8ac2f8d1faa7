/*
 * Finds the screen areas to draw again by comparing one hash per tile with that of the last
 * picture. Each picture needs Begin, then Add for each shape in drawing order, then End. Add mixes
 * a triangle into each tile that its bounding box touches, so a tile may count as changed although
 * no pixel in it differs.
 */
#include "engine/draw/ChangedTiles.h"

#include "engine/draw/Geometry.h"

#include <glm/common.hpp>

#include <algorithm>
#include <cmath>
#include <utility>

namespace Engine {

void ChangedTiles::Begin(glm::ivec2 screenSize, uint64_t background) {
    std::swap(_before, _now);
    // Tiles of another size cannot be compared; End takes an empty `_before` as everything
    // changed.
    if (std::exchange(_size, screenSize) != screenSize)
        _before.clear();
    // Rounds up: 100 pixels need 4 tiles.
    _tiles = (screenSize + Side - 1) / Side;
    _now.assign(size_t(_tiles.x) * size_t(_tiles.y), background);
}

Rectangle ChangedTiles::Add(const Geometry& shape, const glm::mat4& toClip, uint64_t look) {
    const glm::vec2 size(_size);
    look = Fingerprint(look, toClip);
    glm::vec2 lowest = size, highest(0);
    for (size_t first = 0; first + 2 < shape.Triangles.size(); first += 3) {
        glm::vec2 low = size, high(0);
        uint64_t triangle = look;
        for (size_t corner = first; corner < first + 3; ++corner) {
            const Vertex& vertex = shape.Vertices[shape.Triangles[corner]];
            const glm::vec4 clip = toClip * glm::vec4(vertex.Position, 1);
            // Clip space runs from -1 to 1, so 0 on a screen 800 wide lands at 400.
            const glm::vec2 pixel = (glm::vec2(clip) / clip.w + 1.f) / 2.f * size;
            const bool hasPlace = clip.w > 0 && std::isfinite(pixel.x + pixel.y); // else it may be anywhere
            low = glm::min(low, hasPlace ? pixel : glm::vec2(0));
            high = glm::max(high, hasPlace ? pixel : size);
            triangle = Fingerprint(triangle, vertex);
        }
        low = glm::max(low, glm::vec2(0));
        // Stays below the far edge: on 64 pixels, 63.75 falls in tile 1, while 64 would give tile
        // 2, which does not exist.
        high = glm::min(high, size - 0.25f);
        if (low.x > high.x || low.y > high.y)
            continue;
        for (int y = int(low.y) / Side; y <= int(high.y) / Side; ++y)
            for (int x = int(low.x) / Side; x <= int(high.x) / Side; ++x) {
                uint64_t& tile = _now[TileAt(x, y)];
                // Multiplying before adding makes the order count, so two triangles that swap
                // places change the tile.
                tile = tile * 0x100000001B3u + triangle;
            }
        lowest = glm::min(lowest, low);
        highest = glm::max(highest, high);
    }
    return lowest.x <= highest.x ? Rectangle::FromCorners(lowest, highest) : Rectangle{};
}

std::vector<Rectangle> ChangedTiles::End() {
    const auto hasChanged = [&](int x, int y) {
        const auto tile = TileAt(x, y);
        return x < _tiles.x && (_before.empty() || _before[tile] != _now[tile]);
    };
    std::vector<Rectangle> areas;
    for (int y = 0; y < _tiles.y; ++y)
        for (int x = 0; x < _tiles.x; ++x) {
            if (!hasChanged(x, y))
                continue;
            const int first = x;
            // Changed tiles 3 and 5 thus become one run from 3 to 5.
            while (hasChanged(x + 1, y) || hasChanged(x + 2, y)) // a gap of one is not worth a rectangle
                ++x;
            const Rectangle run{float(first * Side), float(y * Side), float((x + 1 - first) * Side), Side};
            // A run with the same columns as an area ending right above it extends that area.
            const auto below = std::ranges::find_if(areas, [&](const Rectangle& area) {
                return area.X == run.X && area.Width == run.Width && area.Top() == run.Y;
            });
            if (below != areas.end())
                below->Height += Side;
            else
                areas.push_back(run);
        }
    return areas;
}

}
