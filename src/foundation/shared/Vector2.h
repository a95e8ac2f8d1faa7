#pragma once

#include <glm/fwd.hpp>

#include <string>
#include <string_view>

namespace Common::Logic {

// The arena is flat, so the battle rules reckon in two dimensions and without the drawing's own types.
struct Vector2 {
    float X = 0;
    float Y = 0;

    static const Vector2 Zero;
    static const Vector2 Up;
    static const Vector2 Down;
    static const Vector2 Left;
    static const Vector2 Right;

    constexpr Vector2() = default;
    constexpr Vector2(float x, float y) : X(x), Y(y) {}
    // "(1.5,-2)", with or without the parentheses; FormatError when it is none.
    explicit Vector2(std::string_view text);

    void Set(float x, float y);
    float Length() const;
    float LengthSquared() const;
    // Gives the old length; a vector without length stays as it is.
    float Normalize();
    Vector2 Normalized() const;
    bool IsValid() const;

    // To and from what is drawn.
    glm::vec2 Convert() const;
    static glm::vec2 Convert(const Vector2& vector);
    static Vector2 Convert(const glm::vec2& vector);

    std::string ToString() const;
    bool Equals(const Vector2& other) const { return *this == other; }
    int GetHashCode() const;

    static float Dot(const Vector2& a, const Vector2& b);
    static float Distance(const Vector2& a, const Vector2& b);
    static float DistanceSquared(const Vector2& a, const Vector2& b);
    static float Cross(const Vector2& a, const Vector2& b);
    static Vector2 Cross(const Vector2& a, float s);
    static Vector2 Cross(float s, const Vector2& a);
    // `normal` has length 1.
    static Vector2 Reflect(const Vector2& vector, const Vector2& normal);
    // Counter-clockwise, in degrees.
    static Vector2 Rotate(const Vector2& vector, float angle);
    // In degrees, between two vectors of length 1.
    static float Angle(const Vector2& a, const Vector2& b);
    static Vector2 Lerp(const Vector2& start, const Vector2& end, float t);
    // offset.Y runs along `dir`, offset.X to the right of it.
    static Vector2 GetLocalOffset(const Vector2& dir, const Vector2& offset);

    constexpr Vector2 operator-() const { return {-X, -Y}; }
    constexpr Vector2& operator+=(const Vector2& other) { return *this = *this + other; }
    constexpr Vector2& operator-=(const Vector2& other) { return *this = *this - other; }
    constexpr Vector2& operator*=(float factor) { return *this = *this * factor; }

    friend constexpr Vector2 operator+(const Vector2& a, const Vector2& b) { return {a.X + b.X, a.Y + b.Y}; }
    friend constexpr Vector2 operator-(const Vector2& a, const Vector2& b) { return {a.X - b.X, a.Y - b.Y}; }
    friend constexpr Vector2 operator*(const Vector2& a, float factor) {
        return {a.X * factor, a.Y * factor};
    }
    friend constexpr Vector2 operator*(float factor, const Vector2& a) { return a * factor; }
    friend constexpr bool operator==(const Vector2& a, const Vector2& b) = default;
};

inline constexpr Vector2 Vector2::Zero{0, 0};
inline constexpr Vector2 Vector2::Up{0, 1};
inline constexpr Vector2 Vector2::Down{0, -1};
inline constexpr Vector2 Vector2::Left{-1, 0};
inline constexpr Vector2 Vector2::Right{1, 0};

}
