#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

// Red, green, blue and opacity, each 0 to 1. Colours of light may go beyond 1.
struct Colour {
    float R = 0, G = 0, B = 0, A = 0;

    static const Colour White, Black, Clear;

    static constexpr Colour FromBytes(int r, int g, int b, int a = 255) {
        return {float(r) / 255, float(g) / 255, float(b) / 255, float(a) / 255};
    }
    // "#RRGGBB", "#RRGGBBAA", "#RGB", "#RGBA" or one of the usual names ("red"). None when it is none of
    // these.
    static std::optional<Colour> Parse(std::string_view text);

    // "#RRGGBBAA"
    std::string ToText() const;
    // Red in the lowest byte, as the graphics card reads it; each channel clamped and rounded.
    uint32_t ToBytes() const;

    constexpr Colour WithAlpha(float a) const { return {R, G, B, a}; }

    friend constexpr bool operator==(const Colour&, const Colour&) = default;
    friend constexpr Colour operator*(const Colour& a, const Colour& b) {
        return {a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A};
    }
    friend constexpr Colour operator*(const Colour& a, float f) {
        return {a.R * f, a.G * f, a.B * f, a.A * f};
    }
    friend constexpr Colour operator+(const Colour& a, const Colour& b) {
        return {a.R + b.R, a.G + b.G, a.B + b.B, a.A + b.A};
    }
};

inline constexpr Colour Colour::White{1, 1, 1, 1};
inline constexpr Colour Colour::Black{0, 0, 0, 1};
inline constexpr Colour Colour::Clear{0, 0, 0, 0};

// From a to b; t is not clamped.
constexpr Colour Mix(const Colour& a, const Colour& b, float t) {
    return a * (1 - t) + b * t;
}

}
