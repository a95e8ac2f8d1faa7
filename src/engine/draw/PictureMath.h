#pragma once

#include "engine/draw/Bitmap.h"

#include <glm/vec2.hpp>
#include <glm/vec4.hpp>

#include <vector>

// How pictures are made in main memory: letters, emoji and painted sprites.
namespace Engine::Detail {

// Colours are multiplied by their opacity, so that they can be added and averaged as they are. Top row first.
struct FloatPicture {
    int Width = 0;
    int Height = 0;
    std::vector<glm::vec4> Pixels;

    FloatPicture() = default;
    FloatPicture(int width, int height)
        : Width(width), Height(height), Pixels(size_t(width) * size_t(height)) {}
    explicit FloatPicture(const Bitmap& bitmap);

    bool IsEmpty() const { return Pixels.empty(); }
    glm::vec4& At(int x, int y) { return Pixels[size_t(y) * size_t(Width) + size_t(x)]; }
    const glm::vec4& At(int x, int y) const { return Pixels[size_t(y) * size_t(Width) + size_t(x)]; }
    // Between pixels, smoothly; clear outside. (0.5, 0.5) is the middle of the first pixel.
    glm::vec4 Sample(glm::vec2 place) const;

    // Lays a picture over this one.
    void Draw(const FloatPicture& picture, int x, int y);
    // Every pixel of the old picture counts, so nothing flickers or breaks off when it is made small.
    FloatPicture Resized(int width, int height) const;
    Bitmap ToBitmap() const;
};

// For the middle of each block of `block` by `block` pixels the distance to the edge of the covered shape, in
// pixels; above 0 inside. Width and height are whole blocks.
std::vector<float> DistancesToEdge(const std::vector<float>& coverage, int width, int height, int block);

}
