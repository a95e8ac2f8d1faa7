/*
 * Loads, edits and saves pictures as RGBA rows packed without gaps. Decode judges the raw bytes
 * first, by signature and announced size, and only then lets SDL_image unpack them, so an
 * oversized picture is refused before memory is spent on it. The pixel methods share one layout,
 * where pixel (x, y) begins at byte (y * Width + x) * 4. Pixels must therefore keep exactly Width
 * * Height * 4 bytes.
 */
#include "engine/draw/Bitmap.h"

#include "engine/base/Errors.h"
#include "engine/base/Log.h"

#include <SDL_image.h>

#include <algorithm>
#include <cstring>
#include <filesystem>
#include <memory>

namespace Engine {
namespace {

struct FreeSurface {
    void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
};
using OwnedSurface = std::unique_ptr<SDL_Surface, FreeSurface>;

// More than any screen or graphics card asks for. Pictures also come from strangers, and a file of a few
// bytes can announce one that fills all memory.
constexpr int largestSide = 8192;

// Reads `count` bytes, highest first: 01 02 gives 258. Larger values than an int can hold are
// capped, so that a size does not turn negative. The caller makes sure that the bytes exist.
int BigEndian(std::span<const uint8_t> bytes, size_t at, int count) {
    uint32_t value = 0;
    for (int i = 0; i < count; ++i)
        value = value << 8 | bytes[at + size_t(i)];
    return value > 0x7fffffff ? 0x7fffffff : int(value);
}

bool IsPng(std::span<const uint8_t> file) {
    constexpr uint8_t mark[] = {0x89, 'P', 'N', 'G', '\r', '\n', 0x1a, '\n'};
    // The width and height of a PNG end at byte 24, so AnnouncedSide can read both without another
    // check.
    return file.size() >= 24 && std::ranges::equal(file.first(8), mark);
}

bool IsJpeg(std::span<const uint8_t> file) {
    return file.size() >= 4 && file[0] == 0xff && file[1] == 0xd8;
}

// The larger side that the file announces; 0 when it does not say where the decoder will look.
int AnnouncedSide(std::span<const uint8_t> file) {
    if (IsPng(file)) {
        const bool beginsWithHeader = std::ranges::equal(file.subspan(12, 4), std::string_view("IHDR"));
        return beginsWithHeader ? std::max(BigEndian(file, 16, 4), BigEndian(file, 20, 4)) : 0;
    }
    // Walks the JPEG segments after the two opening bytes. The 9 bytes asked for reach to the end
    // of the width, which stands at 7 after the height at 5.
    size_t at = 2;
    while (at + 9 <= file.size() && file[at] == 0xff) {
        const int kind = file[at + 1];
        // These three lie in the range of frame markers but announce no frame.
        const bool isFrame = kind >= 0xc0 && kind <= 0xcf && kind != 0xc4 && kind != 0xc8 && kind != 0xcc;
        const bool hasLength = kind > 0x01 && (kind < 0xd0 || kind > 0xd9);
        if (!hasLength)
            return 0;
        if (isFrame)
            return std::max(BigEndian(file, at + 5, 2), BigEndian(file, at + 7, 2));
        // An extra 0xff is padding and is stepped over alone. Otherwise the length counts its own
        // two bytes but not the marker: 16 at position 2 leads to 20.
        at += kind == 0xff ? 1 : 2 + size_t(BigEndian(file, at + 2, 2));
    }
    return 0;
}

}

Bitmap::Bitmap(int width, int height, Colour fill)
    : Width(std::max(width, 0)), Height(std::max(height, 0)), Pixels(size_t(Width) * size_t(Height) * 4) {
    // The vector starts zeroed, so a fill of zero bytes needs no loop.
    if (const uint32_t bytes = fill.ToBytes(); bytes != 0)
        for (size_t i = 0; i < Pixels.size(); i += 4)
            std::memcpy(&Pixels[i], &bytes, 4);
}

std::optional<Bitmap> Bitmap::Decode(std::span<const uint8_t> file, const std::string& name) {
    if (!IsPng(file) && !IsJpeg(file)) {
        Log::Error("Picture {}: neither a PNG nor a JPEG file", name);
        return std::nullopt;
    }
    // A side of 0 also stands for a size that was not found, so such files are refused as well.
    if (const int side = AnnouncedSide(file); side <= 0 || side > largestSide) {
        Log::Error("Picture {}: {} pixels a side is not between 1 and {}", name, side, largestSide);
        return std::nullopt;
    }
    // The 1 makes SDL_image close the stream, even when loading fails.
    OwnedSurface loaded(IMG_Load_RW(SDL_RWFromConstMem(file.data(), int(file.size())), 1));
    OwnedSurface colours(loaded ? SDL_ConvertSurfaceFormat(loaded.get(), SDL_PIXELFORMAT_RGBA32, 0)
                                : nullptr);
    if (!colours) {
        Log::Error("Picture {} is broken: {}", name, SDL_GetError());
        return std::nullopt;
    }
    Bitmap bitmap(colours->w, colours->h);
    const size_t row = size_t(bitmap.Width) * 4;
    // Goes row by row, because the surface may pad its rows to a pitch wider than the pixels.
    for (int y = 0; y < bitmap.Height; ++y)
        std::memcpy(&bitmap.Pixels[size_t(y) * row],
                    static_cast<const uint8_t*>(colours->pixels) + size_t(y) * size_t(colours->pitch), row);
    return bitmap;
}

Colour Bitmap::At(int x, int y) const {
    if (x < 0 || y < 0 || x >= Width || y >= Height)
        return Colour::Clear;
    const uint8_t* pixel = &Pixels[(size_t(y) * size_t(Width) + size_t(x)) * 4];
    return Colour::FromBytes(pixel[0], pixel[1], pixel[2], pixel[3]);
}

void Bitmap::Set(int x, int y, Colour colour) {
    if (x < 0 || y < 0 || x >= Width || y >= Height)
        return;
    const uint32_t bytes = colour.ToBytes();
    std::memcpy(&Pixels[(size_t(y) * size_t(Width) + size_t(x)) * 4], &bytes, 4);
}

void Bitmap::Copy(const Bitmap& source, int x, int y) {
    // Columns of the source that land inside. With x = -3, a source 10 wide and a target 5 wide,
    // left is 3 and right is 8, so columns 3 to 7 go to 0 to 4.
    const int left = std::max(0, -x);
    const int right = std::min(source.Width, Width - x);
    if (left >= right)
        return;
    for (int row = std::max(0, -y); row < std::min(source.Height, Height - y); ++row)
        std::memcpy(&Pixels[(size_t(y + row) * size_t(Width) + size_t(x + left)) * 4],
                    &source.Pixels[(size_t(row) * size_t(source.Width) + size_t(left)) * 4],
                    size_t(right - left) * 4);
}

void Bitmap::Save(const std::string& path) const {
    const auto folder = std::filesystem::path(path).parent_path();
    std::error_code ignored; // the write below reports it
    std::filesystem::create_directories(folder, ignored);
    // The surface borrows Pixels without copying, and freeing it leaves them alone. The const_cast
    // only satisfies the signature, as saving just reads.
    OwnedSurface surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint8_t*>(Pixels.data()), Width,
                                                            Height, 32, Width * 4, SDL_PIXELFORMAT_RGBA32));
    if (!surface || IMG_SavePNG(surface.get(), path.c_str()) != 0)
        throw Error("Cannot save the picture " + path + ": " + SDL_GetError());
}

}
