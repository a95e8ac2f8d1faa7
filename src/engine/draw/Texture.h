#pragma once

#include "engine/draw/Bitmap.h"

#include <glm/vec2.hpp>

#include <functional>
#include <memory>

namespace Engine {

namespace Detail {
class GpuTexture;
}

// A picture that can be drawn, shared by all who show it. It can be made without a graphics card; the pixels
// go over when it is first drawn. Texture coordinates run from (0, 0) at the lower left to (1, 1) at the
// upper right.
class Texture {
public:
    enum class Format { Colour, ColourHalf, Colour4444, Coverage };
    struct Options {
        bool Smooth = true;  // false keeps hard pixel edges when enlarged
        bool Repeat = false; // coordinates beyond 0 to 1 start over instead of repeating the border
        bool Mipmaps = true; // stays calm when drawn much smaller than it is
    };

    explicit Texture(Bitmap bitmap, Options options);
    explicit Texture(Bitmap bitmap) : Texture(std::move(bitmap), Options{}) {}
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    // From a PNG or JPEG file's bytes; none (and a log line with the name) when they are broken.
    static std::shared_ptr<Texture> FromFile(std::span<const uint8_t> file, const std::string& name);
    // One that is drawn into; see Renderer::SetTarget.
    static std::shared_ptr<Texture> Target(int width, int height, bool depth = true,
                                           Format format = Format::Colour);
    // One byte a pixel, all clear at first: letters, filled by ReplaceCoverage.
    static std::shared_ptr<Texture> Coverage(int width, int height);
    // Its pixels are made when they are first needed, which for most pictures of a game is never.
    static std::shared_ptr<Texture> Deferred(int width, int height, std::function<Bitmap()> paint,
                                             Options options);
    // One white pixel, for plain coloured shapes.
    static const std::shared_ptr<Texture>& White();

    int Width() const { return _width; }
    int Height() const { return _height; }
    glm::vec2 Size() const { return {_width, _height}; }
    Format PixelFormat() const { return _format; }
    const Options& Settings() const { return _options; }

    // What it was made from; empty for targets, see Renderer::Read.
    const Bitmap& Source() const;
    // Changes a part of the picture; (x, y) is counted from the upper left.
    void ReplacePart(const Bitmap& part, int x, int y);
    void ReplaceCoverage(const std::vector<uint8_t>& part, int width, int height, int x, int y);

private:
    friend class Renderer;
    Texture() = default;
    void ReportRows(int first, int end);
    // Brings the graphics card's copy up to date. In TextureUpload.cpp.
    Detail::GpuTexture& Upload() const;

    int _width = 0;
    int _height = 0;
    bool _isTarget = false;
    bool _hasDepth = false;
    Format _format = Format::Colour;
    Options _options;
    mutable Bitmap _bitmap;
    mutable std::function<Bitmap()> _paint;
    std::vector<uint8_t> _coverage;
    // Rows that the graphics card has not seen yet, from the top.
    mutable int _firstNewRow = 0;
    mutable int _endOfNewRows = 0;
    mutable std::shared_ptr<Detail::GpuTexture> _gpu;
};

}
