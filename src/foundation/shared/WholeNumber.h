#pragma once

#include <algorithm>
#include <cstdint>
#include <limits>

namespace Common {

// The number without its fraction: 12.9 becomes 12. Amounts come as floats from outside, and to convert one
// that no int can hold is undefined; such a one becomes the nearest int, and NaN becomes 0.
constexpr int WholeNumber(float number) {
    if (number != number)
        return 0;
    if (number >= 2147483648.0f)
        return std::numeric_limits<int>::max();
    if (number <= -2147483648.0f)
        return std::numeric_limits<int>::min();
    return static_cast<int>(number);
}
constexpr int WholeNumber(int64_t number) {
    return static_cast<int>(
        std::clamp<int64_t>(number, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}

}
