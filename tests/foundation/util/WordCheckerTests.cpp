#include "foundation/util/WordChecker.h"

#include "tests/support/MemoryBundles.h"

#include <gtest/gtest.h>

namespace Foundation {
namespace {

using enum WordChecker::CheckResult;

class WordCheckerTest : public testing::Test {
protected:
    WordChecker Make(const std::string& words) {
        _bundles->Content["static_data/locale:words.txt"] = words;
        return WordChecker({"static_data/locale:words.txt", "static_data/locale:missing.txt"},
                           [] { return WordChecker::NameLengths{3, 12}; });
    }

private:
    std::shared_ptr<MemoryBundles> _bundles = MemoryBundles::Install();
};

TEST_F(WordCheckerTest, JudgesNamesAsAWhole) {
    const WordChecker checker = Make("bad\n\n나쁜말");
    const struct {
        const char* Word;
        WordChecker::CheckResult Result;
    } cases[] = {
        {"A", InvalidChar},
        {"seventeen letters", InvalidChar},
        {"dragon\U0001f409", InvalidChar},
        {"tab\there", InvalidChar},
        {"end\n", InvalidChar},
        {"bad", SwearWord},
        {"나쁜말", SwearWord},
        {"Bad", Success},
        {"so bad", Success},
        {"SummonerX", InvalidChar},
        {"summonerx", Success},
        {"ab", InvalidLength},
        {"thirteen chars", InvalidLength},
        {"좋은 이름 #1", Success},
    };
    for (const auto& [word, result] : cases)
        EXPECT_EQ(checker.CheckWord(word), result) << word;
}

TEST_F(WordCheckerTest, FindsAndReplacesBannedWordsInATextInAnyLetterCase) {
    const WordChecker checker = Make("bad\n\nÄrger");
    const struct {
        const char* Text;
        const char* Replaced;
    } cases[] = {
        {"a bad day", "a *** day"}, {"Bad day, bad day", "*** day, *** day"}, {"too bad", "too ***"},
        {"äRGER!", "***!"},         {"\U0001f409 bad", "\U0001f409 ***"},
    };
    std::string replaced;
    for (const auto& [text, expected] : cases) {
        EXPECT_EQ(checker.CheckWord(text, 0, 100, false, replaced), SwearWord) << text;
        EXPECT_EQ(replaced, text);
        EXPECT_EQ(checker.CheckWord(text, 0, 100, true, replaced), Success) << text;
        EXPECT_EQ(replaced, expected);
    }
    EXPECT_EQ(checker.CheckWord("a bad day", 0, 8, true, replaced), InvalidLength);
    EXPECT_EQ(replaced, "a bad day");
    EXPECT_EQ(checker.CheckWord("bbad", 0, 8, false, replaced), Success);
}

TEST_F(WordCheckerTest, TheShorterOfTwoBannedWordsWins) {
    std::string replaced;
    EXPECT_EQ(Make("ab\nabc").CheckWord("xabcx", 0, 8, true, replaced), Success);
    EXPECT_EQ(replaced, "x***cx");
}

}
}
