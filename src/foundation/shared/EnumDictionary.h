#pragma once

#include "engine/base/Errors.h"

#include <algorithm>
#include <ranges>
#include <utility>
#include <vector>

namespace Common::Generic {

// One entry for each of a few values of an enumeration, in the order in which they were added. Reading a key
// that has none is an error, so whoever uses it fills in first what will be asked.
//
//     for (const auto& [grade, colour] : _colours)
template <class TKey, class TValue>
    requires std::is_enum_v<TKey>
class EnumDictionary {
public:
    using Entry = std::pair<TKey, TValue>;
    class Enumerator;

    size_t Count() const { return _entries.size(); }

    // KeyNotFoundError
    TValue& operator[](TKey key) { return const_cast<TValue&>(std::as_const(*this)[key]); }
    const TValue& operator[](TKey key) const {
        const auto found = Find(key);
        if (found == _entries.end())
            throw Engine::KeyNotFoundError("The dictionary has no key " + std::to_string(int(key)));
        return found->second;
    }
    // Adds or replaces.
    void Set(TKey key, TValue value) {
        const auto found = Find(key);
        if (found == _entries.end())
            Append(key, std::move(value));
        else
            _entries[size_t(found - _entries.begin())].second = std::move(value);
    }
    // DuplicateKeyError; the old value stays.
    void Add(TKey key, TValue value) {
        if (ContainsKey(key))
            throw Engine::DuplicateKeyError("The dictionary has the key " + std::to_string(int(key)));
        Append(key, std::move(value));
    }
    void Add(Entry entry) { Add(entry.first, std::move(entry.second)); }
    bool Remove(TKey key) {
        const auto found = Find(key);
        if (found == _entries.end())
            return false;
        _entries.erase(found);
        ++_changes;
        return true;
    }
    // Only when the key has that value.
    bool Remove(const Entry& entry) { return Contains(entry) && Remove(entry.first); }
    void Clear() {
        _entries.clear();
        ++_changes;
    }

    bool ContainsKey(TKey key) const { return Find(key) != _entries.end(); }
    bool ContainsValue(const TValue& value) const {
        return std::ranges::find(_entries, value, &Entry::second) != _entries.end();
    }
    bool Contains(const Entry& entry) const { return std::ranges::find(_entries, entry) != _entries.end(); }
    // `value` becomes empty when there is none.
    bool TryGetValue(TKey key, TValue& value) const {
        const auto found = Find(key);
        value = found != _entries.end() ? found->second : TValue{};
        return found != _entries.end();
    }

    // They show later changes too.
    auto Keys() const { return std::views::keys(*this); }
    auto Values() const { return std::views::values(*this); }

    // Whoever changes the dictionary on the way gets an InvalidOperationError at the next step.
    Enumerator begin() const { return {*this, 0}; }
    Enumerator end() const { return {*this, Count()}; }

    // Two dictionaries are never equal, whatever they hold.
    bool Equals(const EnumDictionary& other) const { return this == &other; }

private:
    // A handful of entries: walking them is quicker than any hash, and keeps their order.
    auto Find(TKey key) const { return std::ranges::find(_entries, key, &Entry::first); }
    void Append(TKey key, TValue value) {
        _entries.emplace_back(key, std::move(value));
        ++_changes;
    }

    std::vector<Entry> _entries;
    int _changes = 0;
};

template <class TKey, class TValue>
    requires std::is_enum_v<TKey>
class EnumDictionary<TKey, TValue>::Enumerator {
public:
    using value_type = Entry;
    using difference_type = std::ptrdiff_t;

    Enumerator() = default;
    Enumerator(const EnumDictionary& dictionary, size_t index)
        : _dictionary(&dictionary), _index(index), _changes(dictionary._changes) {}

    const Entry& operator*() const { return _dictionary->_entries[_index]; }
    const Entry* operator->() const { return &**this; }
    Enumerator& operator++() {
        if (_changes != _dictionary->_changes)
            throw Engine::InvalidOperationError("The dictionary was changed while someone went through it");
        ++_index;
        return *this;
    }
    Enumerator operator++(int) {
        const Enumerator before = *this;
        ++*this;
        return before;
    }
    friend bool operator==(const Enumerator& a, const Enumerator& b) { return a._index == b._index; }

private:
    const EnumDictionary* _dictionary = nullptr;
    size_t _index = 0;
    int _changes = 0;
};

}
