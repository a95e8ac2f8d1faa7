#pragma once

#include <memory>
#include <vector>

// A part that a record leaves out reads as one in which nothing is set.
namespace Common {

template <class Part>
const Part& OrEmpty(const std::shared_ptr<Part>& part) {
    static const Part empty;
    return part != nullptr ? *part : empty;
}

template <class Part>
const Part& FirstOrEmpty(const std::vector<std::shared_ptr<Part>>& parts) {
    return OrEmpty(parts.empty() ? nullptr : parts.front());
}

}
