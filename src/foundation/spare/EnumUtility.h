#pragma once

#include "engine/reflect/Describe.h"
#include "foundation/shared/Types.h"

#include <optional>

namespace Common::Utility {

namespace Detail {
// Ascending by value.
std::vector<Engine::EnumMember> SortedMembers(const Engine::TypeDescription& type);
int64_t ParseMember(const Engine::TypeDescription& type, std::string_view name);
std::vector<int> EnumValues(const Engine::TypeDescription& type, std::optional<int> minimum,
                            std::optional<int> maximum, bool sortDescending);
}

// The values and names of an enumeration, the smallest value first.
template <class T>
    requires std::is_enum_v<T>
class EnumInfo {
public:
    static int Count() { return int(GetNames().size()); }
    // The name at that place; IndexError when there is none.
    static const std::string& Get(int index) {
        if (index < 0 || index >= Count())
            throw Engine::IndexError(Engine::TypeName<T>() + " has no value at " + std::to_string(index));
        return GetNames()[size_t(index)];
    }
    static const std::vector<std::string>& GetNames() { return All().Names; }
    static const std::vector<T>& GetValues() { return All().Values; }
    // The exact name and nothing else.
    static T Parse(std::string_view name) { return T(Detail::ParseMember(Engine::TypeOf<T>(), name)); }

private:
    struct Table {
        std::vector<T> Values;
        std::vector<std::string> Names;
    };
    static const Table& All() {
        static const Table table = [] {
            Table all;
            for (const Engine::EnumMember& member : Detail::SortedMembers(Engine::TypeOf<T>())) {
                all.Values.push_back(T(member.Value));
                all.Names.push_back(member.Name);
            }
            return all;
        }();
        return table;
    }
};

namespace EnumExtensions {

// The other side of the battle; Gray has none.
Types::TeamType GetOppositeType(Types::TeamType team);

// The values within the bounds, both included. Ascending with the negative ones last, or descending.
template <class T>
    requires std::is_enum_v<T>
std::vector<T> GetEnumList(std::optional<int> minimum = {}, std::optional<int> maximum = {},
                           bool sortDescending = false) {
    std::vector<T> list;
    for (const int value : Detail::EnumValues(Engine::TypeOf<T>(), minimum, maximum, sortDescending))
        list.push_back(T(value));
    return list;
}

}
}
