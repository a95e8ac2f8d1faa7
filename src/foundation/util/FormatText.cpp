#include "foundation/util/FormatText.h"

#include <charconv>
#include <cstdlib>
#include <optional>

namespace Foundation {
namespace {

struct Place {
    size_t Index = 0;
    int Width = 0;
    std::string_view Pattern;
    size_t Length = 0; // with both braces
};

template <class Number>
bool TakeNumber(std::string_view& text, Number& number) {
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    text.remove_prefix(size_t(end - text.data()));
    return error == std::errc{};
}

bool Take(std::string_view& text, char c) {
    if (!text.starts_with(c))
        return false;
    text.remove_prefix(1);
    return true;
}

// The place whose opening brace `text` begins with.
std::optional<Place> ReadPlace(std::string_view text) {
    const size_t close = text.find('}');
    if (close == std::string_view::npos)
        return {};
    std::string_view inside = text.substr(1, close - 1);
    Place place{.Length = close + 1};
    if (!TakeNumber(inside, place.Index))
        return {};
    if (Take(inside, ',')) {
        while (Take(inside, ' '))
            continue;
        constexpr int widest = 1000;
        if (!TakeNumber(inside, place.Width) || place.Width < -widest || place.Width > widest)
            return {};
    }
    if (Take(inside, ':'))
        place.Pattern = inside;
    else if (!inside.empty())
        return {};
    return place;
}

std::string Padded(std::string value, int width) {
    size_t length = 0;
    for (const char c : value)
        length += (c & 0xc0) != 0x80; // a character's first byte
    const auto wanted = size_t(std::abs(width));
    if (wanted > length)
        value.insert(width > 0 ? 0 : value.size(), wanted - length, ' ');
    return value;
}

}

std::string FormatTextWith(std::string_view format, std::span<const FormatValue> values) {
    std::string text;
    while (!format.empty()) {
        const size_t plain = std::min(format.find_first_of("{}"), format.size());
        text += format.substr(0, plain);
        format.remove_prefix(plain);
        if (format.starts_with("{{") || format.starts_with("}}")) {
            text += format.front();
            format.remove_prefix(2);
        } else if (const auto place = ReadPlace(format);
                   format.starts_with('{') && place && place->Index < values.size()) {
            text += Padded(values[place->Index].Write(place->Pattern), place->Width);
            format.remove_prefix(place->Length);
        } else if (!format.empty()) {
            text += format.front();
            format.remove_prefix(1);
        }
    }
    return text;
}

}
