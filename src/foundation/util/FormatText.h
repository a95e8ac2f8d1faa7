#pragma once

#include "engine/base/DateTime.h"

#include <array>
#include <concepts>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <variant>

// Fills values into texts and writes numbers by patterns. Both come from the game's texts and data, so
// nothing here ever throws, and the device's own language changes nothing.
//
//     FormatText("{0} of {1:#,#}", 3, 1500)     "3 of 1,500"
//     FormatNumber(1.5, "0.00")                 "1.50"
//
// A place is "{index}", "{index:pattern}" or "{index,width:pattern}"; a negative width fills up on the right.
// "{{" and "}}" stand for one brace. A place without a value, and a brace that opens no place, stay in the
// text as they are: seen at once, and harmless.
//
// Patterns of numbers
//     none   a whole number as it is; up to 7 digits of a float, up to 15 of a double
//     G4     up to 4 digits in all     N1     1,234.5      F1     1234.5
//     P1     0.125 as 12.5%            D3     7 as 007     X2     10 as 0A; x2 as 0a
//     or a picture of the number: 0 is a digit that always shows, # one that shows when it is there
//     "0.##"   1.5        "#,#"    1,500, and nothing for 0
//     "#%"     0.5 as 50%, and 0%  "0,K"   12345 as 12K: a comma behind the last digit leaves out three
//     "+0;-0;even"        for above zero, below zero and zero; 'quoted' text and \x stand for themselves
// Halves are rounded away from zero. Dates and time spans take the patterns of engine/base/DateTime.h.
namespace Foundation {

class FormatValue {
public:
    template <std::integral T>
    FormatValue(T value) {
        if constexpr (std::same_as<T, bool>)
            _value = std::string_view(value ? "True" : "False");
        else if constexpr (std::unsigned_integral<T>)
            _value = uint64_t{value};
        else
            _value = int64_t{value};
    }
    FormatValue(float value) : _value(value) {}
    FormatValue(double value) : _value(value) {}
    FormatValue(const char* text) : _value(std::string_view(text)) {}
    FormatValue(std::string_view text) : _value(text) {}
    FormatValue(const std::string& text) : _value(std::string_view(text)) {}
    FormatValue(Engine::TimeSpan span) : _value(span) {}
    FormatValue(Engine::DateTime date) : _value(date) {}

    std::string Write(std::string_view pattern) const;

private:
    std::variant<int64_t, uint64_t, float, double, std::string_view, Engine::TimeSpan, Engine::DateTime>
        _value;
};

std::string FormatTextWith(std::string_view format, std::span<const FormatValue> values);

template <class... Values>
std::string FormatText(std::string_view format, const Values&... values) {
    const std::array<FormatValue, sizeof...(Values)> all{FormatValue(values)...};
    return FormatTextWith(format, all);
}

template <class Number>
    requires std::integral<Number> || std::floating_point<Number>
std::string FormatNumber(Number value, std::string_view pattern) {
    return FormatValue(value).Write(pattern);
}

}
