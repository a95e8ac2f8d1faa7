#pragma once

#include "foundation/shared/JsonText.h"

#include <concepts>
#include <map>
#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace Lobby {

// The body of a lobby request: one JSON object.
//
//     MessageData::Data("SlotIndex", 2, "WaitResponse", true, "missionIds", std::vector{1, 2})
class MessageData {
public:
    // A flag, number, text, list, map or described record, as it was when it was given.
    class Value {
    public:
        Value(const std::string& text);
        Value(const char* text) : Value(std::string(text)) {}
        template <class T>
            requires std::integral<T> || std::is_enum_v<T>
        Value(T number) {
            if constexpr (std::same_as<T, bool>)
                _json = number ? "true" : "false";
            else
                _json = std::to_string(static_cast<int64_t>(number));
        }
        template <class T>
        Value(const std::vector<T>& list) {
            for (const T& item : list)
                Append(Value(item)._json);
            _json = '[' + _json + ']';
        }
        template <class Key, class T>
        Value(const std::map<Key, T>& map) {
            for (const auto& [key, item] : map)
                Append(NameOf(key) + ':' + Value(item)._json);
            _json = '{' + _json + '}';
        }
        template <class Record>
            requires std::is_aggregate_v<Record> && std::is_class_v<Record>
        Value(const Record& record) : _json(Common::Utility::ToJson(record)) {}

        const std::string& Json() const { return _json; }

    private:
        static std::string NameOf(const std::string& key) { return Value(key)._json; }
        static std::string NameOf(int64_t key) { return NameOf(std::to_string(key)); }
        void Append(const std::string& item);

        std::string _json;
    };

    static MessageData Data() { return {}; }
    template <class... More>
    static MessageData Data(const std::string& key, Value value, More&&... more) {
        MessageData data = Data(std::forward<More>(more)...);
        data.Add(key, std::move(value));
        return data;
    }

    // Throws DuplicateKeyError.
    void Add(const std::string& key, Value value);
    void Set(const std::string& key, Value value) { _table.insert_or_assign(key, std::move(value)); }
    std::optional<Value> Get(const std::string& key) const;
    const std::map<std::string, Value>& ToHashTable() const { return _table; }
    std::string ToJson() const { return Value(_table).Json(); }

    // A plain row of arguments in place of a table. No path takes one, so it is not sent.
    static MessageData DataArray(std::vector<Value> arguments);
    // None without such a row; throws beyond its end.
    std::optional<Value> operator[](size_t index) const;

private:
    std::map<std::string, Value> _table;
    std::optional<std::vector<Value>> _argumentArray;
};

}
