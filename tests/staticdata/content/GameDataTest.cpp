/*
 * Flattens the loaded game tables into a list of values, each with its place, its declaring class
 * and field, and its text. The table catalogue is included with macros that start a walk for its
 * tables, and the walk follows the type descriptions down to the leaves. ExpectResolve filters
 * that list by field name and runs a check on the texts that are left. The constructor loads the
 * data before a test reads the tables.
 */
#include "tests/staticdata/content/GameDataTest.h"

#include "staticdata/locale/LocaleType.h"
#include "tests/support/GameData.h"

#include <fmt/format.h>

using Engine::TypeDescription;
using Engine::ValueKind;

namespace {

// A field inherited from a direct base is named after that base, and the last matching base wins.
// Bases with KeyData in their name are passed over, so their fields go by the record's own name.
const TypeDescription& Declaring(const TypeDescription& type, const std::string& field) {
    const TypeDescription* owner = &type;
    for (const Engine::BaseDescription& base : type.Bases)
        if (base.Type->FindField(field) != nullptr && !base.Type->Name.contains("KeyData"))
            owner = base.Type;
    return *owner;
}

using Visit = std::function<void(const std::string& place, const std::string& field,
                                 const TypeDescription& type, const void* value)>;

void Walk(const std::string& place, const std::string& field, const TypeDescription& type, const void* value,
          const Visit& visit) {
    switch (type.Kind) {
    case ValueKind::Record:
        for (const Engine::FieldDescription& part : type.Fields)
            Walk(place + "." + part.Name, Declaring(type, part.Name).ShortName + "." + part.Name, part.Type(),
                 part.In(value), visit);
        return;
    case ValueKind::List:
        for (size_t i = 0; i < type.Count(value); ++i)
            Walk(fmt::format("{}[{}]", place, i), field, type.Element(), type.At(const_cast<void*>(value), i),
                 visit);
        return;
    case ValueKind::Map:
        type.ForEach(value, [&](const void* key, const void* item) {
            Walk(fmt::format("{}[{}]", place, type.KeyType().ToText(key)), field, type.Element(), item,
                 visit);
        });
        return;
    case ValueKind::Pointer:
        // Target may point at a base part inside a larger object, while the fields of the real
        // type count from that object's start. If the base part lies 16 bytes in, 16 is taken off.
        if (const auto* part = static_cast<const std::byte*>(type.Target(value))) {
            const TypeDescription& kind = type.TargetType(value);
            Walk(place + "<" + kind.ShortName + ">", field, kind, part - kind.OffsetOf(type.Element()),
                 visit);
        }
        return;
    default:
        // Kinds without a text form stop here, so a visitor may call ToText unchecked.
        if (type.ToText != nullptr)
            visit(place, field, type, value);
    }
}

}

GameDataTest::GameDataTest() {
    LoadGameData();
}

auto GameDataTest::ValuesOf(const Common::StaticInfo::StaticInfoManager& registry) -> std::vector<Value> {
    std::vector<Value> values;
    const Visit keep = [&](const std::string& place, const std::string& field, const TypeDescription& type,
                           const void* value) {
        values.push_back({place, field, &type, type.ToText(value)});
    };
    const auto walkTable = [&](const char* file, const auto& table) {
        int index = 0;
        for (const Common::Utility::SomeRecord& record : table.GetInfos().GetList())
            Walk(fmt::format("{}[{}]<{}>", file, index++, record.Kind->ShortName), "", *record.Kind,
                 record.Object.get(), keep);
    };
#define KEYED(accessor, file, key, space, record) walkTable(file, registry.accessor());
#define EFFECTS(accessor, file, folder, space, record) walkTable(file, registry.accessor());
#define PARAMETERS(accessor, file, key, space, record) walkTable(file, registry.accessor());
#define SINGLE(accessor, file, space, record)                                                                \
    if (const auto single = registry.accessor())                                                             \
        Walk(file, "", Engine::Described<Common::space::record>::Type(), single.get(), keep);
#include "staticdata/tables/TableCatalogue.inc"
    return values;
}

void GameDataTest::ExpectResolve(const std::vector<Reference>& references) const {
    const std::vector<Value> values = ValuesOf(Tables);
    for (const Reference& reference : references) {
        bool used = false;
        for (const Value& value : values) {
            if (value.Field != reference.Field || value.Text.empty() || value.Text == "0")
                continue;
            // Set only for a value that names something, so a field that holds nothing but 0 and
            // empty texts fails as well.
            used = true;
            EXPECT_TRUE(reference.Resolves(value.Text)) << value.Place << " names " << value.Text;
        }
        EXPECT_TRUE(used) << "No record has a " << reference.Field;
    }
}

bool GameDataTest::IsText(const std::string& key) {
    // The value has to differ from the key, so a text spelt just like its key counts as missing.
    return Common::LocaleType(key).GetValue() != key;
}
