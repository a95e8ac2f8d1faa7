/*
 * Turns the host's revision list from JSON into pairs of key and value and back, and looks a value
 * up by its key.
 */
#include "services/bundle/Revision.h"

#include "engine/reflect/Describe.h"
#include "foundation/shared/JsonText.h"

DESCRIBE_RECORD(::Bundle::Revision::Item, (), (key, value))

namespace Bundle {

Revision Revision::FromJson(std::string_view text) {
    Revision revision;
    Common::Utility::ReadJson(text, Engine::TypeOf<std::vector<Item>>(), &revision.Items);
    return revision;
}

std::string Revision::ToJsonString() const {
    return Common::Utility::WriteJson(Engine::TypeOf<std::vector<Item>>(), &Items);
}

// The fallback is an ordinary string, so a caller cannot tell a missing key from an entry whose
// value is "None".
std::string Revision::TryGetValue(std::string_view key) const {
    const auto found = std::ranges::find(Items, key, &Item::key);
    return found != Items.end() ? found->value : "None";
}

}
