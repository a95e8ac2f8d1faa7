/*
 * Checks the filling of numbered places in a text and the number patterns used inside them.
 * FormatText finds a place, picks the value by index, applies an optional width and pattern, and
 * leaves what it cannot fill as it stands instead of throwing. FormatNumber is also tested
 * directly, where rounding, sections and special values are easier to see.
 */
#include "foundation/util/FormatText.h"

#include <gtest/gtest.h>

#include <cmath>
#include <limits>

namespace Foundation {
namespace {

TEST(FormatTextTest, FillsPlacesInAnyOrder) {
    EXPECT_EQ(FormatText("{1} hits {0}, {0}!", "you", 3), "3 hits you, you!");
    EXPECT_EQ(FormatText("{0:#,#} of {1:0.0} MB", 1500, 2.25f), "1,500 of 2.3 MB");
    // A positive width aligns right and a negative one left. Width counts characters, so the
    // three-byte one gets two spaces to reach 3.
    EXPECT_EQ(FormatText("[{0,5}] [{0,-5}] [{1,3}]", 42, "한"), "[   42] [42   ] [  한]");
    EXPECT_EQ(FormatText("{{0}} {0}}}", 1), "{0} 1}");
    // A uint8_t is written as a number and not as a character, and the float sum shows no digits
    // beyond its precision.
    EXPECT_EQ(FormatText("{0} {1} {2} {3} {4}", true, uint8_t{7}, 0.1f + 0.2f, int64_t{-5}, 1.5),
              "True 7 0.3 -5 1.5");
}

TEST(FormatTextTest, WhatCannotBeFilledStays) {
    // The last width listed has no positive counterpart in an int, so negating it would overflow.
    for (const char* text : {"{1} {", "} { 0}", "{name}", "{0", "{-1}", "{0,x}", "{0 }", "{0,-2147483648}",
                             "{99999999999999999999}", "{"})
        EXPECT_EQ(FormatText(text, "value"), text);
    EXPECT_EQ(FormatText("{0}"), "{0}");
    EXPECT_EQ(FormatText(""), "");
}

TEST(FormatTextTest, TakesDatesAndTimeSpans) {
    const auto span = Engine::TimeSpan::FromSeconds(26 * 3600 + 3 * 60 + 4);
    // The span is 26:03:04, and hh shows only the hours left after whole days, here 2.
    EXPECT_EQ(FormatText("{0:hh\\:mm\\:ss}", span), "02:03:04");
    EXPECT_EQ(FormatText("{0:yyyy-MM-dd}", Engine::DateTime(2020, 1, 31)), "2020-01-31");
}

TEST(FormatNumberTest, WritesByPattern) {
    // Halves round away from zero on the decimal digits: 1.005 becomes 1.01 although the nearest
    // double lies slightly below it. A result that rounds to zero loses its sign, and with three
    // sections it takes the third, as 0.2 does.
    const struct {
        double Value;
        // A comma after the last digit place divides by 1000, so 12345 gives 12 with "0,K". An
        // empty second section sends negative numbers to the first one, with a minus sign.
        const char* Pattern;
        const char* Text;
    } cases[] = {
        {0, "#,#", ""},
        {1500, "#,#", "1,500"},
        {-1234567, "#,#", "-1,234,567"},
        {999, "#,#", "999"},
        {0, "0.##", "0"},
        {1.5, "0.##", "1.5"},
        {1.005, "0.##", "1.01"},
        {-0.001, "0.##", "0"},
        {999.999, "0.##", "1000"},
        {0.5, "#.##", ".5"},
        {12.5, ".00", "12.50"},
        {3, "0.0", "3.0"},
        {0.25, "0.0", "0.3"},
        {7, "000", "007"},
        {0.125, "#%", "13%"},
        {0, "#%", "0%"},
        {0.5, "0%", "50%"},
        {12345, "0,K", "12K"},
        {1234567.891, "#,##0.0 'p\"t'", "1,234,567.9 p\"t"},
        {5, "+0;-0;even", "+5"},
        {-5, "+0;-0;even", "-5"},
        {0.2, "+0;-0;even", "even"},
        {-5, "0;;none", "-5"},
        {5, "\\#0 ea", "#5 ea"},
        {0.05, "P1", "5.0%"},
        {0.995, "P0", "100%"},
        {12.345, "P", "1,234.50%"},
        {1234.5, "N1", "1,234.5"},
        {-1234.5, "N0", "-1,235"},
        {1234.5, "F1", "1234.5"},
        {7, "D3", "007"},
        {-7, "D3", "-007"},
        {1.23456, "G4", "1.235"},
        {12345, "G4", "1.235E+04"},
        {0.00001, "", "1E-05"},
        {0.0001, "", "0.0001"},
        {1e20, "", "1E+20"},
        {1e20, "0", "100000000000000000000"},
        {9.5, "K", "K"},
    };
    for (const auto& [value, pattern, text] : cases)
        EXPECT_EQ(FormatNumber(value, pattern), text) << value << " as " << pattern;
}

TEST(FormatNumberTest, KeepsAllDigitsOfWholeNumbersAndNoMoreThanAFloatHas) {
    // Going through a double would lose the last digits, and this value cannot be negated within
    // int64_t.
    EXPECT_EQ(FormatNumber(std::numeric_limits<int64_t>::min(), "#,#"), "-9,223,372,036,854,775,808");
    EXPECT_EQ(FormatNumber(std::numeric_limits<uint64_t>::max(), ""), "18446744073709551615");
    // Widened to a double, 0.7f is about 0.69999999, which ten decimals would reveal.
    EXPECT_EQ(FormatNumber(0.7f, "0.0000000000"), "0.7000000000");
    EXPECT_EQ(FormatNumber(10, "X2"), "0A");
    EXPECT_EQ(FormatNumber(255, "x"), "ff");
    EXPECT_EQ(FormatNumber(std::nan(""), "0.0"), "NaN");
    // Values that are not finite ignore the pattern, so no percent sign follows.
    EXPECT_EQ(FormatNumber(-std::numeric_limits<float>::infinity(), "P1"), "-Infinity");
}

}
}
