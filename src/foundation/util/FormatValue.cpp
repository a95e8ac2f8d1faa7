#include "foundation/util/FormatText.h"

#include <fmt/format.h>

#include <algorithm>
#include <cctype>
#include <charconv>
#include <cmath>
#include <optional>
#include <vector>

namespace Foundation {
namespace {

// A number by its decimal digits: 0.DIGITS times ten to the power of Point. Rounding then works on what a
// player would read, where a half is a half whatever the binary form makes of it.
struct Decimal {
    bool IsNegative = false;
    std::string Digits; // none for zero
    int Point = 0;

    bool IsZero() const { return Digits.empty(); }

    // The digit that counts ten to the power of `power`.
    char At(int power) const {
        const int place = Point - 1 - power;
        return place >= 0 && place < int(Digits.size()) ? Digits[size_t(place)] : '0';
    }
    int WholeLength() const { return std::max(Point, 0); }
    int FractionLength() const { return std::max(int(Digits.size()) - Point, 0); }

    void DropTrailing(char digit) { Digits.erase(Digits.find_last_not_of(digit) + 1); }
    // Halves away from zero.
    void RoundTotal(int digits) {
        const bool up = digits >= 0 && digits < int(Digits.size()) && Digits[size_t(digits)] >= '5';
        if (digits < int(Digits.size()))
            Digits.resize(size_t(std::max(digits, 0)));
        if (up) {
            DropTrailing('9');
            if (Digits.empty()) {
                Digits = "0";
                ++Point;
            }
            ++Digits.back();
        }
        DropTrailing('0');
        if (IsZero())
            *this = {};
    }
    void RoundFraction(int places) { RoundTotal(Point + places); }
};

Decimal DecimalOf(uint64_t value) {
    Decimal number{.Digits = std::to_string(value)};
    number.Point = int(number.Digits.size());
    number.RoundFraction(0);
    return number;
}
Decimal DecimalOf(int64_t value) {
    Decimal number = DecimalOf(value < 0 ? -uint64_t(value) : uint64_t(value));
    number.IsNegative = value < 0;
    return number;
}
Decimal DecimalOf(double value, int precision) {
    const std::string text = fmt::format("{:.{}e}", std::abs(value), precision - 1); // "1.23400e+03"
    const size_t e = text.find('e');
    Decimal number{std::signbit(value), text[0] + text.substr(2, e - 2), std::atoi(&text[e + 1]) + 1};
    number.RoundTotal(precision);
    return number;
}

std::string WriteFixed(const Decimal& number, int places, bool isGrouped = false) {
    std::string text(number.IsNegative, '-');
    for (int power = std::max(number.WholeLength(), 1) - 1; power >= -places; --power) {
        if (power == -1)
            text += '.';
        text += number.At(power);
        if (isGrouped && power > 0 && power % 3 == 0)
            text += ',';
    }
    return text;
}

std::string WriteGeneral(Decimal number, int digits) {
    number.RoundTotal(digits);
    if (number.Point <= digits && number.Point > -4)
        return WriteFixed(number, number.FractionLength());
    const int exponent = number.Point - 1;
    number.Point = 1;
    return fmt::format("{}E{}{:02}", WriteFixed(number, number.FractionLength()), exponent < 0 ? '-' : '+',
                       std::abs(exponent));
}

// "N2" and its like: a letter and perhaps a count. None when the pattern is a picture.
std::optional<std::string> WriteStandard(Decimal number, int precision, std::string_view pattern) {
    const std::string_view digits = pattern.substr(1);
    if (digits.size() > 2 || digits.find_first_not_of("0123456789") != std::string_view::npos)
        return {};
    int count = 0;
    std::from_chars(digits.data(), digits.data() + digits.size(), count);
    const int places = digits.empty() ? 2 : count;
    const int letter = std::toupper(static_cast<unsigned char>(pattern.front()));
    switch (letter) {
    case 'G':
        return WriteGeneral(number, count > 0 ? count : precision);
    case 'N':
    case 'F':
        number.RoundFraction(places);
        return WriteFixed(number, places, letter == 'N');
    case 'P':
        number.Point += 2;
        number.RoundFraction(places);
        return WriteFixed(number, places, true) + '%';
    case 'D': {
        number.RoundFraction(0);
        std::string text = WriteFixed(number, 0);
        const size_t length = text.size() - number.IsNegative;
        text.insert(number.IsNegative, size_t(std::max(count - int(length), 0)), '0');
        return text;
    }
    default:
        return {};
    }
}

// A pattern such as "#,##0.0 'points'", character by character.
struct Picture {
    struct Mark {
        enum { Literal, Whole, Point, Fraction } Kind;
        char Character;
    };
    std::vector<Mark> Marks;
    int WholePlaces = 0, LeastWhole = 0;
    int FractionPlaces = 0, LeastFraction = 0;
    int Shift = 0; // the power of ten that percent signs and commas multiply by
    bool IsGrouped = false;

    explicit Picture(std::string_view pattern);
    std::string Write(const Decimal& number) const;
};

Picture::Picture(std::string_view pattern) {
    int commas = 0; // since the last digit
    bool isBehindPoint = false, isPercent = false;
    for (size_t i = 0; i < pattern.size(); ++i) {
        const char c = pattern[i];
        if (c == '0' || c == '#') {
            if (isBehindPoint) {
                ++FractionPlaces;
                if (c == '0')
                    LeastFraction = FractionPlaces;
            } else {
                IsGrouped |= commas > 0;
                commas = 0;
                ++WholePlaces;
                LeastWhole += c == '0' || LeastWhole > 0;
            }
            Marks.push_back({isBehindPoint ? Mark::Fraction : Mark::Whole, c});
        } else if (c == '.') {
            if (!isBehindPoint)
                Marks.push_back({Mark::Point, c});
            isBehindPoint = true;
        } else if (c == ',') {
            commas += WholePlaces > 0 && !isBehindPoint;
        } else if (c == '\'' || c == '"') {
            while (++i < pattern.size() && pattern[i] != c)
                Marks.push_back({Mark::Literal, pattern[i]});
        } else {
            isPercent |= c == '%';
            Shift += c == '%' ? 2 : 0;
            i += c == '\\' && i + 1 < pattern.size();
            Marks.push_back({Mark::Literal, pattern[i]});
        }
    }
    Shift -= 3 * commas;
    // A percent sign on its own says nothing.
    if (isPercent && WholePlaces > 0)
        LeastWhole = std::max(LeastWhole, 1);
}

std::string Picture::Write(const Decimal& number) const {
    std::string text;
    int next = std::max(number.WholeLength(), LeastWhole) - 1; // the power of the next digit
    const auto writeDownTo = [&](int power) {
        for (; next >= power; --next) {
            text += number.At(next);
            if (IsGrouped && next > 0 && next % 3 == 0)
                text += ',';
        }
    };
    int wholePlace = WholePlaces;
    const int fraction = std::max(number.FractionLength(), LeastFraction);
    for (const Mark& mark : Marks) {
        if (mark.Kind == Mark::Literal) {
            text += mark.Character;
        } else if (mark.Kind == Mark::Whole) {
            writeDownTo(--wholePlace);
        } else if (mark.Kind == Mark::Point) {
            writeDownTo(0);
            if (fraction > 0)
                text += '.';
        } else if (-next <= fraction) {
            writeDownTo(next);
        }
    }
    return text;
}

// Above zero, below zero and zero; what is left out is written as the first.
std::vector<std::string_view> Sections(std::string_view pattern) {
    std::vector<std::string_view> sections;
    size_t start = 0;
    char quote = 0;
    for (size_t i = 0; i < pattern.size(); ++i) {
        const char c = pattern[i];
        if (quote != 0)
            quote = c == quote ? 0 : quote;
        else if (c == '\'' || c == '"')
            quote = c;
        else if (c == '\\')
            ++i;
        else if (c == ';') {
            sections.push_back(pattern.substr(start, i - start));
            start = i + 1;
        }
    }
    sections.push_back(pattern.substr(start));
    return sections;
}

std::string WritePicture(const Decimal& number, std::string_view pattern) {
    const std::vector<std::string_view> sections = Sections(pattern);
    const auto sectionFor = [&](const Decimal& value) {
        const size_t wanted = value.IsZero() ? 2 : value.IsNegative;
        return wanted < sections.size() && !sections[wanted].empty() ? wanted : 0;
    };
    const auto rounded = [&](const Picture& picture) {
        Decimal value = number;
        value.Point += picture.Shift;
        value.RoundFraction(picture.FractionPlaces);
        return value;
    };
    size_t section = sectionFor(number);
    // What rounds to zero is shown as zero.
    section = sectionFor(rounded(Picture(sections[section])));
    const Picture picture(sections[section]);
    const Decimal value = rounded(picture);
    return (value.IsNegative && section == 0 ? "-" : "") + picture.Write(value);
}

std::string WriteNumber(const Decimal& number, int precision, std::string_view pattern) {
    if (pattern.empty())
        return WriteGeneral(number, precision);
    const auto text = WriteStandard(number, precision, pattern);
    return text ? *text : WritePicture(number, pattern);
}

std::string WriteReal(double value, int precision, std::string_view pattern) {
    if (std::isnan(value))
        return "NaN";
    if (std::isinf(value))
        return value < 0 ? "-Infinity" : "Infinity";
    return WriteNumber(DecimalOf(value, precision), precision, pattern);
}

template <std::integral Whole>
std::string WriteWhole(Whole value, std::string_view pattern) {
    const bool isHexadecimal = pattern.starts_with('X') || pattern.starts_with('x');
    if (!isHexadecimal)
        return WriteNumber(DecimalOf(value), 20, pattern);
    int digits = 0;
    std::from_chars(pattern.data() + 1, pattern.data() + pattern.size(), digits);
    digits = std::clamp(digits, 1, 99);
    return pattern.front() == 'X' ? fmt::format("{:0{}X}", uint64_t(value), digits)
                                  : fmt::format("{:0{}x}", uint64_t(value), digits);
}

}

std::string FormatValue::Write(std::string_view pattern) const {
    struct Writer {
        std::string_view Pattern;
        std::string operator()(int64_t value) const { return WriteWhole(value, Pattern); }
        std::string operator()(uint64_t value) const { return WriteWhole(value, Pattern); }
        std::string operator()(float value) const { return WriteReal(double{value}, 7, Pattern); }
        std::string operator()(double value) const { return WriteReal(value, 15, Pattern); }
        std::string operator()(std::string_view text) const { return std::string(text); }
        std::string operator()(Engine::TimeSpan span) const {
            return span.Format(Pattern.empty() ? "hh\\:mm\\:ss" : Pattern);
        }
        std::string operator()(Engine::DateTime date) const {
            return date.Format(Pattern.empty() ? "yyyy-MM-dd HH:mm:ss" : Pattern);
        }
    };
    return std::visit(Writer{pattern}, _value);
}

}
