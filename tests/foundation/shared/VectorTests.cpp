/*
 * Checks the text form, the geometry and the equality of the vectors, and then how Transform moves
 * by them. Angles are in degrees and turn counter-clockwise. Results that pass through roots or
 * trigonometry are compared by distance, the others exactly.
 */
#include "engine/base/Errors.h"
#include "foundation/shared/Vector3.h"
#include "foundation/spare/Transform.h"

#include <gtest/gtest.h>

#include <cmath>

namespace Common::Logic {
namespace {

void ExpectNear(const Vector2& actual, const Vector2& expected) {
    EXPECT_NEAR(Vector2::Distance(actual, expected), 0, 1e-6) << actual.ToString();
}

TEST(VectorTest, ReadsAndWritesItsText) {
    EXPECT_EQ(Vector2("(1.5,-2)"), Vector2(1.5f, -2));
    EXPECT_EQ(Vector2("1.5,-2"), Vector2(1.5f, -2));
    // Vector2 ignores a third number, whereas Vector3 refuses a text with only two.
    EXPECT_EQ(Vector2("1,2,3"), Vector2(1, 2));
    EXPECT_EQ(Vector3("(1,2,3)"), Vector3(1, 2, 3));
    for (const char* text : {"(1,2", "1", "", "()", "(", "1,x", "1,"})
        EXPECT_THROW(Vector2{std::string_view(text)}, Engine::FormatError) << text;
    EXPECT_THROW(Vector3("1,2"), Engine::FormatError);
    EXPECT_EQ(Vector2(1, 2).ToString(), "(1,2)");
    EXPECT_EQ(Vector3(1, 2.5f, -3).ToString(), "(1,2.5,-3)");
}

TEST(VectorTest, NormalizesAllButNothing) {
    Vector2 none;
    // Normalize works in place and returns the former length; a zero vector stays as it is instead
    // of being divided by 0.
    EXPECT_EQ(none.Normalize(), 0);
    EXPECT_EQ(none, Vector2::Zero);
    Vector2 vector(3, 4);
    EXPECT_EQ(vector.Normalize(), 5);
    ExpectNear(vector, {0.6f, 0.8f});
}

TEST(VectorTest, TurnsCounterClockwiseInDegrees) {
    ExpectNear(Vector2::Rotate({1, 0}, 90), {0, 1});
    EXPECT_FLOAT_EQ(Vector2::Angle({1, 0}, {0, 1}), 90);
    ExpectNear(Vector2::Reflect({1, -1}, {0, 1}), {1, 1});
    EXPECT_EQ(Vector2::Cross({1, 0}, {0, 1}), 1);
    // The order of the arguments decides the sign: (1, 2) with 3 gives (3 * 2, -3 * 1), and 3 with
    // (1, 2) gives the opposite.
    EXPECT_EQ(Vector2::Cross({1, 2}, 3), Vector2(6, -3));
    EXPECT_EQ(Vector2::Cross(3, {1, 2}), Vector2(-6, 3));
}

TEST(VectorTest, LerpStaysBetweenItsEnds) {
    const Vector2 a(1, 1), b(3, 5);
    EXPECT_EQ(Vector2::Lerp(a, b, 0.5f), Vector2(2, 3));
    // The factor is held between 0 and 1, so 2 ends at b and -1 at a.
    EXPECT_EQ(Vector2::Lerp(a, b, 2), b);
    EXPECT_EQ(Vector2::Lerp(a, b, -1), a);
}

TEST(VectorTest, NaNIsUnequalToItselfAndZerosHashAlike) {
    const Vector2 broken(std::nanf(""), 0);
    EXPECT_FALSE(broken.IsValid());
    EXPECT_FALSE(broken == broken);
    EXPECT_TRUE(broken != broken);
    EXPECT_EQ(Vector2(0, -0.f), Vector2(-0.f, 0));
    // The two zeros differ in their bits but compare equal, so their hashes must agree or lookups
    // in hashed containers would miss.
    EXPECT_EQ(Vector2(0, -0.f).GetHashCode(), Vector2(-0.f, 0).GetHashCode());
}

TEST(TransformTest, MovesAlongItsDirectionOrTheWorlds) {
    EXPECT_EQ(Vector2::GetLocalOffset({1, 0}, {1, 0}), Vector2(0, -1));
    EXPECT_EQ(Vector2::GetLocalOffset({0, 1}, {0, 2}), Vector2(0, 2));

    Transform transform;
    transform.Direction = {1, 0};
    transform.Translate(2);
    EXPECT_EQ(transform.Position, Vector2(2, 0));
    // Locally y runs along the direction and x to its right: facing (1, 0), the offset (1, 3)
    // becomes (3, -1), which leads from (2, 0) to (5, -1).
    transform.Translate({1, 3}, Space::Local);
    EXPECT_EQ(transform.Position, Vector2(5, -1));
    transform.Translate({1, 3}, Space::World);
    EXPECT_EQ(transform.Position, Vector2(6, 2));
    // A value that is no member of Space moves nothing.
    transform.Translate({1, 3}, static_cast<Space>(2));
    EXPECT_EQ(transform.Position, Vector2(6, 2));
}

}
}
