#pragma once

#include "staticdata/tables/CompositeKeys.h"
#include "staticdata/tables/RecordContract.h"

#include <optional>
#include <string>

// What records derive from to have a key. A record without one of these bases implements `Key` over a field
// of its own.
namespace Common::StaticData {

template <class Id_T>
struct KeyData : IStaticData<Id_T> {
    Id_T Id{};

    const Id_T& Key() const override { return Id; }
};

using IntegerKeyData = KeyData<int>;
using StringKeyData = KeyData<std::string>;
using SizeTypeKeyData = KeyData<Types::SizeType>;
using DamageTypeKeyData = KeyData<Types::DamageType>;

struct StringKeyWithInfoTypeData : StringKeyData {
    // Names the file that the record belongs to.
    std::string InfoType;
};

// Rows of the parameter tables. The key is made at its first use and stays, whatever becomes of the fields.
template <class Key_T>
struct LevelKeyTable : ITableData<Key_T> {
    decltype(Key_T::Id) Id{};
    int Level = 0;

    const Key_T& Key() const override {
        if (!_key)
            _key = Key_T{Id, Level};
        return *_key;
    }

private:
    mutable std::optional<Key_T> _key;
};

template <class Key_T>
struct ParameterKeyTable : ITableData<Key_T> {
    decltype(Key_T::Id) Id{};
    int Level = 0;
    decltype(Key_T::Type) Type{};

    const Key_T& Key() const override {
        if (!_key)
            _key = Key_T{Id, Level, Type};
        return *_key;
    }

private:
    mutable std::optional<Key_T> _key;
};

using IntegerKeyTable = LevelKeyTable<IntegerKeyType>;
using StringKeyTable = LevelKeyTable<StringKeyType>;
using SkillParamKeyTable = ParameterKeyTable<SkillKeyType>;
using BuffKeyTable = ParameterKeyTable<BuffKeyType>;
using MonsterActionParamKeyTable = ParameterKeyTable<ActionKeyType>;

}
