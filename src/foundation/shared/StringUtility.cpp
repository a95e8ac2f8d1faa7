/*
 * Works out two numbers from a text: how many values its numbered placeholders need, and a 32-bit
 * hash. Both are plain scans that keep no state between calls.
 */
#include "foundation/shared/StringUtility.h"

#include "engine/base/NumberText.h"
#include "foundation/shared/Utf16.h"

#include <algorithm>
#include <cstdint>
#include <limits>

namespace Common::Utility {

int StringUtility::GetFormatParameterCount(std::string_view format) {
    int count = 0;
    for (size_t open = format.find('{'); open != std::string_view::npos; open = format.find('{', open + 1)) {
        const size_t digits = open + 1;
        const size_t digitsEnd = std::min(format.find_first_not_of("0123456789", digits), format.size());
        // Skips a brace without digits, and the second of a doubled pair: in "{{0}}" the first
        // fails one test and the second the other.
        if (digits == digitsEnd || (open > 0 && format[open - 1] == '{'))
            continue;
        // Up to the first closing brace that stands alone, on the same line.
        size_t close = format.find_first_of("}\n", digitsEnd);
        if (close == std::string_view::npos || format[close] == '\n')
            continue;
        while (format.substr(close + 1).starts_with('}'))
            ++close;
        // One below the largest int, so that adding 1 still fits.
        constexpr int most = std::numeric_limits<int>::max() - 1;
        const auto number = Engine::ParseInteger(format.substr(digits, digitsEnd - digits), 0, most);
        // The highest number decides, not the tally: "{2}" alone gives 3, "{0} {0}" gives 1.
        count = std::max(count, int(number) + 1);
        open = close;
    }
    return count;
}

int StringHash::GetHashCode(std::string_view text) {
    // Unsigned, so that it wraps; the shifts to the right copy the sign.
    const auto shifted = [](uint32_t hash, int by) {
        return static_cast<uint32_t>(static_cast<int32_t>(hash) >> by);
    };
    // An empty text skips the loop and hashes to 0.
    uint32_t hash = 0;
    for (const char16_t unit : ToUtf16(text)) {
        hash = (hash + unit) * 1025;
        hash ^= shifted(hash, 6);
    }
    hash *= 9;
    hash ^= shifted(hash, 11);
    return static_cast<int32_t>(hash * 32769);
}

}
