#pragma once

#include <concepts>
#include <cstdint>
#include <map>
#include <string>
#include <variant>

namespace Lobby {

// The body of a lobby request: one JSON object.
//
//     MessageData::Data("SlotIndex", 2, "WaitResponse", true)
class MessageData {
public:
    using Value = std::variant<bool, int64_t, std::string>;

    static MessageData Data() { return {}; }
    template <class... More>
    static MessageData Data(const std::string& key, Value value, More&&... more) {
        MessageData data = Data(std::forward<More>(more)...);
        data.Add(key, std::move(value));
        return data;
    }

    // Throws DuplicateKeyError.
    void Add(const std::string& key, Value value);
    std::string ToJson() const;

private:
    std::map<std::string, Value> _table;
};

}
