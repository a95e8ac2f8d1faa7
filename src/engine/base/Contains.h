#pragma once

#include <algorithm>

namespace Engine {

// In place of std::ranges::contains, which our standard library lacks.
template <class Range, class Value>
bool Contains(const Range& range, const Value& value) {
    return std::ranges::find(range, value) != std::ranges::end(range);
}

}
