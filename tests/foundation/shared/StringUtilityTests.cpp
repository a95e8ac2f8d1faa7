/*
 * Checks how many values a format text asks for, a string hash with fixed results, and the way
 * between UTF-8 and UTF-16.
 */
#include "foundation/shared/StringUtility.h"

#include "engine/base/Errors.h"
#include "foundation/shared/Utf16.h"

#include <gtest/gtest.h>

namespace Common::Utility {
namespace {

TEST(StringUtilityTest, CountsTheValuesThatATextWants) {
    // The count is the highest index plus one, so "{2}" wants 3 and "{0}{0}" wants 1; doubled
    // braces and names do not count.
    const struct {
        const char* Format;
        int Count;
    } cases[] = {
        {"", 0},       {"no braces", 0},  {"{0}", 1},    {"{2}", 3},      {"{0} and {1}", 2},
        {"{1:N0}", 2}, {"{{0}}", 0},      {"{0}{0}", 1}, {"{0}}", 1},     {"{0", 0},
        {"{0\n}", 0},  {"{name} {1}", 2}, {"{0 {3}", 1}, {"{0\n {1}", 2}, {"{0}}} {4}", 5},
    };
    for (const auto& [format, count] : cases)
        EXPECT_EQ(StringUtility::GetFormatParameterCount(format), count) << format;
    EXPECT_THROW(StringUtility::GetFormatParameterCount("{99999999999}"), Engine::OverflowError);
}

TEST(StringHashTest, IsTheSameEverywhere) {
    EXPECT_EQ(StringHash::GetHashCode(""), 0);
    EXPECT_EQ(StringHash::GetHashCode("abc"), -317513893);
    EXPECT_EQ(StringHash::GetHashCode("abcd"), 831971846);
}

TEST(Utf16Test, CountsUnitsAndComesBack) {
    const std::string text = "a\u00e9\ud55c\U0001f409";
    EXPECT_EQ(ToUtf16(text), u"a\u00e9\ud55c\U0001f409");
    EXPECT_EQ(ToUtf8(ToUtf16(text)), text);
    // The last character takes two UTF-16 units, so four units cut it in half, and the lone half
    // becomes U+FFFD.
    EXPECT_EQ(ToUtf8(ToUtf16(text).substr(0, 4)), "a\u00e9\ud55c\ufffd");
}

}
}
