/*
 * These tests cover quest compositions chosen by a type name in the JSON, optional ranges, the
 * calendar of quest events and the keys of progress counters. The event test builds its record in
 * code and moves the engine's clock, because the display dates depend on the current day. That
 * clock is shared state and is handed back to real time at the end.
 */
#include "engine/base/Clock.h"
#include "foundation/shared/JsonText.h"
#include "staticdata/records/lobby/ProgressKey.h"
#include "staticdata/records/lobby/QuestEventInfo.h"
#include "staticdata/records/lobby/QuestInfo.h"

#include <gtest/gtest.h>

namespace Common::StaticData::Quest {
namespace {

using Engine::DateTime;

TEST(QuestInfoTest, TheFileNamesTheKindOfComposition) {
    // The helper wraps the given members in a quest and returns the composition as its base type,
    // so the tests must cast to see which kind was made.
    const auto read = [](const std::string& members) {
        return Utility::FromJson<QuestInfo>(R"({"CompositionInfo": {)" + members + "}}").CompositionInfo;
    };
    const auto goal = std::dynamic_pointer_cast<AchieveProgressComposition>(read(
        R"("ProgressValue": 5000000000, "CardBundles": [{"Id": 908, "Count": 2}], "@type": "AchieveProgressComposition")"));
    ASSERT_NE(goal, nullptr);
    // Five billion does not fit in 32 bits, so the value needs a 64-bit field.
    EXPECT_EQ(goal->ProgressValue, 5'000'000'000);
    EXPECT_EQ(goal->CardBundles.at(0).Count, 2);
    EXPECT_NE(std::dynamic_pointer_cast<GainCoinComposition>(read(R"("@type": "GainCoinComposition")")),
              nullptr);
    // An unknown type name and a missing one both give null instead of an error.
    EXPECT_EQ(read(R"("@type": "Unheard")"), nullptr);
    EXPECT_EQ(read(R"("Gold": 1)"), nullptr);
}

TEST(QuestInfoTest, ARangeThatTheFileLacksIsNoneAndOneOfZerosIsThere) {
    // A null range means no range was given, which callers must tell apart from a range of 0 to 0.
    const auto finds = Utility::FromJson<GainMoneyComposition>(R"({"JewelRange": {"Min": 0, "Max": 0}})");
    EXPECT_EQ(finds.GoldRange, nullptr);
    EXPECT_NE(finds.JewelRange, nullptr);
}

TEST(QuestEventInfoTest, ARepeatingEventShowsTheRepetitionOfToday) {
    const auto march = [](int day, int hour = 0) { return DateTime(2024, 3, day, hour); };
    QuestEventInfo event;
    event.RepeatDay = 7;
    event.WorkingStartTime = event.DisplayStartTime = march(2, 9);
    event.WorkingEndTime = event.DisplayEndTime = march(23, 9);

    struct Case {
        int Today, Start, End;
    };
    // Seven-day rounds from the 2nd to the 23rd give 2-9, 9-16 and 16-23. Days before the first
    // round show the first, and days from the 23rd on show the last. On the 9th at 5:00 the new
    // round already shows, although the event starts at 9:00, so whole days count.
    for (const Case& c :
         {Case{1, 2, 9}, {2, 2, 9}, {8, 2, 9}, {9, 9, 16}, {11, 9, 16}, {23, 16, 23}, {30, 16, 23}}) {
        Engine::Clock::Set(march(c.Today, 5));
        EXPECT_EQ(event.DisplayStart(), march(c.Start)) << c.Today;
        EXPECT_EQ(event.DisplayEnd(), march(c.End)) << c.Today;
    }
    // The 11th lies in the round that began on the 9th, so a last receipt on the 8th allows
    // another and one on the 9th does not.
    Engine::Clock::Set(march(11));
    EXPECT_TRUE(event.IsCanReceive(march(8, 23)));
    EXPECT_FALSE(event.IsCanReceive(march(9)));
    EXPECT_TRUE(event.IsCanWorking(march(2, 1)));
    EXPECT_FALSE(event.IsCanWorking(march(23, 1)));

    // Without repetition the hours count: 1:00 on the 2nd is before the start at 9:00, and the end
    // moment itself still displays.
    event.RepeatDay = 0;
    EXPECT_FALSE(event.IsCanWorking(march(2, 1)));
    EXPECT_FALSE(event.IsCanDisplay(march(2, 1)));
    EXPECT_TRUE(event.IsCanDisplay(march(23, 9)));
    Engine::Clock::UseReal();
}

TEST(ProgressKeyTest, NamesCountersAsTheServiceDoes) {
    using namespace Constants::ProgressKey;
    EXPECT_EQ(GetEventProgressKey(ProgressType(4), 12), "Event_12_WinPVP");
    EXPECT_EQ(GetEventProgressKey(ProgressType(20), 1), "Event_1_AchieveBestElo");
    EXPECT_EQ(OpenCube_Grade(3), "OpenCube_3");
}

}
}
