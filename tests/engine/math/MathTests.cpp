/*
 * Checks the number, vector, rotation and random helpers by small cases worked out by hand, with
 * the weight on the edges: NaN, vectors without length, opposite directions, factors beyond 1 and
 * the ends of ranges. Most need no set-up. The random tests either feed in a scripted list of
 * draws or fix a seed, and their fixture takes the scripted source away afterwards.
 */
#include "engine/math/Numbers.h"
#include "engine/math/Random.h"
#include "engine/math/Rotation.h"
#include "engine/math/Vectors.h"
#include "engine/scene/SceneObject.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <limits>
#include <set>

namespace Engine {
namespace {

// On failure the first argument is evaluated again for the message, so it should have no side
// effects.
#define EXPECT_NEAR_VECTOR(a, b)                                                                             \
    EXPECT_LT(glm::distance(a, b), 1e-5f) << (a).x << " " << (a).y << " " << (a).z

TEST(NumbersTest, NaNGoesThrough) {
    const float nan = std::numeric_limits<float>::quiet_NaN();
    // Comparisons with NaN are false, so the order of the comparisons decides whether a clamp
    // passes it on or turns it into a limit.
    EXPECT_TRUE(std::isnan(Clamp01(nan)));
    EXPECT_TRUE(std::isnan(Lerp(1.f, 2.f, nan)));
    EXPECT_TRUE(std::isnan(Normalise(glm::vec3(nan, 0, 0)).x));
}

TEST(NumbersTest, Rounding) {
    EXPECT_EQ(RoundToEven(2.5f), 2);
    EXPECT_EQ(RoundToEven(3.5f), 4);
    EXPECT_EQ(RoundAwayFromZero(2.5f), 3);
    EXPECT_EQ(RoundAwayFromZero(-2.5f), -3);
}

TEST(NumbersTest, NearMeansOnePartInAMillion) {
    EXPECT_TRUE(IsNear(0.1f + 0.2f, 0.3f));
    EXPECT_TRUE(IsNear(1e6f, 1e6f + 0.5f));
    // The difference is ten millionths. Half a unit in a million, above, is only half a millionth.
    EXPECT_FALSE(IsNear(1, 1.00001f));
    // Around zero a relative measure would let nothing pass, so a fixed limit of about 1e-5 holds
    // for vectors.
    EXPECT_TRUE(IsNear(glm::vec3(0), glm::vec3(0.9e-5f, 0, 0)));
    EXPECT_FALSE(IsNear(glm::vec3(0), glm::vec3(1.1e-5f, 0, 0)));
}

TEST(NumbersTest, NoiseIsSmoothAndStaysInItsBounds) {
    float least = 0, most = 0;
    for (float place = -50; place < 50; place += 0.01f) {
        const float value = Noise(place);
        // A step of 0.01 may change the value by less than 0.06, which rules out jumps between
        // neighbouring places.
        EXPECT_LT(std::abs(Noise(place + 0.01f) - value), 0.06f) << place;
        least = std::min(least, value);
        most = std::max(most, value);
    }
    EXPECT_GE(least, -1);
    EXPECT_LE(most, 1);
    // Without these two a noise that is constantly zero would pass.
    EXPECT_LT(least, -0.5f);
    EXPECT_GT(most, 0.5f);
}

TEST(VectorsTest, Angles) {
    EXPECT_FLOAT_EQ(AngleBetween(Forward, glm::vec3(-3, 0, 0)), 90);
    // A vector without length has no angle; the answer is 0 and not NaN.
    EXPECT_EQ(AngleBetween(Forward, glm::vec3(0)), 0);
    EXPECT_FLOAT_EQ(SignedAngleBetween(Forward, Right, Up), 90);
    EXPECT_FLOAT_EQ(SignedAngleBetween(Right, Forward, Up), -90);
    EXPECT_EQ(Normalise(glm::vec3(0)), glm::vec3(0));
}

TEST(VectorsTest, SlerpTurnsAndGrows) {
    // Halfway between lengths 1 and 3 the length is 2, at 45 degrees, so both parts are 2 *
    // sqrt(0.5), about 1.41.
    const float half = std::sqrt(0.5f) * 2;
    EXPECT_NEAR_VECTOR(Slerp(Forward, Right * 3.f, 0.5f), glm::vec3(half, 0, half));
    // A factor of 2 is held at 1 and stops at the target.
    EXPECT_NEAR_VECTOR(Slerp(Forward, Right * 3.f, 2), Right * 3.f);
    EXPECT_FLOAT_EQ(glm::length(Slerp(Forward, -Forward, 0.5f)), 1); // never through the middle
}

TEST(RotationTest, LooksAlongEveryDirection) {
    // Straight up, down and back are the hard ones: there the cross product with the usual
    // reference direction vanishes and gives no axis to turn about.
    for (const glm::vec3 direction : {Forward, -Forward, Right, Up, -Up, glm::vec3(1, -2, 0.5f)}) {
        EXPECT_NEAR_VECTOR(LookRotation(direction) * Forward, Normalise(direction));
        EXPECT_NEAR_VECTOR(ShortestArc(Forward, direction) * Forward, Normalise(direction));
    }
    EXPECT_NEAR_VECTOR(LookRotation({3, 0, 0}) * Up, Up);
    EXPECT_NEAR_VECTOR(ShortestArc(Forward, -Forward) * Up, Up); // turns about the vertical
    EXPECT_NEAR_VECTOR(ShortestArc(Up, -Up) * Up, -Up);
}

TEST(RotationTest, AnglesReadBackAsTheyWereSetAndNoneAsAFullTurn) {
    // Pitch stays clear of 90 degrees, where heading and roll can no longer be told apart. Heading
    // 0 has to read as 0 and not as 360.
    for (int pitch = 0; pitch < 80; pitch += 10) {
        for (int heading = 0; heading < 360; heading += 15) {
            const glm::vec3 set(pitch, heading, 0), read = ToEuler(FromEuler(set));
            ASSERT_LT(glm::distance(read, set), 0.01f) << pitch << " " << heading << ": " << read.z;
        }
    }
}

TEST(RotationTest, ADirectionWithoutLengthChangesNothing) {
    const Ref<SceneObject> object = SceneObject::Create("object");
    object->Transform.LookAlong(Right);
    object->Transform.LookAlong(glm::vec3(0));
    EXPECT_NEAR_VECTOR(object->Transform.Forward(), Right);
    object->Transform.Turn(Up, 90);
    // A quarter turn about Up leads from Forward to Right, and so from Right to backward.
    EXPECT_NEAR_VECTOR(object->Transform.Forward(), -Forward);
    SceneObject::Destroy(object);
}

TEST(RotationTest, NlerpGoesTheShortWayAndNoFurther) {
    // From 350 to 10 degrees the short way is 20 degrees through 0; plain averaging of the angles
    // would give 180.
    const glm::quat a = FromEuler({0, 350, 0}), b = FromEuler({0, 10, 0});
    EXPECT_NEAR_VECTOR(Nlerp(a, b, 0.5f) * Forward, Forward);
    EXPECT_NEAR_VECTOR(Nlerp(a, b, 7) * Forward, b * Forward);
}

class RandomTest : public testing::Test {
protected:
    void TearDown() override { Random::SetSource({}); }
    static void Draw(std::vector<double> draws) {
        // The list is read with at(), so a test that draws more than it wrote down gets an
        // exception.
        Random::SetSource([draws, next = size_t{0}]() mutable { return draws.at(next++); });
    }
};

TEST_F(RandomTest, EndsAreInOrOutAsPromised) {
    Draw({0, 1, 0, 1, 0.5, 1});
    EXPECT_EQ(Random::Int(3, 6), 3);
    // Even a draw of exactly 1 must not give the upper end of a whole-number range, while the
    // Float below may reach it. A range without width, 4 to 4, gives its start.
    EXPECT_EQ(Random::Int(3, 6), 5);
    EXPECT_EQ(Random::Float(-2, 2), -2);
    EXPECT_EQ(Random::Float(-2, 2), 2);
    EXPECT_EQ(Random::Int(0, 10), 5);
    EXPECT_EQ(Random::Int(4, 4), 4);
}

TEST_F(RandomTest, AShuffleKeepsEveryElementAndReachesEveryOrder) {
    Random::Seed(7);
    std::set<std::vector<int>> orders;
    // Three elements have six orders. In 200 fair shuffles one is missed with a chance of about
    // (5/6)^200, and the fixed seed makes the outcome repeatable.
    for (int i = 0; i < 200; ++i) {
        std::vector<int> list = {1, 2, 3};
        Random::Shuffle(list);
        EXPECT_THAT(list, testing::UnorderedElementsAre(1, 2, 3));
        orders.insert(list);
    }
    EXPECT_EQ(orders.size(), 6u);
}

TEST_F(RandomTest, TheSameSeedGivesTheSameNumbers) {
    const auto draw = [] {
        Random::Seed(42);
        return std::pair(Random::Int(0, 1'000'000), Random::InCircle());
    };
    EXPECT_EQ(draw(), draw());
    EXPECT_LE(glm::length(Random::InCircle()), 1);
}

}
}
