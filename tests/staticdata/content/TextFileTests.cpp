/*
 * Compares the text files in the source tree with each other, then reads texts through the classes
 * that serve them. Faults in single lines are reported without stopping, so one run shows them
 * together.
 */
#include "engine/assets/Packaged.h"
#include "engine/device/Files.h"
#include "staticdata/locale/Localizing.h"
#include "tests/folders/Folders.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/GameData.h"

#include <gmock/gmock.h>

#include <regex>
#include <set>
#include <sstream>

namespace Common::Locale {
namespace {

using Texts = std::map<std::string, std::string>;

std::string Read(const std::string& file) {
    return Engine::Files::ReadText(SourcePath("assets/static_data/locale/" + file));
}

Texts ReadTexts(const std::string& file) {
    Texts texts;
    std::istringstream lines(Read(file));
    for (std::string line; std::getline(lines, line);) {
        // Only the first comma divides, so a text may hold more: "A.B,Yes, sure" gives the key
        // "A.B" and the text "Yes, sure". An empty line is reported too.
        const size_t comma = line.find(',');
        if (comma == std::string::npos)
            ADD_FAILURE() << file << " has a line without a comma: \"" << line << '"';
        else if (!texts.emplace(line.substr(0, comma), line.substr(comma + 1)).second)
            ADD_FAILURE() << file << " has this key twice: " << line.substr(0, comma);
    }
    return texts;
}

// A set ignores order and repeats, so a translation may move its placeholders around. Empty braces
// do not count as one.
std::set<std::string> Placeholders(const std::string& text) {
    static const std::regex placeholder(R"(\{[^{}]+\})");
    return {std::sregex_token_iterator(text.begin(), text.end(), placeholder), {}};
}

TEST(TextFileTest, BothLanguagesHaveEachKeyOnceWithTheSamePlaceholders) {
    const Texts english = ReadTexts("English.csv"), korean = ReadTexts("Korean.csv");
    // Two empty files would pass both loops below.
    ASSERT_FALSE(english.empty());
    for (const auto& [key, text] : english) {
        if (korean.contains(key))
            EXPECT_EQ(Placeholders(text), Placeholders(korean.at(key))) << key;
        else
            ADD_FAILURE() << "Korean.csv lacks " << key;
    }
    for (const auto& [key, text] : korean)
        EXPECT_TRUE(english.contains(key)) << "English.csv lacks " << key;
}

TEST(TextFileTest, TheWordListEndsItsLinesWithLineFeedsAlone) {
    // A carriage return would become part of the word, which then matches nothing.
    EXPECT_THAT(Read("character_ko.txt"), testing::Not(testing::HasSubstr("\r")));
}

TEST(TextFileTest, TheTextsAreThereBeforeAnyBundleIs) {
    // Init reads from this folder, so it must be set first.
    Engine::Packaged::SetFolder(SourcePath("assets"));
    LocaleManager texts;
    texts.Init("locale/", "Supported.xml", true, DeviceLanguage::Korean);
    Engine::Packaged::SetFolder("");
    EXPECT_EQ(texts.Get("UI.MessageBox.OK"), "확인");
}

TEST(TextFileTest, TheGameDataComesInTheLanguageAskedFor) {
    LoadGameData(DeviceLanguage::Korean);
    EXPECT_EQ(Localizing::Instance().GetValue("UI.Grade.Epic"), "영웅");
    // Without an argument the language is English, and the second load must replace the Korean
    // texts.
    LoadGameData();
    EXPECT_EQ(Localizing::Instance().GetValue("UI.Grade.Epic"), "Epic");
}

}
}
