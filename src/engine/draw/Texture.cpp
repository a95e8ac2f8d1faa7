/*
 * Keeps a picture's pixels in main memory and notes which rows have changed since the graphics
 * card last took them. The factories set up the kinds: decoded files, targets, coverage for
 * letters, and pictures painted on demand. Source runs a pending painter, while both Replace
 * methods write pixels and pass the touched rows to ReportRows.
 */
#include "engine/draw/Texture.h"

#include "engine/base/Log.h"
#include "engine/draw/PictureChanges.h"

#include <algorithm>
#include <cstring>
#include <utility>

namespace Engine {

// Members are set in the order of their declaration: width and height must stay declared before
// `_bitmap`, which moves the bitmap away.
Texture::Texture(Bitmap bitmap, Options options)
    : _width(bitmap.Width), _height(bitmap.Height), _options(options), _bitmap(std::move(bitmap)),
      _endOfNewRows(_height) {}

Texture::~Texture() = default;

std::shared_ptr<Texture> Texture::FromFile(std::span<const uint8_t> file, const std::string& name) {
    std::optional<Bitmap> bitmap = Bitmap::Decode(file, name);
    return bitmap ? std::make_shared<Texture>(std::move(*bitmap)) : nullptr;
}

std::shared_ptr<Texture> Texture::Target(int width, int height, bool depth, Format format) {
    // The constructor without arguments is private, out of reach for make_shared.
    std::shared_ptr<Texture> target(new Texture);
    target->_width = std::max(width, 1);
    target->_height = std::max(height, 1);
    target->_isTarget = true;
    target->_hasDepth = depth;
    target->_format = format;
    target->_options.Mipmaps = false;
    return target;
}

std::shared_ptr<Texture> Texture::Coverage(int width, int height) {
    std::shared_ptr<Texture> texture(new Texture);
    texture->_width = width;
    texture->_height = height;
    texture->_format = Format::Coverage;
    texture->_options.Mipmaps = false;
    // Fills with zeros, so all is clear at first; every row is then marked as new.
    texture->_coverage.resize(size_t(width) * size_t(height));
    texture->_endOfNewRows = height;
    return texture;
}

// The size is given beforehand, so that Width and Height answer without painting.
std::shared_ptr<Texture> Texture::Deferred(int width, int height, std::function<Bitmap()> paint,
                                           Options options) {
    std::shared_ptr<Texture> texture(new Texture);
    texture->_width = width;
    texture->_height = height;
    texture->_options = options;
    texture->_paint = std::move(paint);
    return texture;
}

const Bitmap& Texture::Source() const {
    // Taking the painter out first lets it run only once, even if it throws or asks for Source
    // itself.
    if (const auto paint = std::exchange(_paint, nullptr)) {
        try {
            _bitmap = paint();
        } catch (...) {
            Log::CurrentException("Painting a picture");
        }
        // A failed or wrongly sized painting is replaced, so the bitmap keeps to the promised
        // size.
        if (_bitmap.Width != _width || _bitmap.Height != _height)
            _bitmap = Bitmap(_width, _height);
    }
    return _bitmap;
}

const std::shared_ptr<Texture>& Texture::White() {
    static const auto white = std::make_shared<Texture>(Bitmap(1, 1, Colour::White));
    return white;
}

void Texture::ReplacePart(const Bitmap& part, int x, int y) {
    // A painter still waiting would later paint over the new part.
    Source();
    _bitmap.Copy(part, x, y);
    ReportRows(y, y + part.Height);
}

void Texture::ReplaceCoverage(const std::vector<uint8_t>& part, int width, int height, int x, int y) {
    // Copied by rows, as the two widths differ. Nothing is clipped: the part must lie wholly
    // inside a texture made by Coverage.
    for (int row = 0; row < height; ++row)
        std::memcpy(&_coverage[size_t(y + row) * size_t(_width) + size_t(x)],
                    &part[size_t(row) * size_t(width)], size_t(width));
    ReportRows(y, y + height);
}

void Texture::ReportRows(int first, int end) {
    first = std::clamp(first, 0, _height);
    end = std::clamp(end, 0, _height);
    // Joins old and new rows into one range: 10 to 20 and 40 to 50 become 10 to 50. An empty old
    // range is left out, since its bounds would widen the new one.
    const bool hadNone = _firstNewRow >= _endOfNewRows;
    _firstNewRow = hadNone ? first : std::min(_firstNewRow, first);
    _endOfNewRows = hadNone ? end : std::max(_endOfNewRows, end);
    PictureChanges::Report();
}

}
