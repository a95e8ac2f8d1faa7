#pragma once

#include "engine/reflect/TypeDescription.h"
#include "foundation/shared/Types.h"

#include <functional>
#include <string>

// The keys of the parameter tables: one row holds the numbers of one id at one level and, in some tables, of
// one kind of parameter.
namespace Common::StaticData {

template <class Id_T>
struct LevelKey {
    Id_T Id{};
    int Level = 0;

    friend bool operator==(const LevelKey&, const LevelKey&) = default;
};

template <class Id_T, class Type_T>
struct ParameterKey {
    Id_T Id{};
    int Level = 0;
    Type_T Type = Type_T::None;

    friend bool operator==(const ParameterKey&, const ParameterKey&) = default;
};

using IntegerKeyType = LevelKey<int>;
using StringKeyType = LevelKey<std::string>;
using SkillKeyType = ParameterKey<int, Types::SkillParamType>;
using BuffKeyType = ParameterKey<std::string, Types::StatusType>;
using ActionKeyType = ParameterKey<int, Types::ActionTableType>;

// Keys as messages show them: "7", "Large", "(7, 1, Damage)".
std::string ToText(int key);
std::string ToText(const std::string& key);
template <class E>
    requires std::is_enum_v<E>
std::string ToText(E key) {
    return Engine::FormatEnumeration(Engine::Described<E>::Type(), static_cast<int64_t>(key));
}
template <class Id_T>
std::string ToText(const LevelKey<Id_T>& key) {
    return "(" + ToText(key.Id) + ", " + ToText(key.Level) + ")";
}
template <class Id_T, class Type_T>
std::string ToText(const ParameterKey<Id_T, Type_T>& key) {
    return "(" + ToText(key.Id) + ", " + ToText(key.Level) + ", " + ToText(key.Type) + ")";
}

}

template <class Id_T>
struct std::hash<Common::StaticData::LevelKey<Id_T>> {
    size_t operator()(const Common::StaticData::LevelKey<Id_T>& key) const {
        // An odd factor spreads ids that differ by little; levels are small.
        return hash<Id_T>()(key.Id) * 0x9E3779B97F4A7C15 + static_cast<size_t>(key.Level);
    }
};

template <class Id_T, class Type_T>
struct std::hash<Common::StaticData::ParameterKey<Id_T, Type_T>> {
    size_t operator()(const Common::StaticData::ParameterKey<Id_T, Type_T>& key) const {
        return hash<Common::StaticData::LevelKey<Id_T>>()({key.Id, key.Level}) +
               (static_cast<size_t>(key.Type) << 16);
    }
};
