/*
 * For each record class that a reply can contain, a null in any one field must read like a reply
 * without that field. The classes are gathered from the models of the bound handlers, then each
 * field is tried alone and the record is written out and compared with an untouched one.
 */
#include "engine/reflect/TypeDescription.h"
#include "foundation/shared/JsonText.h"
#include "online/service/web/WebClient.h"
#include "tests/online/support/OnlineTest.h"

#include <fmt/format.h>

#include <set>

namespace {

using Engine::TypeDescription;
using Engine::ValueKind;

// Every record class that a reply can hold, the reply's own first.
void AddRecords(std::set<const TypeDescription*>& records, const TypeDescription& type) {
    // Pointers, lists and maps lead on to their element. A record already in the set ends the
    // descent, without which a class that contains itself would recurse forever.
    if (type.Kind == ValueKind::Pointer || type.Kind == ValueKind::List || type.Kind == ValueKind::Map)
        return AddRecords(records, type.Element());
    if (type.Kind != ValueKind::Record || !records.insert(&type).second)
        return;
    for (const Engine::FieldDescription& field : type.Fields)
        AddRecords(records, field.Type());
}

TEST_F(OnlineTest, ANullAnywhereInAReplyReadsAsIfItWereLeftOut) {
    LogIn();
    std::set<const TypeDescription*> records;
    for (const auto& handler : Lobby::WebClient::Instance()->Dispatcher().BoundHandlers())
        AddRecords(records, handler.ModelType());
    EXPECT_GT(records.size(), 100u);
    for (const TypeDescription* record : records) {
        if (record->Make == nullptr)
            continue;
        const std::string untouched = Common::Utility::WriteJson(*record, record->Make().get());
        for (const Engine::FieldDescription& field : record->Fields) {
            // The plain null is tried on every field, the other two only on lists and maps. The
            // key 1 can be read as a number as well as text.
            for (const char* nothing : {"null", "[null]", R"({"1":null})"}) {
                const ValueKind kind = field.Type().Kind;
                if ((*nothing == '[' && kind != ValueKind::List) ||
                    (*nothing == '{' && kind != ValueKind::Map))
                    continue;
                const std::shared_ptr<void> read = record->Make();
                const std::string text = fmt::format(R"({{"{}":{}}})", field.Name, nothing);
                ASSERT_NO_THROW(Common::Utility::ReadJson(text, *record, read.get())) << record->Name << text;
                EXPECT_EQ(Common::Utility::WriteJson(*record, read.get()), untouched) << record->Name << text;
            }
        }
    }
}

}
