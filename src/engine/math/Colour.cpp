/*
 * Turns text into colours and colours back into text or packed bytes. Parse takes a name from the
 * table or hex digits, brings both to one code with red in the highest byte and opacity in the
 * lowest, and lets FromCode spread it over the channels. ToText and ToBytes share ToByte for
 * clamping and rounding.
 */
#include "engine/math/Colour.h"

#include "engine/base/Letters.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

namespace Engine {
namespace {

constexpr std::array<std::pair<std::string_view, uint32_t>, 22> names{{
    {"aqua", 0x00ffffff},    {"black", 0x000000ff},    {"blue", 0x0000ffff},      {"brown", 0xa52a2aff},
    {"cyan", 0x00ffffff},    {"darkblue", 0x0000a0ff}, {"fuchsia", 0xff00ffff},   {"green", 0x008000ff},
    {"grey", 0x808080ff},    {"gray", 0x808080ff},     {"lightblue", 0xadd8e6ff}, {"lime", 0x00ff00ff},
    {"magenta", 0xff00ffff}, {"maroon", 0x800000ff},   {"navy", 0x000080ff},      {"olive", 0x808000ff},
    {"orange", 0xffa500ff},  {"purple", 0x800080ff},   {"red", 0xff0000ff},       {"silver", 0xc0c0c0ff},
    {"white", 0xffffffff},   {"yellow", 0xffff00ff},
}};

Colour FromCode(uint32_t code) {
    return Colour::FromBytes(int(code >> 24), int(code >> 16 & 255), int(code >> 8 & 255), int(code & 255));
}

int HexDigit(char c) {
    if (c >= '0' && c <= '9')
        return c - '0';
    // Setting this bit makes a capital letter small, so 'F' and 'f' both give 15.
    const char lower = char(c | 0x20);
    return lower >= 'a' && lower <= 'f' ? lower - 'a' + 10 : -1;
}

uint32_t ToByte(float value) {
    // 0.5 becomes 127.5 and rounds to 128.
    return value > 0 ? uint32_t(std::lround(std::min(value, 1.0f) * 255)) : 0; // not a number gives 0 as well
}

}

std::optional<Colour> Colour::Parse(std::string_view text) {
    if (!text.starts_with('#')) {
        for (const auto& [name, code] : names)
            if (EqualIgnoringCase(name, text))
                return FromCode(code);
        return std::nullopt;
    }
    text.remove_prefix(1);
    const bool isShort = text.size() == 3 || text.size() == 4;
    if (!isShort && text.size() != 6 && text.size() != 8)
        return std::nullopt;

    uint32_t code = 0;
    for (const char c : text) {
        const int digit = HexDigit(c);
        // One wrong character refuses the whole text.
        if (digit < 0)
            return std::nullopt;
        code = code << 4 | uint32_t(digit);
        // A short form doubles each digit: "#f80" is read as ff8800.
        if (isShort)
            code = code << 4 | uint32_t(digit);
    }
    const bool hasAlpha = text.size() == 4 || text.size() == 8;
    // Without opacity digits the code moves up a byte and gets 255, so ff8800 becomes ff8800ff.
    return FromCode(hasAlpha ? code : code << 8 | 255);
}

std::string Colour::ToText() const {
    return fmt::format("#{:02X}{:02X}{:02X}{:02X}", ToByte(R), ToByte(G), ToByte(B), ToByte(A));
}

// The opposite byte order to the codes above: opaque red gives 0xff0000ff, with the red in the low
// byte.
uint32_t Colour::ToBytes() const {
    return ToByte(R) | ToByte(G) << 8 | ToByte(B) << 16 | ToByte(A) << 24;
}

}
