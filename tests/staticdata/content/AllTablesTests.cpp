/*
 * Checks the game tables as a whole: none is empty, each text key resolves, and the binary form
 * gives back the same values. The round trip saves one manager to a temporary folder, installs the
 * written files as in-memory bundles and loads a second manager from them.
 */
#include "engine/device/Files.h"
#include "engine/reflect/Describe.h"
#include "staticdata/locale/LocaleType.h"
#include "tests/staticdata/content/GameDataTest.h"
#include "tests/support/GameData.h"
#include "tests/support/TemporaryFolder.h"

#include <filesystem>

namespace Common::StaticInfo {
namespace {

using AllTablesTest = GameDataTest;

TEST_F(AllTablesTest, AllAreThereAndNoneIsEmpty) {
// The included catalogue expands its entries through these macros, so a table added there is
// checked without a change here.
#define KEYED(accessor, file, key, space, record) EXPECT_GT(Tables.accessor().Count(), 0) << file;
#define EFFECTS(accessor, file, folder, space, record) EXPECT_GT(Tables.accessor().Count(), 0) << file;
#define SINGLE(accessor, file, space, record) EXPECT_TRUE(Tables.accessor() != nullptr) << file;
#define PARAMETERS(accessor, file, key, space, record)                                                       \
    EXPECT_FALSE(Tables.accessor().GetInfos().GetList().empty()) << file;
#include "staticdata/tables/TableCatalogue.inc"
}

TEST_F(AllTablesTest, EveryTextThatARecordNamesIsThere) {
    int texts = 0;
    for (const Value& value : ValuesOf(Tables)) {
        if (value.Type != &Engine::TypeOf<LocaleType>() || value.Text.empty())
            continue;
        ++texts;
        EXPECT_TRUE(IsText(value.Text)) << value.Place << " names " << value.Text;
    }
    // Without this, a walk that found no such text would pass with nothing checked.
    EXPECT_GT(texts, 0);
}

TEST_F(AllTablesTest, AllComeBackFromTheBinaryFormAsTheyWere) {
    const TemporaryFolder folder;
    StaticInfoManager fromText, fromBinary;
    fromText.Init("static_data/common:", false, true, false);
    fromText.SaveBinary(folder / "");

    MemoryBundles::Files files;
    // Each key is the path relative to the folder behind "binary:", the prefix that the second
    // Init reads from.
    for (const std::filesystem::path& file : std::filesystem::recursive_directory_iterator(folder.Path()))
        if (std::filesystem::is_regular_file(file))
            files["binary:" + file.lexically_relative(folder.Path()).string()] =
                Engine::Files::ReadText(file);
    MemoryBundles::Install(files);
    fromBinary.Init("binary:", true, true, false);

    const std::vector<Value> expected = ValuesOf(fromText), got = ValuesOf(fromBinary);
    ASSERT_FALSE(expected.empty());
    // The shorter length bounds the loop, so the first differing place is reported before the
    // sizes are compared.
    for (size_t i = 0; i < std::min(expected.size(), got.size()); ++i) {
        ASSERT_EQ(got[i].Place, expected[i].Place);
        ASSERT_EQ(got[i].Text, expected[i].Text) << got[i].Place;
    }
    EXPECT_EQ(got.size(), expected.size());
}

TEST(SaveBinaryTest, SkipsARecordThatWasNeverLoaded) {
    const TemporaryFolder folder;
    // A manager that loaded nothing still writes a file for OrbInfo, but none for ClanInfo.
    StaticInfoManager().SaveBinary(folder / "");
    EXPECT_TRUE(std::filesystem::exists(folder / "OrbInfo.bytes"));
    EXPECT_FALSE(std::filesystem::exists(folder / "ClanInfo.bytes"));
}

}
}
