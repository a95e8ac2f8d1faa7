/*
 * Reads colour texts from a table and compares what comes out, written back by ToText, with the
 * full eight-digit form.
 */
#include "engine/math/Colour.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

TEST(ColourTest, ReadsWhatFilesWrite) {
    struct Case {
        const char* Text;
        const char* Read; // none: refused
    };
    for (const Case& c :
         {Case{"#2F7D4F", "#2F7D4FFF"}, Case{"#2f7d4f80", "#2F7D4F80"}, Case{"#FA3", "#FFAA33FF"},
          Case{"Red", "#FF0000FF"}, Case{"", nullptr}, Case{"#", nullptr}, Case{"#12345", nullptr},
          Case{"#12345G", nullptr}, Case{"reddish", nullptr}, Case{"2F7D4F", nullptr}}) {
        const std::optional<Colour> read = Colour::Parse(c.Text);
        // Stops at a wrong refusal or acceptance, so the comparison below never meets a null text.
        ASSERT_EQ(read.has_value(), c.Read != nullptr) << c.Text;
        if (read)
            EXPECT_EQ(read->ToText(), c.Read);
    }
}

}
}
