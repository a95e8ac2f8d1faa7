#include "engine/base/Clock.h"
#include "foundation/util/NumberFormatUtility.h"
#include "foundation/util/TimeUtility.h"

#include <gtest/gtest.h>

namespace Foundation {
namespace {

using Engine::DateTime;
using Engine::TimeSpan;

TEST(DateTimeHelperTest, EachSecondOfTheClockIsEnteredOnce) {
    Engine::Clock::Set(Engine::DateTime(2020, 1, 1, 8, 0, 0, 700));
    Engine::DateTime last = Engine::DateTime::Minimum;
    for (const auto& [passed, isNew] :
         {std::pair(0.0, true), {0.2, false}, {0.2, true}, {0.8, false}, {60, true}}) {
        Engine::Clock::Advance(passed);
        EXPECT_EQ(DateTimeHelper::EnterNewSecond(last), isNew) << passed;
    }
    Engine::Clock::UseReal();
}

TEST(NumberFormatUtilityTest, ShortensByThousands) {
    const struct {
        int64_t Value;
        const char* Text;
    } cases[] = {
        {0, "0"},
        {999, "999"},
        {1000, "1K"},
        {1234, "1.23K"},
        {1'500'000, "1.5M"},
        {-1500, "-1.5K"},
        {999'999, "1000K"},
        {1'000'000'000'000'000'000, "1★"},
        {INT64_MIN, "-9.22★"},
    };
    for (const auto& [value, text] : cases)
        EXPECT_EQ(NumberFormatUtility::ToStringWithDigit(value, "0.##"), text);
    EXPECT_EQ(NumberFormatUtility::ToStringWithSIPrefix(2'500'000, "0.##"), "2.5M");
    EXPECT_EQ(NumberFormatUtility::ToStringWithSIPrefix(1'000'000'000'000'000'000, "0.##"), "1E");
}

TEST(TimeUtilityTest, CountdownsLeaveOutWholeDays) {
    EXPECT_EQ(FastFormatter::Format_hh_mm_ss(TimeSpan()), "00:00:00");
    EXPECT_EQ(FastFormatter::Format_hh_mm_ss(TimeSpan::FromSeconds(3 * 3600 + 4 * 60 + 5)), "03:04:05");
    EXPECT_EQ(FastFormatter::Format_hh_mm_ss(TimeSpan::FromHours(26)), "02:00:00");
    EXPECT_EQ(FastFormatter::Format_hh_mm_ss(TimeSpan::FromSeconds(-5)), "00:00:00");
    EXPECT_EQ(DateTimeHelper::UnixTimeStampToDateTime(0), DateTimeHelper::Epoch);
    EXPECT_EQ(DateTimeHelper::UnixTimeStampToDateTime(86'400'000), DateTime(1970, 1, 2));
}

TEST(LocalResetDailyTest, TheDayBeginsAtThePlayersMidnight) {
    const struct {
        DateTime Last;
        int Timezone;
        DateTime Next;
    } cases[] = {
        {{2020, 1, 1, 20}, 9, {2020, 1, 2, 15}},
        {{2020, 1, 1, 15}, 9, {2020, 1, 1, 15}},
        {{2020, 1, 1, 2}, -5, {2020, 1, 1, 5}},
        {{2020, 1, 1, 6}, -5, {2020, 1, 2, 5}},
    };
    for (const auto& [last, timezone, next] : cases)
        EXPECT_EQ(LocalResetDaily::NextResetDaily(last, timezone), next) << next.ToIsoText();

    Engine::Clock::Set({2020, 1, 2, 15});
    EXPECT_FALSE(LocalResetDaily::IsResetDaily({2020, 1, 1, 20}, 9));
    Engine::Clock::Advance(0.001);
    EXPECT_TRUE(LocalResetDaily::IsResetDaily({2020, 1, 1, 20}, 9));
    Engine::Clock::UseReal();
}

}
}
