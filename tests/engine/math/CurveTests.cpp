/*
 * Checks curves written as text: their values at and between keys, their way back into text, and
 * the texts that are refused.
 */
#include "engine/base/Errors.h"
#include "engine/math/Curve.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

TEST(CurveTest, RunsThroughItsKeysAndHoldsItsEnds) {
    struct {
        const char* Text;
        float Time, Value;
    } cases[] = {
        {"0 1, 2 3", -5, 1},
        {"0 1, 2 3", 9, 3},
        {"0 1, 2 3", 0.5f, 1.3125f}, // 1 + 2 (3 t^2 - 2 t^3) at a quarter
        {"0 0 straight, 2 3 straight", 0.5f, 0.75f},
        {"0 0 1, 1 0 -1", 0.5f, 0.25f}, // a throw: t (1 - t)
        {"0 0 step, 1 5 step, 2 7", 0.99f, 0},
        {"0 0 step, 1 5 step, 2 7", 1, 5},
        {"1 4", 0, 4},
        {"", 1, 0},
    };
    // Before the first key and after the last the end values hold. A step keeps its value right up
    // to the next key: 0 at 0.99, but 5 at 1.
    for (const auto& [text, time, value] : cases)
        EXPECT_FLOAT_EQ(Curve::Parse(text)(time), value) << text << " at " << time;
}

TEST(CurveTest, ItsTextReadsBackAsTheSameCurve) {
    // Mixes straight, stepped and sloped keys, so that ToText must keep each kind.
    const Curve curve = Curve::Parse("0 0 straight, 0.25 1 2 step, 0.5 -1 3, 1 0");
    EXPECT_EQ(Curve::Parse(curve.ToText()).Keys(), curve.Keys()) << curve.ToText();
    EXPECT_EQ(curve.KeyCount(), 4);
    EXPECT_EQ(curve.LastTime(), 1);
}

TEST(CurveTest, RefusesWhatIsNone) {
    // Among the refused are keys that run back in time and an empty place between commas.
    for (const char* text : {"1", "0 x", "0 0 bent", "1 0, 0 0", "0 0 1 2 3", "0 0,, 1 1"})
        EXPECT_THROW(Curve::Parse(text), FormatError) << text;
}

}
}
