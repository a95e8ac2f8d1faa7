/*
 * A plain value of three floats that can be built and combined at compile time, apart from what
 * needs text, a square root or glm. The binary operators do the arithmetic, and the compound ones
 * assign their results. Equality, Equals and GetHashCode belong together: a change to what counts
 * as equal must reach the hash too.
 */
#pragma once

#include <glm/fwd.hpp>

#include <string>
#include <string_view>

namespace Common::Logic {

// Like Vector2, for the few places where height matters.
struct Vector3 {
    float X = 0;
    float Y = 0;
    float Z = 0;

    // Only declared here, since the struct is still incomplete inside its own body; the values
    // follow below it.
    static const Vector3 Zero;
    static const Vector3 Up;
    static const Vector3 Down;
    static const Vector3 Left;
    static const Vector3 Right;
    static const Vector3 Forward;
    static const Vector3 Back;

    constexpr Vector3() = default;
    constexpr Vector3(float x, float y, float z) : X(x), Y(y), Z(z) {}
    // "(1.5,-2,0)", with or without the parentheses; FormatError when it is none.
    explicit Vector3(std::string_view text);

    void Set(float x, float y, float z);
    float Length() const;
    float LengthSquared() const;
    // Gives the old length; a vector without length stays as it is.
    float Normalize();
    bool IsValid() const;

    // To and from what is drawn.
    glm::vec3 Convert() const;
    static glm::vec3 Convert(const Vector3& vector);
    static Vector3 Convert(const glm::vec3& vector);

    std::string ToString() const;
    bool Equals(const Vector3& other) const { return *this == other; }
    int GetHashCode() const;

    static float Dot(const Vector3& a, const Vector3& b);
    static float Distance(const Vector3& a, const Vector3& b);
    static float DistanceSquared(const Vector3& a, const Vector3& b);

    constexpr Vector3 operator-() const { return {-X, -Y, -Z}; }
    // The whole sum is built before it is assigned, so adding a vector to itself works.
    constexpr Vector3& operator+=(const Vector3& other) { return *this = *this + other; }
    constexpr Vector3& operator-=(const Vector3& other) { return *this = *this - other; }
    constexpr Vector3& operator*=(float factor) { return *this = *this * factor; }

    friend constexpr Vector3 operator+(const Vector3& a, const Vector3& b) {
        return {a.X + b.X, a.Y + b.Y, a.Z + b.Z};
    }
    friend constexpr Vector3 operator-(const Vector3& a, const Vector3& b) {
        return {a.X - b.X, a.Y - b.Y, a.Z - b.Z};
    }
    friend constexpr Vector3 operator*(const Vector3& a, float factor) {
        return {a.X * factor, a.Y * factor, a.Z * factor};
    }
    friend constexpr Vector3 operator*(float factor, const Vector3& a) { return a * factor; }
    // Compares the components exactly, without tolerance: 0 equals -0, and a vector holding NaN
    // does not even equal itself.
    friend constexpr bool operator==(const Vector3& a, const Vector3& b) = default;
};

// Being inline, these may be defined in a header that many sources include, and being constexpr
// they are ready before any code runs.
inline constexpr Vector3 Vector3::Zero{0, 0, 0};
inline constexpr Vector3 Vector3::Up{0, 1, 0};
inline constexpr Vector3 Vector3::Down{0, -1, 0};
inline constexpr Vector3 Vector3::Left{-1, 0, 0};
inline constexpr Vector3 Vector3::Right{1, 0, 0};
inline constexpr Vector3 Vector3::Forward{0, 0, 1};
inline constexpr Vector3 Vector3::Back{0, 0, -1};

}
