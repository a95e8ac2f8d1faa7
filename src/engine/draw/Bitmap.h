#pragma once

#include "engine/math/Colour.h"

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <vector>

namespace Engine {

// A picture in main memory: 4 bytes a pixel (red, green, blue, opacity), top row first. Needs no graphics
// card.
struct Bitmap {
    int Width = 0;
    int Height = 0;
    std::vector<uint8_t> Pixels;

    Bitmap() = default;
    Bitmap(int width, int height, Colour fill = Colour::Clear);

    // From the bytes of a PNG or JPEG file. What cannot be read is logged under `name` and gives none.
    static std::optional<Bitmap> Decode(std::span<const uint8_t> file, const std::string& name);

    bool IsEmpty() const { return Width <= 0 || Height <= 0; }
    // (0, 0) is the upper left pixel; outside the picture reads clear.
    Colour At(int x, int y) const;
    void Set(int x, int y, Colour colour);
    // Copies without blending; what sticks out is cut off.
    void Copy(const Bitmap& source, int x, int y);

    // As a PNG file. Makes missing folders; throws an Error naming the file when it cannot be written.
    void Save(const std::string& path) const;
};

}
