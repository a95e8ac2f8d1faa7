/*
 * Loads visual and audio lists in which Hit occurs in both and Step only in the audio one, then
 * checks what headers with those keys resolve to.
 */
#include "staticdata/tables/VAHeader.h"

#include "tests/support/CaughtLog.h"
#include "tests/support/GameData.h"

#include <gtest/gtest.h>

namespace Common::StaticInfo {
namespace {

using namespace StaticData;

TEST(VAHeaderTest, LooksItsPathsUpAtEachUse) {
    LoadGameData({{"VisualEffectInfoList.xml", "<A><P>Visual.xml</P></A>"},
                  {"Visual.xml", "<A><E Id='Hit' Path='fx:Spark'/></A>"},
                  {"AudioEffectInfoList.xml", "<A><P>Audio.xml</P></A>"},
                  {"Audio.xml", "<A><E Id='Hit' Path='fx:Bang'/><E Id='Step' Path='fx:Tap'/></A>"}});

    const CaughtLog log;
    const VAHeader step("Step"), none;
    EXPECT_EQ(VAHeader("Hit").GetValue().Visual, "fx:Spark");
    EXPECT_EQ(step.GetValue().Visual, "");
    EXPECT_EQ(step.GetValue().Audio, "fx:Tap");
    EXPECT_FALSE(step.GetValue().IsEmpty());
    // Equal addresses show that repeated calls give the same object, not a fresh one.
    EXPECT_EQ(&step.GetValue(), &step.GetValue());
    EXPECT_TRUE(none.GetValue().IsEmpty());
    EXPECT_EQ(log.Text(), "");

    VAHeader copy = step;
    // The copy has already been resolved for Step, so changing its Key has to lead to a new
    // lookup.
    copy.Key = "Hit";
    EXPECT_EQ(copy.GetValue().Audio, "fx:Bang");
    EXPECT_EQ(step.GetValue().Audio, "fx:Tap");
}

}
}
