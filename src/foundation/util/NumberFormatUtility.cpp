#include "foundation/util/NumberFormatUtility.h"

#include "foundation/util/FormatText.h"

#include <cmath>

namespace Foundation::NumberFormatUtility {
namespace {

// One for each three digits; 64 bits hold no more.
using Letters = const char* const[7];
constexpr Letters digits = {"", "K", "M", "B", "T", "Q", "★"};
constexpr Letters incPrefixes = {"", "k", "M", "G", "T", "P", "E"};

std::string Shortened(int64_t value, std::string_view format, Letters& letters) {
    const auto whole = static_cast<double>(value);
    int thousands = 0;
    double unit = 1;
    for (; std::abs(whole) >= unit * 1000; unit *= 1000)
        ++thousands;
    return FormatNumber(whole / unit, format) + letters[thousands];
}

}

std::string ToStringWithDigit(int64_t value, std::string_view format) {
    return Shortened(value, format, digits);
}

std::string ToStringWithSIPrefix(int64_t value, std::string_view format) {
    return Shortened(value, format, incPrefixes);
}

}
