#include "online/service/web/MessageData.h"

#include "engine/reflect/Describe.h"
#include "foundation/shared/JsonText.h"

namespace Lobby {
namespace {

template <class T>
std::string JsonOf(const T& value) {
    return Common::Utility::WriteJson(Engine::TypeOf<T>(), &value);
}

}

void MessageData::Add(const std::string& key, Value value) {
    if (!_table.emplace(key, std::move(value)).second)
        throw Engine::DuplicateKeyError("The request has the key " + key + " already");
}

std::string MessageData::ToJson() const {
    std::string members;
    for (const auto& [key, value] : _table) {
        if (!members.empty())
            members += ',';
        members += JsonOf(key) + ':' + std::visit([](const auto& held) { return JsonOf(held); }, value);
    }
    return '{' + members + '}';
}

}
