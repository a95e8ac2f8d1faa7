#pragma once

#include <algorithm>
#include <functional>
#include <ranges>

namespace Engine {

// Sorts so that equal items keep their order, and allocates nothing. It stands in for the library's stable
// sort, which does not compile without a warning with this compiler. A rule that contradicts itself gives
// some order, never a crash. Meant for lists up to a few thousand.
//
//     StableSort(cards, std::greater(), &Card::Level);
template <std::ranges::random_access_range Range, class Before = std::ranges::less, class Key = std::identity>
void StableSort(Range&& range, Before before = {}, Key key = {}) {
    const auto first = std::ranges::begin(range);
    for (auto next = first; next != std::ranges::end(range); ++next)
        std::rotate(std::ranges::upper_bound(first, next, std::invoke(key, *next), before, key), next,
                    next + 1);
}

}
