#pragma once

#include "foundation/shared/Math.h"

namespace Foundation::CollectionExtension {

// In place, from the end; a list of one draws no number.
template <class List>
void Shuffle(List& list) {
    for (size_t n = list.size(); n > 1; --n)
        std::swap(list[Common::Utility::Math::GetRandomIndex(n)], list[n - 1]);
}

}
