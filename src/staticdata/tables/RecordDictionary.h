#pragma once

#include "engine/base/Errors.h"
#include "foundation/shared/SomeRecord.h"
#include "staticdata/tables/CompositeKeys.h"
#include "staticdata/tables/RecordPointer.h"

#include <unordered_map>
#include <vector>

namespace Common::StaticInfo {

// The records of a table: found by key, listed in the order in which their keys came.
template <class Key_T>
class RecordDictionary {
public:
    const std::vector<Utility::SomeRecord>& GetList() const { return _list; }

    // Null when no record has the key.
    const Utility::SomeRecord* Find(const Key_T& key) const {
        const auto found = _positions.find(key);
        return found == _positions.end() ? nullptr : &_list[found->second];
    }

    // DuplicateKeyError when the key is taken.
    void Add(const Key_T& key, Utility::SomeRecord record) {
        if (!_positions.emplace(key, _list.size()).second)
            throw Engine::DuplicateKeyError("An item with the key " + StaticData::ToText(key) +
                                            " is already there");
        _list.push_back(std::move(record));
    }
    void Set(const Key_T& key, Utility::SomeRecord record) {
        if (const auto found = _positions.find(key); found != _positions.end())
            _list[found->second] = std::move(record);
        else
            Add(key, std::move(record));
    }
    // For a key that is taken. Who holds the old record sees the new values, unless the new one is of another
    // kind: then it takes the old one's place.
    void Replace(const Key_T& key, const Utility::SomeRecord& record) {
        Utility::SomeRecord& held = _list[_positions.at(key)];
        if (held.Kind == record.Kind)
            Utility::Replace(record, held);
        else
            held = record;
    }
    void Remove(const Key_T& key) {
        const auto found = _positions.find(key);
        if (found == _positions.end())
            return;
        const size_t position = found->second;
        _positions.erase(found);
        _list.erase(_list.begin() + static_cast<ptrdiff_t>(position));
        for (auto& [other, place] : _positions)
            place -= place > position;
    }
    void Clear() {
        _list.clear();
        _positions.clear();
    }

private:
    std::vector<Utility::SomeRecord> _list;
    std::unordered_map<Key_T, size_t> _positions;
};

// The same list as records of their class.
template <class Data_T>
class RecordList {
public:
    class Iterator {
    public:
        using value_type = std::shared_ptr<Data_T>;
        using difference_type = std::ptrdiff_t;

        Iterator() = default;
        explicit Iterator(const Utility::SomeRecord* at) : _at(at) {}
        value_type operator*() const { return _at->As<Data_T>(); }
        Iterator& operator++() {
            ++_at;
            return *this;
        }
        Iterator operator++(int) { return Iterator(_at++); }
        bool operator==(const Iterator&) const = default;

    private:
        const Utility::SomeRecord* _at = nullptr;
    };

    explicit RecordList(const std::vector<Utility::SomeRecord>& records) : _records(&records) {}

    Iterator begin() const { return Iterator(_records->data()); }
    Iterator end() const { return Iterator(_records->data() + _records->size()); }
    size_t size() const { return _records->size(); }
    bool empty() const { return _records->empty(); }
    std::shared_ptr<Data_T> operator[](size_t index) const {
        return _records->at(index).template As<Data_T>();
    }

private:
    const std::vector<Utility::SomeRecord>* _records;
};

}
