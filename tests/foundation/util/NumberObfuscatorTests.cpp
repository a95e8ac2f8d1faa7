#include "foundation/util/NumberObfuscator.h"

#include "engine/base/Errors.h"

#include <gtest/gtest.h>

namespace Foundation {
namespace {

using N = NumberObfuscator;

class NumberObfuscatorTest : public testing::Test {
protected:
    // Runs before each test, so a key installed by one test does not carry over to the next.
    NumberObfuscatorTest() { N::SetKey("00998877665544332211000000000000"); }
};

TEST_F(NumberObfuscatorTest, ConvertsDigitsOfAnyLength) {
    EXPECT_EQ(N::BaseConvert("4294967295", 10, 36), "1Z141Z3");
    EXPECT_EQ(N::BaseConvert("1Z141Z3", 36, 10), "4294967295");
    EXPECT_EQ(N::BaseConvert("00Z", 36, 10), "35");
    EXPECT_EQ(N::BaseConvert("", 10, 36), "0");
    // Thirty decimal digits exceed 64 bits, so the conversion has to work on the digits
    // themselves.
    EXPECT_EQ(N::BaseConvert(N::BaseConvert("123456789012345678901234567890", 10, 2), 2, 10),
              "123456789012345678901234567890");
    EXPECT_THROW(N::BaseConvert("129", 9, 10), Engine::FormatError);
}

TEST_F(NumberObfuscatorTest, FollowsThePublishedCipher) {
    EXPECT_EQ(N::ObfuscateInt(0x33221100), N::BaseConvert(std::to_string(0x819d5f1fu), 10, 36));
}

TEST_F(NumberObfuscatorTest, OnlyAWholeKeyChangesTheCodes) {
    const std::string code = N::ObfuscateInt(7);
    for (const char* key : {"", "0099887766554433221100", "ff99887766554433221100000000000g"})
        EXPECT_THROW(N::SetKey(key), Engine::FormatError) << key;
    // A refused key must leave the previous one in force.
    EXPECT_EQ(N::ObfuscateInt(7), code);
    N::SetKey("ff998877665544332211000000000000");
    EXPECT_NE(N::ObfuscateInt(7), code);
}

TEST_F(NumberObfuscatorTest, EveryIdComesBackFromItsCode) {
    for (const uint32_t id : {0u, 1u, 2u, 0x7fffffffu, 0x80000000u, 0xffffffffu}) {
        EXPECT_EQ(N::DeobfuscateInt(N::ObfuscateInt(id)), id);
        // Only the lower 32 bits count, so adding 2^32 gives the same code.
        EXPECT_EQ(N::Obfuscate(id), N::Obfuscate(id + 0x100000000ull));
        // The way back extends the sign: 0x80000000 returns as 0xffffffff80000000.
        EXPECT_EQ(N::Deobfuscate(N::Obfuscate(id)), uint64_t(int64_t(int32_t(id))));
    }
    // The top bit of the scrambled id is set: the player's code is a long one, the clan's is not.
    EXPECT_TRUE(N::Obfuscate(0x33221100).starts_with("3W5E11"));
    EXPECT_EQ(N::Obfuscate(0x33221100).size(), 13u);
    // The largest 32-bit number is 1Z141Z3 in base 36, so seven digits always suffice.
    EXPECT_LE(N::ObfuscateInt(0x33221100).size(), 7u);
}

TEST_F(NumberObfuscatorTest, RefusesWhatIsNoCode) {
    for (const char* code : {"1z141z3", "1 2", "A-B", "한"})
        EXPECT_THROW(N::DeobfuscateInt(code), Engine::FormatError) << code;
    // Seven times Z is 36^7 - 1, about 78 billion and too large for 32 bits; the fourteen below
    // exceed 64 bits.
    EXPECT_THROW(N::DeobfuscateInt("ZZZZZZZ"), Engine::OverflowError);
    EXPECT_THROW(N::Deobfuscate("ZZZZZZZZZZZZZZ"), Engine::OverflowError);
}

}
}
