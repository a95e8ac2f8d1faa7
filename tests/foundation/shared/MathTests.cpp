/*
 * Checks the numeric helpers at the edges of their ranges: clamping, rounding, narrowing casts,
 * random draws and the walls of an area. Numbers that do not fit are treated in two ways, since
 * RoundToInt and ValueCastTo throw OverflowError while WholeNumber settles on the nearest int and
 * turns NaN into 0. Shuffle and GetRandom draw from the source behind Engine::Random, so a test
 * that replaces that source has to take its own away again.
 */
#include "foundation/shared/Math.h"

#include "engine/base/Errors.h"
#include "engine/math/Random.h"
#include "foundation/shared/WholeNumber.h"
#include "foundation/spare/Bounds.h"
#include "foundation/spare/ValueCastTo.h"

#include <gtest/gtest.h>

#include <cmath>
#include <limits>
#include <map>
#include <utility>
#include <vector>

namespace Common::Utility::Math {
namespace {

TEST(MathTest, ClampTestsTheMinimumFirst) {
    EXPECT_EQ(Clamp(5, 1, 3), 3);
    EXPECT_EQ(Clamp(0, 1, 3), 1);
    // With the bounds reversed the order of the tests shows: 2 is below the minimum 3 and gives 3,
    // while 4 passes that test and is cut to the maximum 1.
    EXPECT_EQ(Clamp(2, 3, 1), 3);
    EXPECT_EQ(Clamp(4, 3, 1), 1);
    // NaN fails every ordered comparison, yet the minimum must come out and not NaN itself.
    EXPECT_EQ(Clamp(std::nanf(""), 1.f, 3.f), 1);
}

TEST(MathTest, RoundsHalvesToEvenAndRefusesWhatIsNoInt) {
    const struct {
        float X;
        int Rounded;
    } cases[] = {{2.5f, 2}, {3.5f, 4}, {-2.5f, -2}, {2.6f, 3}, {-2147483648.f, -2147483648}};
    for (const auto& [x, rounded] : cases)
        EXPECT_EQ(RoundToInt(x), rounded) << x;
    // 2147483648 is one more than the largest int, while -2147483648 in the table above still
    // fits.
    for (const float x : {2147483648.f, -3e9f, std::nanf(""), std::numeric_limits<float>::infinity()})
        EXPECT_THROW(RoundToInt(x), Engine::OverflowError) << x;
}

TEST(MathTest, ShuffleReachesEveryOrderAboutEquallyOften) {
    std::map<std::vector<int>, int> seen;
    for (int i = 0; i < 6000; ++i) {
        std::vector<int> list{1, 2, 3};
        Shuffle(list);
        ++seen[list];
    }
    EXPECT_EQ(seen.size(), 6);
    // Three items have six orders, so 6000 shuffles give about 1000 each; the tolerance is several
    // standard deviations wide.
    for (const auto& [order, times] : seen)
        EXPECT_NEAR(times, 1000, 200);
    EXPECT_EQ(GetRandom(4, 4), 4);
}

TEST(MathTest, DrawsFromTheOneSourceOfChanceAndNeverTheMaximum) {
    const auto shuffled = [] {
        Engine::Random::Seed(7);
        std::vector<int> list{1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12};
        Shuffle(list);
        return list;
    };
    EXPECT_EQ(shuffled(), shuffled());

    // A quarter of the way from 2 to 6 is 2 + 0.25 * 4 = 3.
    Engine::Random::SetSource([] { return 0.25; });
    EXPECT_EQ(GetRandom(2, 6), 3);
    // A source that returns a full 1.0 would land on the maximum, which must stay excluded.
    Engine::Random::SetSource([] { return 1.0; });
    EXPECT_LT(GetRandom(0, 1), 1);
    Engine::Random::SetSource({});
}

TEST(BoundsTest, LieJustInsideTheWalls) {
    Bounds bounds;
    EXPECT_FALSE(bounds.Inner({0, 0}));
    bounds.SetPosition({-10, -5}, 1);
    bounds.SetPosition({10, 5}, 1);
    EXPECT_TRUE(bounds.Inner({0, 0}));
    EXPECT_FALSE(bounds.Inner({9, 0}));
    const auto expectClamped = [&](Logic::Vector2 from, Logic::Vector2 to) {
        EXPECT_NEAR(Logic::Vector2::Distance(bounds.GetClampPosition(from, 1), to), 0, 1e-5);
    };
    // The wall at 10 gives way by its own 1, the margin of 1 and a further 0.01, which leaves
    // 7.99.
    expectClamped({8.5f, 0}, {7.99f, 0});
    expectClamped({-20, -20}, {-7.99f, -2.99f});
    expectClamped({1, 2}, {1, 2});
}

TEST(ValueCastToTest, RefusesWhatDoesNotFit) {
    using Generic::ValueCastTo;
    EXPECT_EQ(ValueCastTo<uint8_t>::From(255), 255);
    EXPECT_EQ(ValueCastTo<int>::From(-2.9), -2);
    EXPECT_EQ(ValueCastTo<float>::From(3), 3.f);
    EXPECT_THROW(ValueCastTo<uint8_t>::From(256), Engine::OverflowError);
    EXPECT_THROW(ValueCastTo<uint32_t>::From(-1), Engine::OverflowError);
    EXPECT_THROW(ValueCastTo<int>::From(2147483648.0), Engine::OverflowError);
    EXPECT_THROW(ValueCastTo<int>::From(std::nan("")), Engine::OverflowError);
}

TEST(WholeNumberTest, DropsTheFractionAndNeverOverflows) {
    constexpr int least = std::numeric_limits<int>::min(), most = std::numeric_limits<int>::max();
    // 2147483520 is the last float below 2147483648, so the table steps straight from a number
    // that converts to one that saturates.
    const std::pair<float, int> cases[] = {
        {12.9f, 12},
        {-12.9f, -12},
        {0.5f, 0},
        {2147483520.0f, 2147483520},
        {2147483648.0f, most},
        {-3000000000.0f, least},
        {INFINITY, most},
        {-INFINITY, least},
        {NAN, 0},
    };
    for (const auto& [number, whole] : cases)
        EXPECT_EQ(WholeNumber(number), whole) << number;
    EXPECT_EQ(WholeNumber(int64_t{most} + 1), most);
}

}
}
