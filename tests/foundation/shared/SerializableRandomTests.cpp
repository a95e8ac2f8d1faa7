/*
 * Pins the number sequences of SerializableRandom, its saved form and the calls that use up no
 * draw. The state is a flat list of ints that GetState hands out and LoadState takes back, and
 * RandomProvider passes it on through reflection as the element "State". A draw moves the
 * position, so two generators agree only while they make the same calls in the same order.
 */
#include "foundation/shared/SerializableRandom.h"

#include "engine/reflect/Describe.h"

#include <gtest/gtest.h>

namespace Common::Utility {
namespace {

std::vector<int> Three(int seed) {
    SerializableRandom random(seed);
    return random.Many(3, [&] { return random.NextInteger(); });
}

TEST(SerializableRandomTest, SeedsGiveTheSequencesThatTheServersGet) {
    EXPECT_EQ(Three(0), (std::vector{1559595546, 1755192844, 1649316166}));
    EXPECT_EQ(Three(5), (std::vector{726643700, 610783965, 564707973}));
    // The sign of a seed is dropped; INT32_MIN has no positive counterpart and shares the sequence
    // of INT32_MAX.
    EXPECT_EQ(Three(-5), Three(5));
    EXPECT_EQ(Three(INT32_MIN), Three(INT32_MAX));
}

TEST(SerializableRandomTest, ASavedPositionContinuesTheSequence) {
    SerializableRandom random(7);
    random.NextInteger();
    const std::vector<int> saved = random.GetState();
    ASSERT_EQ(saved.size(), 59u);
    EXPECT_EQ(saved[3], 0);
    const auto draw = [&] { return random.NextRange(1, 1000); };
    const std::vector<int> expected = random.Many(100, draw);
    random.LoadState(saved);
    EXPECT_EQ(random.Many(100, draw), expected);
    // Reset returns to the start of seed 7, so one draw is needed to reach the saved position
    // again.
    random.Reset();
    random.NextInteger();
    EXPECT_EQ(random.Many(100, draw), expected);

    std::vector<int> tooShort(saved.begin(), saved.end() - 1), outside = saved;
    // This list has the right length, but its second entry is out of range and must be refused as
    // well.
    outside[1] = 56;
    for (const auto& broken : {tooShort, outside}) {
        try {
            random.LoadState(broken);
            // FAIL returns from the test and throws nothing, so the handler below cannot swallow
            // it.
            FAIL();
        } catch (const Engine::Error& error) {
            EXPECT_STREQ(error.what(), "TessaryRandom state was corrupted!");
        }
    }
}

TEST(SerializableRandomTest, ASureThingDrawsNothing) {
    SerializableRandom random(1);
    // The state is compared as a whole afterwards: certain outcomes, odds of 3 in 2 and a list of
    // one item must all leave it untouched.
    const std::vector<int> before = random.GetState();
    EXPECT_TRUE(random.NextProbability(100));
    EXPECT_FALSE(random.NextProbability(0));
    EXPECT_TRUE(random.NextProbability(1.f));
    EXPECT_FALSE(random.NextProbability(0.f));
    EXPECT_TRUE(random.NextOdds(3, 2));
    EXPECT_FALSE(random.NextOdds(0, 2));
    std::vector one{1};
    random.Shuffle(one);
    EXPECT_EQ(random.GetState(), before);

    // Odds of 0 in 0 are not taken as certain: the answer is false, but a draw is used.
    EXPECT_FALSE(random.NextOdds(0, 0));
    EXPECT_NE(random.GetState(), before);
    EXPECT_EQ(random.NextRange(1, 1), 1);
}

TEST(SerializableRandomTest, StaysWithinItsBounds) {
    SerializableRandom random(3);
    std::vector<int> sides(6);
    for (int i = 0; i < 6000; ++i)
        ++sides.at(size_t(random.NextRange(1, 6) - 1));
    for (const int times : sides)
        EXPECT_NEAR(times, 1000, 150);

    const std::string text = random.NextString("ab", 50);
    EXPECT_EQ(text.size(), 50u);
    EXPECT_EQ(text.find_first_not_of("ab"), std::string::npos);
    // Whole characters are picked, not bytes; this one takes three bytes in UTF-8.
    EXPECT_EQ(random.NextString("한", 2), "한한");
    const std::vector<int> none;
    EXPECT_THROW(random.Choose(none), Engine::IndexError);
    // Ranges beyond 32 bits wrap as on the servers.
    random.NextInteger(INT32_MIN, INT32_MAX);
}

TEST(SerializableRandomTest, AProviderIsWrittenAsItsState) {
    RandomProvider provider(5), read;
    provider.Random.NextInteger();
    const Engine::FieldDescription* state = Engine::TypeOf<RandomProvider>().FindElement("State");
    ASSERT_NE(state, nullptr);
    state->Type().FromText(state->In(&read), state->Type().ToText(state->In(&provider)));
    // The provider used up the first number of seed 5, so the reader goes on with the second one
    // listed above.
    EXPECT_EQ(read.Random.NextInteger(), 610783965);
}

}
}
