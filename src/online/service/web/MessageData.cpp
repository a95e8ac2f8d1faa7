/*
 * Builds request bodies from values that are already JSON text, so joining them needs no knowledge
 * of their types. Add refuses a key that is there, while Set overwrites it.
 */
#include "online/service/web/MessageData.h"

#include "engine/reflect/Describe.h"

namespace Lobby {

MessageData::Value::Value(const std::string& text)
    : _json(Common::Utility::WriteJson(Engine::TypeOf<std::string>(), &text)) {}

void MessageData::Value::Append(const std::string& item) {
    // Items arrive as finished JSON: appending 1 and then 2 gives 1,2 and the list or map
    // constructor puts the brackets around it afterwards.
    if (!_json.empty())
        _json += ',';
    _json += item;
}

void MessageData::Add(const std::string& key, Value value) {
    if (!_table.emplace(key, std::move(value)).second)
        throw Engine::DuplicateKeyError("The request has the key " + key + " already");
}

std::optional<MessageData::Value> MessageData::Get(const std::string& key) const {
    const auto found = _table.find(key);
    return found == _table.end() ? std::nullopt : std::optional(found->second);
}

MessageData MessageData::DataArray(std::vector<Value> arguments) {
    MessageData data;
    data._argumentArray = std::move(arguments);
    return data;
}

std::optional<MessageData::Value> MessageData::operator[](size_t index) const {
    return _argumentArray ? std::optional(_argumentArray->at(index)) : std::nullopt;
}

}
