#include "engine/base/NumberText.h"

#include "engine/base/Errors.h"
#include "engine/base/Letters.h"
#include "engine/base/Split.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <cmath>

namespace Engine {
namespace {

template <class Number>
Number ParseWhole(std::string_view text) {
    std::string_view digits = Trimmed(text);
    if (digits.starts_with('+') && !digits.starts_with("+-"))
        digits.remove_prefix(1);
    Number number{};
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), number);
    if (error == std::errc::result_out_of_range)
        throw OverflowError(fmt::format("\"{}\" is out of range", text));
    if (error != std::errc{} || end != digits.data() + digits.size())
        throw FormatError(fmt::format("\"{}\" is not a whole number", text));
    return number;
}

// Commas may group the digits before the decimal point.
std::string WithoutGrouping(std::string_view text) {
    const size_t wholePart = std::min(text.find_first_of(".eE"), text.size());
    std::string plain(text.substr(0, wholePart));
    std::erase(plain, ',');
    return plain.append(text.substr(wholePart));
}

template <class Number>
Number ParseReal(std::string_view text) {
    std::string number = WithoutGrouping(Trimmed(text));
    std::string_view rest = number;
    if (rest.starts_with('+') && !rest.starts_with("+-"))
        rest.remove_prefix(1);
    Number value{};
    const auto [end, error] = std::from_chars(rest.data(), rest.data() + rest.size(), value);
    if (error == std::errc::result_out_of_range) {
        // Too small is as good as zero; too large is an error.
        if (std::abs(std::strtod(number.c_str(), nullptr)) < 1)
            return 0;
        throw OverflowError(fmt::format("\"{}\" is out of range", text));
    }
    if (error != std::errc{} || end != rest.data() + rest.size())
        throw FormatError(fmt::format("\"{}\" is not a number", text));
    return value;
}

}

int64_t ParseInteger(std::string_view text, int64_t least, int64_t most) {
    const auto number = ParseWhole<int64_t>(text);
    if (number < least || number > most)
        throw OverflowError(fmt::format("\"{}\" is not between {} and {}", text, least, most));
    return number;
}

uint64_t ParseUnsigned(std::string_view text, uint64_t most) {
    const auto number = ParseWhole<uint64_t>(text);
    if (number > most)
        throw OverflowError(fmt::format("\"{}\" is above {}", text, most));
    return number;
}

double ParseDouble(std::string_view text) {
    return ParseReal<double>(text);
}
float ParseFloat(std::string_view text) {
    return ParseReal<float>(text);
}

bool ParseBoolean(std::string_view text) {
    const std::string_view word = Trimmed(text);
    if (EqualIgnoringCase(word, "true"))
        return true;
    if (EqualIgnoringCase(word, "false"))
        return false;
    throw FormatError(fmt::format("\"{}\" is neither true nor false", text));
}

std::string FormatFloat(float value) {
    return fmt::format("{}", value);
}
std::string FormatDouble(double value) {
    return fmt::format("{}", value);
}

}
