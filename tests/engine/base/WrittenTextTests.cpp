#include "engine/base/WrittenText.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

TEST(WrittenTextTest, BlanksAreWhatNobodySees) {
    const std::pair<const char*, const char*> cases[] = {{"   ", ""},
                                                         {"\u3000\u3164\u200B", ""},
                                                         {" Anna  B \u00A0", "Anna  B"},
                                                         {"❤️ ", "❤️"},
                                                         {"👨‍👩‍👧", "👨‍👩‍👧"}};
    for (const auto& [written, kept] : cases) {
        EXPECT_EQ(WrittenText::WithoutBlankEnds(written), kept) << written;
        EXPECT_EQ(WrittenText::IsBlank(written), *kept == 0) << written;
    }
}

}
}
