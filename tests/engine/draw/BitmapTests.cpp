#include "engine/draw/Bitmap.h"

#include "engine/base/Errors.h"
#include "engine/draw/Texture.h"
#include "tests/folders/Folders.h"
#include "tests/support/CaughtLog.h"

#include <gtest/gtest.h>

#include <fstream>

namespace Engine {
namespace {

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

}
}
