/*
 * The parts of the enum helpers that need no template: they work on the described members as
 * numbers, and the templates in the header turn the results into the enum type.
 */
#include "foundation/spare/EnumUtility.h"

#include <fmt/format.h>

#include <algorithm>

namespace Common::Utility {

std::vector<Engine::EnumMember> Detail::SortedMembers(const Engine::TypeDescription& type) {
    std::vector<Engine::EnumMember> members = type.Members;
    std::ranges::sort(members, {}, &Engine::EnumMember::Value);
    return members;
}

int64_t Detail::ParseMember(const Engine::TypeDescription& type, std::string_view name) {
    // The description's own order decides here; with a repeated name the first one is found.
    const auto member = std::ranges::find(type.Members, name, &Engine::EnumMember::Name);
    if (member == type.Members.end())
        throw Engine::Error(fmt::format("Enum [{}] name [{}] not found!", type.ShortName, name));
    return member->Value;
}

std::vector<int> Detail::EnumValues(const Engine::TypeDescription& type, std::optional<int> minimum,
                                    std::optional<int> maximum, bool sortDescending) {
    std::vector<int> values;
    // Checked before the cast to int: a missing bound becomes the limit of int, so a value that
    // does not fit is dropped and not cut off.
    for (const Engine::EnumMember& member : type.Members)
        if (member.Value >= minimum.value_or(INT32_MIN) && member.Value <= maximum.value_or(INT32_MAX))
            values.push_back(int(member.Value));
    // Descending compares signed, ascending unsigned: -1, 0 and 2 come out as 2, 0, -1 or as 0, 2,
    // -1.
    if (sortDescending)
        std::ranges::sort(values, std::greater());
    else
        std::ranges::sort(values, {}, [](int value) { return uint32_t(value); });
    return values;
}

Types::TeamType EnumExtensions::GetOppositeType(Types::TeamType team) {
    using enum Types::TeamType;
    return team == Black ? White : team == White ? Black : Gray;
}

}
