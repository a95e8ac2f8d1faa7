#pragma once

#include "engine/base/Errors.h"
#include "foundation/shared/SomeRecord.h"
#include "staticdata/tables/CompositeKeys.h"

#include <memory>
#include <unordered_map>
#include <vector>

namespace Common::StaticInfo {

// The records of a table: found by key, listed in the order in which their keys came.
template <class Key_T, class Data_T>
class RecordDictionary {
public:
    using Pointer = std::shared_ptr<Data_T>;

    int Count() const { return static_cast<int>(_list.size()); }
    const std::vector<Pointer>& GetList() const { return _list; }

    // Null when no record has the key.
    const Pointer* Find(const Key_T& key) const {
        const auto found = _positions.find(key);
        return found == _positions.end() ? nullptr : &_list[found->second];
    }

    void Add(const Key_T& key, Pointer record) {
        if (!_positions.emplace(key, _list.size()).second)
            throw Engine::DuplicateKeyError("An item with the key " + StaticData::ToText(key) +
                                            " is already there");
        _list.push_back(std::move(record));
    }

    void Set(const Key_T& key, Pointer record) {
        if (const auto found = _positions.find(key); found != _positions.end())
            _list[found->second] = std::move(record);
        else
            Add(key, std::move(record));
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

    std::vector<Utility::SomeRecord> Records() const {
        std::vector<Utility::SomeRecord> records;
        for (const Pointer& record : _list)
            records.push_back(Utility::SomeRecord::Of(record));
        return records;
    }

private:
    std::vector<Pointer> _list;
    std::unordered_map<Key_T, size_t> _positions;
};

}
