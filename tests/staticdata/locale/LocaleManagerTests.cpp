/*
 * Checks how LocaleManager parses CSV texts, chooses a language, layers dynamic texts over the
 * loaded ones and answers when a text is absent. Most tests edit the in-memory files through
 * _files, call Init on the fixture's own _texts and then ask for texts by key. LocaleType and
 * Localizing are tested through the shared LocaleManager::Instance() instead, because they look
 * their texts up there.
 */
#include "staticdata/locale/LocaleManager.h"

#include "engine/assets/Packaged.h"
#include "engine/base/Errors.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "foundation/shared/JsonText.h"
#include "staticdata/locale/IsoSystemLanguage.h"
#include "staticdata/locale/Localizing.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/MemoryBundles.h"
#include "tests/support/TemporaryFolder.h"

#include <gtest/gtest.h>

namespace Common::Locale {
namespace {

using enum DeviceLanguage;

class LocaleManagerTest : public testing::Test {
protected:
    LocaleManagerTest() {
        _files["static_data/locale:Supported.xml"] =
            "<Languages><!-- all --><L>Korean</L><L>english</L></Languages>";
        _files["static_data/locale:English.csv"] = "Greeting,Hello\nOnly,one";
        _files["static_data/locale:Korean.csv"] = "Greeting,안녕";
        // French is deliberately a language without texts here: Init(Unknown) asks the device, and
        // with French that has to end in English.
        Engine::UseDevice<Engine::PracticeDevice>().Facts().Language = French;
    }
    // Puts a fresh device in place, so that a language set by one test does not reach the next.
    ~LocaleManagerTest() override { Engine::UseDevice<Engine::PracticeDevice>(); }

    void Init(DeviceLanguage language) {
        _texts.Init("static_data/locale:", "Supported.xml", false, language);
    }

    std::shared_ptr<MemoryBundles> _bundles = MemoryBundles::Install();
    // Refers into _bundles and so must stay declared after it, since members are initialised in
    // order of declaration.
    MemoryBundles::Files& _files = _bundles->Content;
    LocaleManager _texts;
};

// A value that opens with a quote loses that quote and its last character, whether or not the last
// one is a quote: "never closed" becomes "never close". The cut takes a whole character, so 이름
// leaves 이 and not a broken UTF-8 sequence. Doubled quotes become one even in an unquoted value,
// and commas after the first belong to the text.
TEST_F(LocaleManagerTest, ReadsTextsAsTranslatorsWriteThem) {
    const std::pair<const char*, const char*> cases[] = {
        {"plain,a text", "a text"},
        {"commas,a, b,c", "a, b,c"},
        {"quoted,\"one, \"\"two\"\"\"", "one, \"two\""},
        {"unclosed,\"never closed", "never close"},
        {"unclosed2,\"이름", "이"},
        {"inside,say \"\"hi\"\"", "say \"hi\""},
        {"blank, x", " x"},
        {"break,one\\ntwo", "one\ntwo"},
        {"empty,", ""},
        {"lone,\"\"", ""},
        {"lone2,\"", ""},
        {"\"key\",kept", "kept"},
    };
    std::string file;
    for (const auto& [line, text] : cases)
        file += std::string(line) + "\r\n";
    _files["static_data/locale:English.csv"] = file;
    Init(English);
    // The lookup key is everything before the first comma, so the last case asks for "key" with
    // its quotes: keys keep them, values do not.
    for (const auto& [line, text] : cases)
        EXPECT_EQ(_texts.Get(std::string(line).substr(0, std::string(line).find(','))), text) << line;
}

TEST_F(LocaleManagerTest, SkipsAndReportsLinesThatAreNone) {
    CaughtLog log;
    _files["static_data/locale:English.csv"] = "a,1\r\n\r\nno comma\na,2\rb,3\n";
    Init(English);
    EXPECT_TRUE(log.Has("Invalid line : , line number : 2"));
    EXPECT_TRUE(log.Has("Invalid line : no comma, line number : 3"));
    EXPECT_FALSE(log.Has("line number : 6"));
    EXPECT_EQ(_texts.Get("a"), "2");
    EXPECT_EQ(_texts.Get("b"), "3");
}

TEST_F(LocaleManagerTest, SettlesOnALanguageThatThereIs) {
    const std::pair<DeviceLanguage, DeviceLanguage> cases[] = {
        {Korean, Korean}, {French, English}, {Unknown, English}, {DeviceLanguage(99), English}};
    for (const auto& [wanted, settled] : cases) {
        Init(wanted);
        EXPECT_EQ(_texts.GetCurrentLocale(), settled);
    }
    // Unknown means the device's language, which now has texts.
    Engine::Device().Facts().Language = Korean;
    Init(Unknown);
    EXPECT_EQ(_texts.GetCurrentLocale(), Korean);
    // The order is that of Supported.xml; the name written as "english" is accepted and the XML
    // comment is passed over.
    EXPECT_EQ(_texts.SupportedLanguages(), (std::vector{Korean, English}));
}

TEST_F(LocaleManagerTest, SwitchesBetweenItsLanguagesOnly) {
    CaughtLog log;
    Init(English);
    _texts.AddDynamicLocale("Greeting,Welcome\nNew,text");
    EXPECT_EQ(_texts.Get("Greeting"), "Welcome");
    EXPECT_EQ(_texts.Get("Only"), "one");
    // A refused switch leaves everything as it was, including the texts added on top, which the
    // lookup of New shows.
    _texts.SetLocale(French, false);
    EXPECT_TRUE(log.Has("Not supported language French"));
    EXPECT_EQ(_texts.Get("New"), "text");
    _texts.SetLocale(Korean, false);
    EXPECT_EQ(_texts.Get("Greeting"), "안녕");
    EXPECT_EQ(_texts.Get("New"), "New") << "a language starts without what was put on top of another";
    EXPECT_TRUE(log.Has("cannot found locale on Korean, key : New"));
}

TEST_F(LocaleManagerTest, WithoutFilesKeysStandForTheirTexts) {
    CaughtLog log;
    EXPECT_EQ(_texts.Get("Greeting"), "Greeting");
    EXPECT_TRUE(log.Has("Locales not initialized key : Greeting"));

    // Without a list of languages Init still loads English, even though Korean was asked for and
    // has a file.
    _files.erase("static_data/locale:Supported.xml");
    Init(Korean);
    EXPECT_EQ(_texts.GetCurrentLocale(), English);
    EXPECT_TRUE(_texts.SupportedLanguages().empty());

    _files.erase("static_data/locale:English.csv");
    EXPECT_THROW(Init(English), Engine::FileNotFoundError);
    // The earlier Init had loaded "Hello"; getting the key back shows that the failed one left no
    // old texts behind.
    EXPECT_EQ(_texts.Get("Greeting"), "Greeting");
    // English.csv is still gone at this point, so a FormatError rather than a FileNotFoundError
    // means that the list is read before the texts.
    _files["static_data/locale:Supported.xml"] = "<L><L>Klingon</L></L>";
    EXPECT_THROW(Init(English), Engine::FormatError);
}

TEST_F(LocaleManagerTest, ReadsWhatCameWithTheAppBeforeAnyBundle) {
    const TemporaryFolder folder;
    Engine::Packaged::SetFolder(folder.Path());
    Engine::Files::Write(folder / "packaged/locale/Supported.xml", "<L><L>English</L></L>");
    // The three bytes are a UTF-8 byte order mark, which must not become part of the first key. A
    // hex escape runs on as long as hex digits follow, so a key beginning with A to F would need a
    // split literal here.
    Engine::Files::Write(folder / "packaged/locale/English.csv", "\xEF\xBB\xBFGreeting,Hi there");
    _texts.Init("locale/", "Supported.xml", true, English);
    EXPECT_EQ(_texts.Get("Greeting"), "Hi there");
    Engine::Packaged::SetFolder("");
}

TEST_F(LocaleManagerTest, ReferencesAreLookedUpLate) {
    // Made before the shared manager has any texts: the reference holds a key and looks it up at
    // each GetValue, so it follows a later change of language.
    const LocaleType greeting = "Greeting";
    LocaleManager::Instance().Init("static_data/locale:", "Supported.xml", false, English);
    EXPECT_EQ(greeting.GetValue(), "Hello");
    LocaleManager::Instance().SetLocale(Korean, false);
    EXPECT_EQ(greeting.GetValue(), "안녕");
    EXPECT_EQ(Localizing::Instance().GetValue("Greeting"), "안녕");
    EXPECT_EQ(Localizing::Instance().GetValue("Missing"), "Missing");
    EXPECT_EQ(Localizing::Instance().MessageBox_Quit.Key, "UI.CloseWindow.Button.OK");
    CaughtLog log;
    // A reference without a key is not treated as a missing text: it gives an empty one and logs
    // nothing.
    EXPECT_EQ(LocaleType().GetValue(), "");
    EXPECT_EQ(log.Text(), "");
}

TEST_F(LocaleManagerTest, CountriesFollowTheDevice) {
    const std::pair<DeviceLanguage, const char*> cases[] = {{French, "FR"},  {Spanish, "EG"},
                                                            {Basque, "ES"},  {Korean, "KR"},
                                                            {Unknown, "US"}, {DeviceLanguage(43), "US"}};
    // Changing the device's fact is enough for the next Get to answer differently, so the country
    // is not remembered from an earlier call.
    for (const auto& [language, country] : cases) {
        Engine::Device().Facts().Language = language;
        EXPECT_EQ(IsoSystemLanguage::Get(), country);
    }
}

}
}
