/*
 * Three floats with the arithmetic of a vector, readable from text and convertible to and from
 * glm. Lengths and distances all come down to Dot, while text reading and hashing go through the
 * helpers in VectorText.
 */
#include "foundation/shared/Vector3.h"

#include "engine/reflect/Describe.h"
#include "foundation/shared/Math.h"
#include "foundation/shared/VectorText.h"

#include <fmt/format.h>
#include <glm/vec3.hpp>

#include <cmath>

DESCRIBE_RECORD(Common::Logic::Vector3, (), (X, Y, Z))

namespace Common::Logic {

Vector3::Vector3(std::string_view text) {
    // The pointers fix the order x, y, z; numbers after the third are ignored.
    ReadVector(text, {&X, &Y, &Z});
}

void Vector3::Set(float x, float y, float z) {
    X = x;
    Y = y;
    Z = z;
}

float Vector3::Length() const {
    return std::sqrt(LengthSquared());
}

float Vector3::LengthSquared() const {
    return Dot(*this, *this);
}

float Vector3::Normalize() {
    const float length = Length();
    // A zero vector would divide by zero here; NaN fails the test as well, so both keep their
    // components. (3,4,0) becomes (0.6,0.8,0) and 5 is returned.
    if (length > 0)
        Set(X / length, Y / length, Z / length);
    return length;
}

bool Vector3::IsValid() const {
    return Utility::Math::IsValid(X) && Utility::Math::IsValid(Y) && Utility::Math::IsValid(Z);
}

glm::vec3 Vector3::Convert() const {
    return {X, Y, Z};
}

glm::vec3 Vector3::Convert(const Vector3& vector) {
    return vector.Convert();
}

Vector3 Vector3::Convert(const glm::vec3& vector) {
    return {vector.x, vector.y, vector.z};
}

std::string Vector3::ToString() const {
    return fmt::format("({},{},{})", X, Y, Z);
}

int Vector3::GetHashCode() const {
    return HashVector({X, Y, Z});
}

float Vector3::Dot(const Vector3& a, const Vector3& b) {
    return a.X * b.X + a.Y * b.Y + a.Z * b.Z;
}

float Vector3::Distance(const Vector3& a, const Vector3& b) {
    return (a - b).Length();
}

float Vector3::DistanceSquared(const Vector3& a, const Vector3& b) {
    return (a - b).LengthSquared();
}

}
