/*
 * Counts through the index positions of an array like an odometer, handing each to a callback.
 */
#include "foundation/spare/ArrayExtensions.h"

#include <algorithm>

namespace Common::Utility::ArrayExtensions {

ArrayTraverse::ArrayTraverse(std::span<const int> lengths) : Position(lengths.size()) {
    for (const int length : lengths)
        _maxLengths.push_back(length - 1);
}

bool ArrayTraverse::Step() {
    // The first dimension with room moves on and those before it restart: lengths 2 and 3 give
    // (0,0), (1,0), (0,1), (1,1) and so on.
    for (size_t d = 0; d < Position.size(); ++d) {
        if (Position[d] < _maxLengths[d]) {
            ++Position[d];
            std::fill_n(Position.begin(), d, 0);
            return true;
        }
    }
    return false;
}

void ForEach(std::span<const int> lengths, const std::function<void(std::span<const int>)>& action) {
    // The loop acts before it steps, so an empty dimension must leave here.
    if (std::ranges::find(lengths, 0) != lengths.end())
        return;
    ArrayTraverse traverse(lengths);
    do
        action(traverse.Position);
    while (traverse.Step());
}

}
