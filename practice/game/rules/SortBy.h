#pragma once

#include <algorithm>
#include <ranges>

namespace Practice::Game {

// For short lists; equal keys keep their order. (The library's stable sort does not compile without a warning
// with this compiler and its headers.)
template <class Range, class Key>
void SortBy(Range&& range, Key key) {
    for (auto next = std::ranges::begin(range); next != std::ranges::end(range); ++next)
        std::rotate(std::ranges::upper_bound(std::ranges::begin(range), next, key(*next), {}, key), next,
                    next + 1);
}

// The same for a list of a message.
template <class List, class Key>
void SortRecordsBy(List* list, Key key) {
    for (int next = 1; next < list->size(); ++next)
        for (int at = next; at > 0 && key(list->Get(at)) < key(list->Get(at - 1)); --at)
            list->SwapElements(at, at - 1);
}

}
