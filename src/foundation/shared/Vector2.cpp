/*
 * Two-dimensional vector arithmetic on floats. Lengths and distances come down to Dot, and
 * Normalized works on a copy through Normalize. Angles enter and leave in degrees, while the
 * standard functions take radians.
 */
#include "foundation/shared/Vector2.h"

#include "engine/reflect/Describe.h"
#include "foundation/shared/Math.h"
#include "foundation/shared/VectorText.h"

#include <fmt/format.h>
#include <glm/vec2.hpp>

#include <cmath>

DESCRIBE_RECORD(Common::Logic::Vector2, (), (X, Y))

namespace Common::Logic {

Vector2::Vector2(std::string_view text) {
    ReadVector(text, {&X, &Y});
}

void Vector2::Set(float x, float y) {
    X = x;
    Y = y;
}

float Vector2::Length() const {
    return std::sqrt(LengthSquared());
}

float Vector2::LengthSquared() const {
    return Dot(*this, *this);
}

float Vector2::Normalize() {
    const float length = Length();
    // Keeps a zero vector from being divided by 0; the caller can tell by the 0 returned.
    if (length > 0)
        Set(X / length, Y / length);
    return length;
}

Vector2 Vector2::Normalized() const {
    Vector2 copy = *this;
    copy.Normalize();
    return copy;
}

bool Vector2::IsValid() const {
    return Utility::Math::IsValid(X) && Utility::Math::IsValid(Y);
}

glm::vec2 Vector2::Convert() const {
    return {X, Y};
}

glm::vec2 Vector2::Convert(const Vector2& vector) {
    return vector.Convert();
}

Vector2 Vector2::Convert(const glm::vec2& vector) {
    return {vector.x, vector.y};
}

std::string Vector2::ToString() const {
    return fmt::format("({},{})", X, Y);
}

int Vector2::GetHashCode() const {
    return HashVector({X, Y});
}

float Vector2::Dot(const Vector2& a, const Vector2& b) {
    return a.X * b.X + a.Y * b.Y;
}

float Vector2::Distance(const Vector2& a, const Vector2& b) {
    return (a - b).Length();
}

float Vector2::DistanceSquared(const Vector2& a, const Vector2& b) {
    return (a - b).LengthSquared();
}

float Vector2::Cross(const Vector2& a, const Vector2& b) {
    return a.X * b.Y - a.Y * b.X;
}

Vector2 Vector2::Cross(const Vector2& a, float s) {
    // With s = 1 this is a quarter turn clockwise: (1,0) becomes (0,-1). The overload with s first
    // turns the other way.
    return {a.Y * s, -a.X * s};
}

Vector2 Vector2::Cross(float s, const Vector2& a) {
    return {-a.Y * s, a.X * s};
}

Vector2 Vector2::Reflect(const Vector2& vector, const Vector2& normal) {
    // (1,-1) on the normal (0,1): the dot product is -1, so 2 is added to Y and (1,1) comes out.
    return vector - normal * (2 * Dot(vector, normal));
}

Vector2 Vector2::Rotate(const Vector2& vector, float angle) {
    const double radians = angle * 0.017453292f;
    const auto c = static_cast<float>(std::cos(radians));
    const auto s = static_cast<float>(std::sin(radians));
    return {vector.X * c - vector.Y * s, vector.Y * c + vector.X * s};
}

float Vector2::Angle(const Vector2& a, const Vector2& b) {
    return std::acos(Dot(a, b)) * 57.29578f;
}

Vector2 Vector2::Lerp(const Vector2& start, const Vector2& end, float t) {
    // `t` is held between 0 and 1, so the result doesn't run past either end.
    return start + (end - start) * Utility::Math::Clamp(t, 0.f, 1.f);
}

Vector2 Vector2::GetLocalOffset(const Vector2& dir, const Vector2& offset) {
    // For dir (1,0) and offset (2,3): 3 forward and 2 to the right, which is (3,-2). A `dir` of
    // another length scales the result.
    return {dir.X * offset.Y + dir.Y * offset.X, dir.Y * offset.Y - dir.X * offset.X};
}

}
