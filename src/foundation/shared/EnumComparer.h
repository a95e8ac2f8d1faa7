#pragma once

#include "foundation/shared/Types.h"

#include <cstddef>

namespace Common::Types {

// Compares and hashes an enumeration by its number; fits the standard maps as hash and as equality.
template <class E>
struct EnumComparer {
    static constexpr bool Equals(E x, E y) { return x == y; }
    static constexpr int GetHashCode(E x) { return static_cast<int>(x); }

    constexpr size_t operator()(E x) const { return static_cast<size_t>(GetHashCode(x)); }
    constexpr bool operator()(E x, E y) const { return Equals(x, y); }
};

using SizeTypeComparer = EnumComparer<SizeType>;
using ArenaMatchTypeComparer = EnumComparer<ArenaMatchType>;
using ConsumeGradeComparer = EnumComparer<ConsumeGrade>;
using TeamTypeComparer = EnumComparer<TeamType>;
using StatusTypeComparer = EnumComparer<StatusType>;
using ControllableStatusTypeComparer = EnumComparer<ControllableStatusType>;

}
