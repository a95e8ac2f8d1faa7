#pragma once

#include <algorithm>
#include <vector>

namespace Engine {

// Where std::erase takes all that are equal.
template <class Value>
void EraseFirst(std::vector<Value>& list, const Value& value) {
    if (const auto found = std::ranges::find(list, value); found != list.end())
        list.erase(found);
}

}
