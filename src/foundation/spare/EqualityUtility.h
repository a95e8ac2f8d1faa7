#pragma once

#include <algorithm>
#include <memory>
#include <vector>

// Compares by what things hold: two pointers are equal when both are empty or their targets are equal. A list
// may be absent, which differs from an empty one.
namespace Common::Utility::EqualityUtility {

template <class T>
bool Equals(const T& lhs, const T& rhs) {
    return lhs == rhs;
}
template <class T>
bool Equals(const std::shared_ptr<T>& lhs, const std::shared_ptr<T>& rhs) {
    return lhs != nullptr && rhs != nullptr ? *lhs == *rhs : lhs == rhs;
}

// Elements compared as they stand: pointers by identity.
template <class T>
bool DefaultEquals_ListEquals(const std::vector<T>* lhs, const std::vector<T>* rhs) {
    return lhs != nullptr && rhs != nullptr ? *lhs == *rhs : lhs == rhs;
}

template <class T>
bool Equatable_T_ListEquals(const std::vector<T>* lhs, const std::vector<T>* rhs) {
    if (lhs == nullptr || rhs == nullptr)
        return lhs == rhs;
    return std::ranges::equal(*lhs, *rhs, [](const T& a, const T& b) { return Equals(a, b); });
}

// For maps from key to list. Each left key is looked up on the right as the map itself does it.
template <class Map>
bool Equatable_ListValue_Equals(const Map& lhs, const Map& rhs) {
    return lhs.size() == rhs.size() && std::ranges::all_of(lhs, [&](const auto& entry) {
               const auto found = rhs.find(entry.first);
               return found != rhs.end() && Equatable_T_ListEquals(&entry.second, &found->second);
           });
}
template <class Map>
bool EquatableKey_DictionaryEquals(const Map& lhs, const Map& rhs) {
    return lhs.size() == rhs.size() && std::ranges::all_of(lhs, [&](const auto& entry) {
               const auto found = rhs.find(entry.first);
               return found != rhs.end() && DefaultEquals_ListEquals(&entry.second, &found->second);
           });
}

// The same for keys that are equal without the map knowing it.
template <class Map>
bool EquatableKey_EquatableValue_Equals(const Map& lhs, const Map& rhs) {
    return lhs.size() == rhs.size() && std::ranges::all_of(lhs, [&](const auto& entry) {
               const auto found = std::ranges::find_if(
                   rhs, [&](const auto& other) { return Equals(entry.first, other.first); });
               return found != rhs.end() && Equatable_T_ListEquals(&entry.second, &found->second);
           });
}

}
