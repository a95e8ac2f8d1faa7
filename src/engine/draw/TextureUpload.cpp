/*
 * Brings a texture's pixels from main memory to the graphics card and hands back the card's
 * object. Upload makes and sizes that object on first use, or again once the old one is no longer
 * alive, then sends just the rows from _firstNewRow up to _endOfNewRows. The helpers choose the
 * card's formats and turn the rows over, since row 0 is the top one in memory and the lowest one
 * on the card.
 */
#include "engine/draw/Gpu.h"
#include "engine/draw/Texture.h"

#include <cstring>
#include <vector>

namespace Engine {
namespace {

GLenum InternalFormat(Texture::Format format) {
    switch (format) {
    case Texture::Format::Colour:
        return GL_RGBA8;
    case Texture::Format::ColourHalf:
        return GL_RGBA16F;
    case Texture::Format::Colour4444:
        return GL_RGBA4;
    case Texture::Format::Coverage:
        break;
    }
    // Coverage leaves the switch and ends here, with a single channel of one byte.
    return GL_R8;
}

GLenum ValueType(Texture::Format format) {
    return format == Texture::Format::ColourHalf ? GL_HALF_FLOAT : GL_UNSIGNED_BYTE;
}

// Rows of a bitmap as the graphics card takes them: lowest row first, colours multiplied by their opacity.
std::vector<uint8_t> ForUpload(const Bitmap& bitmap, int firstRow, int endOfRows) {
    const size_t length = size_t(bitmap.Width) * 4;
    std::vector<uint8_t> rows(length * size_t(endOfRows - firstRow));
    uint8_t* to = rows.data();
    for (int y = endOfRows - 1; y >= firstRow; --y) {
        const uint8_t* from = &bitmap.Pixels[size_t(y) * length];
        for (size_t i = 0; i < length; i += 4, to += 4) {
            const unsigned alpha = from[i + 3];
            // Adding 127 rounds to the nearest: 201 at opacity 128 gives (25728 + 127) / 255 =
            // 101, where plain division would give 100.
            for (size_t channel = 0; channel < 3; ++channel)
                to[channel] = uint8_t((from[i + channel] * alpha + 127) / 255);
            to[3] = uint8_t(alpha);
        }
    }
    return rows;
}

std::vector<uint8_t> FlippedRows(const std::vector<uint8_t>& pixels, int width, int firstRow, int endOfRows) {
    std::vector<uint8_t> rows(size_t(width) * size_t(endOfRows - firstRow));
    // One byte per pixel. Of rows 2 up to 5, row 4 is written first in the result and row 2 last.
    for (int y = firstRow; y < endOfRows; ++y)
        std::memcpy(&rows[size_t(endOfRows - 1 - y) * size_t(width)], &pixels[size_t(y) * size_t(width)],
                    size_t(width));
    return rows;
}

}

Detail::GpuTexture& Texture::Upload() const {
    const bool isFirst = !_gpu || !_gpu->IsAlive();
    if (isFirst)
        _gpu = std::make_shared<Detail::GpuTexture>();
    else if (_firstNewRow >= _endOfNewRows)
        return *_gpu;

    _gpu->Filling = Detail::GpuTexture::NewFilling();
    glBindTexture(GL_TEXTURE_2D, _gpu->Id);
    const GLint format = GLint(InternalFormat(_format));
    const bool isCoverage = _format == Texture::Format::Coverage;
    const GLenum channels = isCoverage ? GL_RED : GL_RGBA;
    if (isFirst) {
        const GLint wrap = _options.Repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
        const GLint enlarged = _options.Smooth ? GL_LINEAR : GL_NEAREST;
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, enlarged);
        glTexImage2D(GL_TEXTURE_2D, 0, format, _width, _height, 0, channels, ValueType(_format), nullptr);
        // A new object on the card holds no pixels yet, so the whole height counts as new,
        // whatever range was noted before.
        _firstNewRow = 0;
        _endOfNewRows = _height;
    }
    if (_isTarget) {
        if (_hasDepth) {
            glGenRenderbuffers(1, &_gpu->Depth);
            glBindRenderbuffer(GL_RENDERBUFFER, _gpu->Depth);
            glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH_COMPONENT24, _width, _height);
        }
    } else if (_height > 0 && _width > 0) {
        const int first = _firstNewRow;
        const int end = _endOfNewRows;
        const std::vector<uint8_t> rows =
            isCoverage ? FlippedRows(_coverage, _width, first, end) : ForUpload(Source(), first, end);
        // The place counts from the bottom: with a height of 100 and new rows 10 up to 30, the 20
        // rows start at card row 70.
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, _height - end, _width, end - first, channels, GL_UNSIGNED_BYTE,
                        rows.data());
        if (_options.Mipmaps)
            glGenerateMipmap(GL_TEXTURE_2D);
    }
    // An empty range lets the next call return early, until rows change again.
    _firstNewRow = _endOfNewRows = 0;
    return *_gpu;
}

}
