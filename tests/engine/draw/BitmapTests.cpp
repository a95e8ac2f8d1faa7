#include "engine/draw/Bitmap.h"

#include "engine/base/Errors.h"
#include "engine/draw/Texture.h"
#include "tests/folders/Folders.h"
#include "tests/support/CaughtLog.h"

#include <gtest/gtest.h>

#include <fstream>

namespace Engine {
namespace {

using Bytes = std::vector<uint8_t>;

// A JPEG file with one line of grey.
Bytes GreyLine(int width) {
    Bytes file{0xff, 0xd8, 0xff, 0xdb, 0, 67, 0};
    file.insert(file.end(), 64, 1);
    file.insert(file.end(),
                {0xff, 0xc0, 0, 11, 8, 0, 1, uint8_t(width >> 8), uint8_t(width & 0xff), 1, 1, 0x11, 0});
    for (const uint8_t table : {0x00, 0x10}) {
        file.insert(file.end(), {0xff, 0xc4, 0, 20, table, 1});
        file.insert(file.end(), 16, 0);
    }
    file.insert(file.end(), {0xff, 0xda, 0, 8, 1, 1, 0, 0, 63, 0});
    file.insert(file.end(), size_t(width) / 32 + 1, 0);
    file.insert(file.end(), {0xff, 0xd9});
    return file;
}

TEST(BitmapTest, ReadsBackWhatItSavedAndRefusesTheRest) {
    const std::string path = PicturePath("draw/Small.png");
    Bitmap picture(3, 2, {1, 0, 0, 1});
    picture.Set(2, 1, Colour::FromBytes(10, 20, 30, 128));
    picture.Save(path);
    std::ifstream file(path, std::ios::binary);
    std::vector<uint8_t> bytes{std::istreambuf_iterator<char>(file), {}};
    const std::optional<Bitmap> read = Bitmap::Decode(bytes, "Small");
    ASSERT_TRUE(read);
    EXPECT_EQ(read->Pixels, picture.Pixels);
    EXPECT_THROW(picture.Save("/proc/nowhere/Small.png"), Error);

    const CaughtLog log;
    std::vector<uint8_t> cut(bytes.begin(), bytes.begin() + 50);
    std::vector<uint8_t> bomb = bytes;
    bomb[16] = 0x40; // announces a width of a thousand million pixels
    EXPECT_FALSE(Bitmap::Decode(cut, "cut.png"));
    EXPECT_FALSE(Bitmap::Decode(bomb, "bomb.png"));
    EXPECT_FALSE(Bitmap::Decode({}, "empty.png"));
    EXPECT_FALSE(Texture::FromFile(std::vector<uint8_t>{'<', 'h', 't', 'm', 'l', '>'}, "page.png"));
    for (const char* name : {"cut.png", "bomb.png", "empty.png", "page.png"})
        EXPECT_TRUE(log.Has(name)) << name;
}

// The announced size keeps a few bytes from filling all memory, so nothing may stand in front of it.
TEST(BitmapTest, AFileCannotAnnounceASmallerPictureThanItHolds) {
    constexpr int tooWide = 8200;
    const CaughtLog log;
    EXPECT_TRUE(Bitmap::Decode(GreyLine(80), "line.jpg"));
    EXPECT_FALSE(Bitmap::Decode(GreyLine(tooWide), "wide.jpg"));

    // A marker without a length, and behind the picture a frame that whoever reads a length there finds.
    Bytes hidden = GreyLine(tooWide);
    const size_t skipped = hidden.size();
    hidden.insert(hidden.begin() + 2, {0xff, 0x01, uint8_t(skipped >> 8), uint8_t(skipped & 0xff)});
    hidden.insert(hidden.end(), {0xff, 0xc0, 0, 11, 8, 0, 1, 0, 1, 1, 1, 0x11, 0, 0xff, 0xd9});
    EXPECT_FALSE(Bitmap::Decode(hidden, "hidden.jpg"));

    // A chunk of another kind where the size is expected.
    const std::string path = PicturePath("draw/Wide.png");
    Bitmap(tooWide, 1).Save(path);
    std::ifstream file(path, std::ios::binary);
    Bytes png{std::istreambuf_iterator<char>(file), {}};
    png.insert(png.begin() + 8, {0, 0, 0, 8, 'a', 'a', 'A', 'a', 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, 0, 0});
    EXPECT_FALSE(Bitmap::Decode(png, "hidden.png"));
}

}
}
