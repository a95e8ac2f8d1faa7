#pragma once

#include <cstdint>
#include <string>
#include <string_view>

// Large numbers in a few characters. The letter is chosen before rounding: 999,999 is "1000K".
namespace Foundation::NumberFormatUtility {

// 1234 with "0.##" is "1.23K"; K, M, B, T, Q and a star.
std::string ToStringWithDigit(int64_t value, std::string_view format);
// The same with k, M, G, T, P and E.
std::string ToStringWithSIPrefix(int64_t value, std::string_view format);

}
