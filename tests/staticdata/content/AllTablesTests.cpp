#include "engine/device/Files.h"
#include "engine/reflect/Describe.h"
#include "foundation/shared/FileUtil.h"
#include "staticdata/locale/LocaleType.h"
#include "tests/staticdata/content/GameDataTest.h"
#include "tests/support/GameData.h"
#include "tests/support/TemporaryFolder.h"

#include <nlohmann/json.hpp>
#include <pugixml.hpp>

#include <filesystem>

namespace Common::StaticInfo {
namespace {

using Engine::TypeDescription;
using Engine::ValueKind;

using AllTablesTest = GameDataTest;

// What a list or a pointer holds in the end.
const TypeDescription& Innermost(const TypeDescription& type) {
    return type.Kind == ValueKind::List || type.Kind == ValueKind::Pointer ? Innermost(type.Element()) : type;
}

const TypeDescription& KindOf(const TypeDescription& type, const std::string& name, const std::string& file) {
    const TypeDescription* kind = name.empty() || name == type.ShortName ? &type : type.FindSubKind(name);
    EXPECT_NE(kind, nullptr) << file << ": " << name << " is no kind of " << type.Name;
    return kind != nullptr ? *kind : type;
}

void ExpectFields(const TypeDescription& expected, const nlohmann::json& node, const std::string& file) {
    if (node.is_array())
        for (const nlohmann::json& item : node)
            ExpectFields(expected, item, file);
    if (!node.is_object() || expected.Kind != ValueKind::Record)
        return;
    const TypeDescription& type = KindOf(expected, node.value("@type", ""), file);
    for (const auto& [name, member] : node.items()) {
        if (const Engine::FieldDescription* field = type.FindField(name))
            ExpectFields(Innermost(field->Type()), member, file);
        else if (name != "@type")
            ADD_FAILURE() << file << ": " << type.Name << " has no " << name;
    }
}

void ExpectFields(const TypeDescription& expected, const pugi::xml_node& node, const std::string& file) {
    if (expected.Kind != ValueKind::Record)
        return;
    const TypeDescription& type = KindOf(expected, node.attribute("xsi:type").value(), file);
    for (const pugi::xml_attribute attribute : node.attributes()) {
        const std::string_view name = attribute.name();
        const Engine::FieldDescription* field = type.FindElement(name);
        EXPECT_TRUE(name.contains(':') || (field != nullptr && field->Type().FromText != nullptr))
            << file << ": " << type.Name << " has no attribute " << name;
    }
    for (const pugi::xml_node child : node.children()) {
        if (const Engine::FieldDescription* field = type.FindElement(child.name()))
            ExpectFields(Innermost(field->Type()), child, file);
        else
            ADD_FAILURE() << file << ": " << type.Name << " has no element " << child.name();
    }
}

void ExpectFields(const TypeDescription& type, const std::string& pattern, bool isList) {
    for (const std::string& file :
         Utility::FileUtil::GetFilePathsFromPattern("static_data/common:" + pattern)) {
        const std::string text = Utility::FileUtil::LoadResource(file).value();
        if (TableFile::IsJson(file)) {
            const auto document = nlohmann::json::parse(text, nullptr, true, true);
            ExpectFields(type, isList ? document.at("items") : document, file);
            continue;
        }
        pugi::xml_document document;
        document.load_string(text.c_str());
        if (!isList)
            ExpectFields(type, document.document_element(), file);
        else
            for (const pugi::xml_node record : document.document_element().children())
                ExpectFields(type, record, file);
    }
}

TEST_F(AllTablesTest, AllAreThereAndNoneIsEmpty) {
#define KEYED(accessor, file, key, space, record) EXPECT_GT(Tables.accessor().Count(), 0) << file;
#define EFFECTS(accessor, file, folder, space, record) EXPECT_GT(Tables.accessor().Count(), 0) << file;
#define SINGLE(accessor, file, space, record) EXPECT_TRUE(Tables.accessor() != nullptr) << file;
#define PARAMETERS(accessor, file, key, space, record)                                                       \
    EXPECT_FALSE(Tables.accessor().GetInfos().GetList().empty()) << file;
#include "staticdata/tables/TableCatalogue.inc"
}

// The readers skip what they do not know, so a slip of the pen would go unseen.
TEST_F(AllTablesTest, EveryNameInAFileIsAFieldOfItsRecord) {
#define KEYED(accessor, file, key, space, record)                                                            \
    ExpectFields(Engine::Described<Common::space::record>::Type(), file, true);
#define PARAMETERS(accessor, file, key, space, record) KEYED(accessor, file, key, space, record)
#define SINGLE(accessor, file, space, record)                                                                \
    ExpectFields(Engine::Described<Common::space::record>::Type(), file, false);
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
    EXPECT_GT(texts, 0);
}

TEST_F(AllTablesTest, AllComeBackFromTheBinaryFormAsTheyWere) {
    const TemporaryFolder folder;
    StaticInfoManager fromText, fromBinary;
    fromText.Init("static_data/common:", false, true, false);
    fromText.SaveBinary(folder / "");

    MemoryBundles::Files files;
    for (const std::filesystem::path& file : std::filesystem::recursive_directory_iterator(folder.Path()))
        if (std::filesystem::is_regular_file(file))
            files["binary:" + file.lexically_relative(folder.Path()).string()] =
                Engine::Files::ReadText(file);
    MemoryBundles::Install(files);
    fromBinary.Init("binary:", true, true, false);

    const std::vector<Value> expected = ValuesOf(fromText), got = ValuesOf(fromBinary);
    ASSERT_FALSE(expected.empty());
    for (size_t i = 0; i < std::min(expected.size(), got.size()); ++i) {
        ASSERT_EQ(got[i].Place, expected[i].Place);
        ASSERT_EQ(got[i].Text, expected[i].Text) << got[i].Place;
    }
    EXPECT_EQ(got.size(), expected.size());
}

TEST(SaveBinaryTest, SkipsARecordThatWasNeverLoaded) {
    const TemporaryFolder folder;
    StaticInfoManager().SaveBinary(folder / "");
    EXPECT_TRUE(std::filesystem::exists(folder / "OrbInfo.bytes"));
    EXPECT_FALSE(std::filesystem::exists(folder / "ClanInfo.bytes"));
}

}
}
