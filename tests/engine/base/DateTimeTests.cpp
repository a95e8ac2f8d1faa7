/*
 * Checks dates, time spans and the clock. DateTime and TimeSpan count ticks of 100 nanoseconds,
 * and the tests go to the ends of their range, where sums stop instead of overflowing. The clock
 * tests set a time by hand, move it and compare the date with the steady time, which must not
 * follow changes of the date. Clock and time zone are shared by the whole process, so their
 * fixture puts both back after each test.
 */
#include "engine/base/Clock.h"
#include "engine/base/DateTime.h"
#include "engine/base/Errors.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <ctime>

namespace Engine {
namespace {

TEST(DateTimeTest, TicksCountFromTheFirstOfJanuaryOfYearOne) {
    EXPECT_EQ(DateTime(1, 1, 1).Ticks(), 0);
    EXPECT_EQ(DateTime(1970, 1, 1), DateTime::UnixEpoch);
    // A millisecond has 10,000 ticks, so 9,999 more lead to the very last one.
    EXPECT_EQ(DateTime(9999, 12, 31, 23, 59, 59, 999) + TimeSpan(9999), DateTime::Maximum);
    EXPECT_EQ(DateTime(2020, 2, 29, 1, 2, 3, 4).Ticks(), 637'185'349'230'040'000);
    EXPECT_THROW(DateTime(2019, 2, 29), ArgumentError);
    // 257 would become 1 if it were cut to a byte before the check, and so pass as January.
    EXPECT_THROW(DateTime(2020, 257, 1), ArgumentError);
    EXPECT_THROW(DateTime(2020, 1, 257), ArgumentError);
    EXPECT_THROW(DateTime(2020, 1, 1, 24), ArgumentError);
    EXPECT_THROW(DateTime::FromTicks(-1), ArgumentError);

    EXPECT_EQ(DateTime::FromUnixMilliseconds(86'400'000), DateTime(1970, 1, 2));
    // Times before 1970 must round down: -1 belongs to the last millisecond of 1969.
    EXPECT_EQ(DateTime::FromUnixMilliseconds(-1), DateTime(1969, 12, 31, 23, 59, 59, 999));
    EXPECT_EQ(DateTime(1969, 12, 31, 23, 59, 59, 999).UnixMilliseconds(), -1);
    // Turning this into ticks would overflow, so it has to stop at the end.
    EXPECT_EQ(DateTime::FromUnixMilliseconds(INT64_MAX), DateTime::Maximum);
}

TEST(DateTimeTest, PartsAndWeeks) {
    // Week 1 begins on 1 January, whatever the weekday, and each Sunday begins a new one. In 2020
    // the 4th is a Saturday, still in week 1, and the 5th is in week 2.
    struct {
        DateTime Date;
        DayOfWeek Weekday;
        int DayOfYear, WeekOfYear;
    } const cases[] = {
        {DateTime(2017, 1, 1), DayOfWeek::Sunday, 1, 1},
        {DateTime(2017, 1, 8), DayOfWeek::Sunday, 8, 2},
        {DateTime(2020, 1, 4), DayOfWeek::Saturday, 4, 1},
        {DateTime(2020, 1, 5), DayOfWeek::Sunday, 5, 2},
        {DateTime(2020, 12, 31), DayOfWeek::Thursday, 366, 53},
        {DateTime(1, 1, 1), DayOfWeek::Monday, 1, 1},
    };
    for (const auto& [date, weekday, dayOfYear, weekOfYear] : cases) {
        SCOPED_TRACE(date.ToIsoText());
        EXPECT_EQ(date.DayOfWeek(), weekday);
        EXPECT_EQ(date.DayOfYear(), dayOfYear);
        EXPECT_EQ(date.WeekOfYear(), weekOfYear);
    }
    const DateTime moment(1965, 7, 9, 23, 59, 58, 70);
    EXPECT_EQ(moment.Date(), DateTime(1965, 7, 9));
    // Padded to three digits: 70 milliseconds are .070, not .70.
    EXPECT_EQ(moment.Format("yyyy-MM-dd HH:mm:ss.fff"), "1965-07-09 23:59:58.070");
    EXPECT_EQ(moment.Format("yyyy'/'MM'/'dd"), "1965/07/09");
    // A single h counts to twelve, so 23 becomes 11. The backslash keeps the a as a letter.
    EXPECT_EQ(moment.Format("d.M.yy \\at h:mm"), "9.7.65 at 11:59");
}

TEST(DateTimeTest, ReadsIsoTexts) {
    const DateTime noon(2020, 1, 31, 12);
    // Offsets are taken off to reach UTC: 21:00 at +09:00 and 06:30 at -05:30 are both 12:00.
    // Digits past the seventh are cut, not rounded. The last one would fall before year 1 and
    // stops at the minimum.
    const std::pair<const char*, DateTime> good[] = {
        {"2020-01-31", DateTime(2020, 1, 31)},
        {"2020-01-31T12:00:00", noon},
        {"2020-01-31 12:00", noon},
        {"2020-01-31T12:00:00Z", noon},
        {"2020-01-31T21:00:00+09:00", noon},
        {"2020-01-31T06:30:00-0530", noon},
        {"2020-01-31T12:00:00.1234567899Z", noon + TimeSpan(1'234'567)},
        {"0001-01-01T00:00:00+09:00", DateTime::Minimum},
    };
    for (const auto& [text, date] : good)
        EXPECT_EQ(DateTime::TryParse(text), date) << text;
    // Each is nearly right: a part missing, a day that does not exist, an empty fraction, an
    // impossible offset or something left over at the end.
    for (const char* text : {"", "2020", "2020-1-31", "2020-02-30", "2020-01-31T", "2020-01-31T24:00:00Z",
                             "2020-01-31T12:00:00.Z", "2020-01-31T12:00:00Zulu", "2020-01-31T12:00:00+",
                             "never", "2020-01-31T12:00:00+99:00", "2020-01-31T12:00:00x"})
        EXPECT_EQ(DateTime::TryParse(text), std::nullopt) << text;
    EXPECT_THROW(DateTime::Parse("yesterday"), FormatError);

    for (const DateTime date : {DateTime::Minimum, DateTime::Maximum, noon, noon + TimeSpan(1'200'000)})
        EXPECT_EQ(DateTime::Parse(date.ToIsoText()), date);
    // 1,200,000 ticks are 0.12 seconds, and zeros at the end are left out.
    EXPECT_EQ((noon + TimeSpan(1'200'000)).ToIsoText(), "2020-01-31T12:00:00.12Z");
}

TEST(DateTimeTest, SumsStopAtTheEnds) {
    EXPECT_EQ(DateTime::Minimum - TimeSpan::FromHours(9), DateTime::Minimum);
    EXPECT_EQ(DateTime::Maximum + TimeSpan::FromDays(1e300), DateTime::Maximum);
    // The smallest 64-bit number has no positive counterpart, so the difference cannot be had by
    // negating the span and adding it.
    EXPECT_EQ(DateTime::Maximum - TimeSpan(INT64_MIN), DateTime::Maximum);
    EXPECT_THROW(TimeSpan::FromSeconds(std::numeric_limits<double>::quiet_NaN()), ArgumentError);
}

TEST(TimeSpanTest, PartsLeaveOutWholeDays) {
    // Comes to 1 day, 2 hours, 1 minute and 5.5 seconds.
    const TimeSpan span = TimeSpan::FromDays(1) + TimeSpan::FromHours(2) + TimeSpan::FromSeconds(65.5);
    EXPECT_EQ(span.Format("hh\\:mm\\:ss"), "02:01:05");
    EXPECT_EQ(span.Format("d' day 'h\\:mm.f"), "1 day 2:01.5");
    EXPECT_EQ((-span).Hours(), -2);
    // Format drops the sign, whereas Hours keeps it.
    EXPECT_EQ((-span).Format("hh\\:mm"), "02:01");
    EXPECT_DOUBLE_EQ(span.TotalHours(), 26 + 65.5 / 3600);
}

class ClockTest : public testing::Test {
protected:
    void TearDown() override {
        Clock::UseReal();
        UseTimeZone("UTC");
    }
    // Changes just the environment, so the clock has to notice a new zone by itself, even between
    // two calls in one test.
    static void UseTimeZone(const char* zone) { setenv("TZ", zone, 1); }
};

TEST_F(ClockTest, TestsHoldAndMoveAllClocksTogether) {
    const int64_t before = Clock::SteadyMilliseconds();
    Clock::Set(DateTime(2020, 1, 1));
    const int64_t milliseconds = Clock::SteadyMilliseconds();
    const double seconds = Clock::SteadySeconds();
    // Holding the clock in 2020 may not make the steady time run backwards.
    EXPECT_GE(milliseconds, before);
    Clock::Advance(1.5);
    EXPECT_EQ(Clock::UtcNow(), DateTime(2020, 1, 1, 0, 0, 1, 500));
    EXPECT_EQ(Clock::SteadyMilliseconds(), milliseconds + 1500);
    EXPECT_NEAR(Clock::SteadySeconds(), seconds + 1.5, 1e-6);
    Clock::Set(DateTime(1999, 1, 1)); // the player sets the date back
    EXPECT_EQ(Clock::SteadyMilliseconds(), milliseconds + 1500);

    Clock::SetLocalOffset(TimeSpan::FromHours(5.5));
    EXPECT_EQ(Clock::LocalNow(), DateTime(1999, 1, 1, 5, 30));
    Clock::UseReal();
    // Later than any date set above, so it can only be the real time.
    EXPECT_GT(Clock::UtcNow(), DateTime(2024, 1, 1));
}

TEST_F(ClockTest, WhoKnowsTheTimeBetterCorrectsTheDateAlone) {
    Clock::Set(DateTime(2020, 1, 1));
    const int64_t steady = Clock::SteadyMilliseconds();
    // Moves UtcNow alone. The device's date and the steady time go on as if nothing had happened.
    Clock::Correct(DateTime(2030, 1, 1));
    Clock::Advance(1);
    EXPECT_EQ(Clock::UtcNow(), DateTime(2030, 1, 1, 0, 0, 1));
    EXPECT_EQ(Clock::DeviceNow(), DateTime(2020, 1, 1, 0, 0, 1));
    EXPECT_EQ(Clock::SteadyMilliseconds(), steady + 1000);

    Clock::Shift(TimeSpan::FromHours(1));
    EXPECT_EQ(Clock::UtcNow(), DateTime(2030, 1, 1, 1, 0, 1));
    // Unlike Correct, Shift moves the steady time too: 1,000 from Advance and 3,600,000 for the
    // hour.
    EXPECT_EQ(Clock::SteadyMilliseconds(), steady + 3'601'000);
    Clock::Set(DateTime(2021, 1, 1));
    // Setting the date also drops the correction, or ten years would be added here.
    EXPECT_EQ(Clock::UtcNow(), DateTime(2021, 1, 1));
}

TEST_F(ClockTest, LocalTimeIsThatOfWhereTheTravellerIsNow) {
    // In a TZ text the sign counts westward, so CET-1 is one hour ahead of UTC.
    for (const auto& [zone, hours] : {std::pair("CET-1", 1), {"KST-9", 9}, {"PST8", -8}}) {
        UseTimeZone(zone);
        EXPECT_EQ(Clock::LocalOffset(), TimeSpan::FromHours(hours)) << zone;
    }
}

TEST_F(ClockTest, LocalTimeFollowsSummerTime) {
    // Summer time runs from the last Sunday in March to the last Sunday in October, in 2021 the
    // 28th and the 31st. At 01:00 UTC in March, local time jumps from 2 to 3. The October row
    // starts at 3:00 local, just after the hour that occurs twice and could not be turned back
    // into one UTC time.
    UseTimeZone("CET-1CEST,M3.5.0,M10.5.0/3");
    const std::pair<DateTime, DateTime> utcAndLocal[] = {
        {DateTime(2021, 1, 1, 12), DateTime(2021, 1, 1, 13)},
        {DateTime(2021, 7, 1, 12), DateTime(2021, 7, 1, 14)},
        {DateTime(2021, 3, 28, 0, 59), DateTime(2021, 3, 28, 1, 59)},
        {DateTime(2021, 3, 28, 1, 0), DateTime(2021, 3, 28, 3, 0)},
        {DateTime(2021, 10, 31, 2, 0), DateTime(2021, 10, 31, 3, 0)},
    };
    for (const auto& [utc, local] : utcAndLocal) {
        EXPECT_EQ(Clock::ToLocal(utc), local) << utc.ToIsoText();
        EXPECT_EQ(Clock::ToUtc(local), utc) << utc.ToIsoText();
    }
    EXPECT_EQ(DateTime::Parse("2021-07-01 14:00", DateTime::Zone::Local), DateTime(2021, 7, 1, 12));
}

}
}
