/*
 * Does the arithmetic, calendar look-ups, reading and writing of dates and time spans, all on one
 * 64-bit count of ticks. For the calendar, ticks become whole days and are shifted to
 * std::chrono's count from 1970. Both Format methods run through FillPattern, and the date's hands
 * letters it does not know to the time span's. TryParse lets DateReader take a text apart, has
 * TicksOf check the numbers, and then brings the result to UTC.
 */
#include "engine/base/DateTime.h"

#include "engine/base/Clock.h"
#include "engine/base/Errors.h"

#include <fmt/format.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <limits>

namespace Engine {
namespace {

using std::chrono::year_month_day;

constexpr int64_t MostTicks = std::numeric_limits<int64_t>::max();
constexpr int64_t LeastTicks = std::numeric_limits<int64_t>::min();

// Rounds to the nearest tick, halves away from zero: 0.00000016 seconds are 1.6 ticks and become
// 2. Infinities end at the limits like other numbers that are too large.
TimeSpan FromUnits(double count, int64_t ticksPerUnit) {
    const double ticks = std::round(count * double(ticksPerUnit));
    if (std::isnan(ticks))
        throw ArgumentError("A time span cannot be made of NaN");
    // As a double, MostTicks rounds up to 2^63, which int64_t cannot hold. Hence >= and not >: the
    // cast below would be undefined for that value.
    if (ticks >= double(MostTicks))
        return TimeSpan(MostTicks);
    if (ticks <= double(LeastTicks))
        return TimeSpan(LeastTicks);
    return TimeSpan(int64_t(ticks));
}

constexpr int64_t DaysBefore1970 = DateTime::UnixEpoch.Ticks() / TimeSpan::TicksPerDay;

std::chrono::sys_days DaysOf(DateTime date) {
    // The division rounds towards zero, which is down here, since a date's ticks are not negative.
    return std::chrono::sys_days{std::chrono::days{date.Ticks() / TimeSpan::TicksPerDay - DaysBefore1970}};
}
year_month_day CalendarOf(DateTime date) {
    return year_month_day{DaysOf(date)};
}

// Walks a pattern: `write` gets each run of one letter and says whether it knows it; the rest is copied.
template <class Write>
std::string FillPattern(std::string_view pattern, Write write) {
    // With "hh\:mm", `write` gets 'h' with 2, the colon is copied without its backslash, then
    // comes 'm' with 2.
    std::string text;
    for (size_t i = 0; i < pattern.size();) {
        const char letter = pattern[i];
        if (letter == '\\' && i + 1 < pattern.size()) {
            text += pattern[i + 1];
            i += 2;
        } else if (letter == '\'' || letter == '"') {
            // A quote that is never closed takes in the rest of the pattern; `i` then lands beyond
            // the end and the loop stops.
            const size_t end = std::min(pattern.find(letter, i + 1), pattern.size());
            text += pattern.substr(i + 1, end - i - 1);
            i = end + 1;
        } else {
            const size_t end = std::min(pattern.find_first_not_of(letter, i), pattern.size());
            if (!write(text, letter, int(end - i)))
                text += pattern.substr(i, end - i);
            i = end;
        }
    }
    return text;
}

// `digits` is the least width, filled up with zeros: 123 in two digits stays "123".
void WritePart(std::string& text, int64_t value, int digits) {
    fmt::format_to(std::back_inserter(text), "{:0{}}", value, digits);
}
void WriteFraction(std::string& text, int64_t ticks, int digits) {
    // Cuts and does not round: 2,590,000 ticks are "2590000", and two digits of that are "25".
    // More than seven digits are not to be had.
    text += fmt::format("{:07}", std::abs(ticks % TimeSpan::TicksPerSecond)).substr(0, digits);
}

// False when the letter stands for no part of a time span.
bool WriteSpanPart(std::string& text, TimeSpan span, char letter, int digits) {
    switch (letter) {
    case 'd':
        WritePart(text, std::abs(span.Days()), digits);
        return true;
    case 'h':
        WritePart(text, std::abs(span.Hours()), digits);
        return true;
    case 'm':
        WritePart(text, std::abs(span.Minutes()), digits);
        return true;
    case 's':
        WritePart(text, std::abs(span.Seconds()), digits);
        return true;
    case 'f':
        WriteFraction(text, span.Ticks(), digits);
        return true;
    default:
        return false;
    }
}

// Takes a date's text apart from the front.
struct DateReader {
    std::string_view Rest;
    // Once false it stays false, so a caller can read on and ask a single time at the end.
    bool Good = true;

    // For optional characters: a miss consumes nothing and leaves Good as it was.
    bool Take(std::string_view anyOf) {
        if (Rest.empty() || !anyOf.contains(Rest.front()))
            return false;
        Rest.remove_prefix(1);
        return true;
    }
    // Take stands first so that the character is consumed even after an earlier failure.
    void Expect(char c) { Good = Take({&c, 1}) && Good; }
    bool AtDigit() const { return !Rest.empty() && Rest.front() >= '0' && Rest.front() <= '9'; }
    // Wants exactly that many digits: "7-" fails for two.
    int Number(int digits) {
        int value = 0;
        for (int i = 0; i < digits; ++i) {
            if (!AtDigit()) {
                Good = false;
                return 0;
            }
            value = value * 10 + (Rest.front() - '0');
            Rest.remove_prefix(1);
        }
        return value;
    }
    // For "25" the unit falls to 1,000,000 and then 100,000: 2 and 5 of them make 2,500,000 ticks,
    // a quarter of a second.
    int64_t FractionTicks() {
        int64_t ticks = 0;
        int64_t unit = TimeSpan::TicksPerSecond;
        Good = Good && AtDigit();
        for (; AtDigit(); Rest.remove_prefix(1)) {
            unit /= 10; // digits beyond the seventh count nothing
            ticks += (Rest.front() - '0') * unit;
        }
        return ticks;
    }
};

// Gives nothing for a date or time that does not exist, such as February 30 or second 60, so that
// each caller can fail in its own way.
std::optional<int64_t> TicksOf(int year, int month, int day, int hour, int minute, int second) {
    const year_month_day date{std::chrono::year{year}, std::chrono::month(month), std::chrono::day(day)};
    const auto within = [](int value, int end) { return value >= 0 && value < end; };
    // The calendar keeps one byte of month and day: it would take 257 for 1.
    if (!within(month, 13) || !within(day, 32) || !date.ok() || year < 1 || year > 9999 ||
        !within(hour, 24) || !within(minute, 60) || !within(second, 60))
        return std::nullopt;
    // Negative before 1970; adding the epoch's ticks makes the sum count from the year 1.
    const int64_t days = std::chrono::sys_days{date}.time_since_epoch().count();
    return DateTime::UnixEpoch.Ticks() + days * TimeSpan::TicksPerDay + hour * TimeSpan::TicksPerHour +
           minute * TimeSpan::TicksPerMinute + second * TimeSpan::TicksPerSecond;
}

}

TimeSpan TimeSpan::FromDays(double days) {
    return FromUnits(days, TicksPerDay);
}
TimeSpan TimeSpan::FromHours(double hours) {
    return FromUnits(hours, TicksPerHour);
}
TimeSpan TimeSpan::FromMinutes(double minutes) {
    return FromUnits(minutes, TicksPerMinute);
}
TimeSpan TimeSpan::FromSeconds(double seconds) {
    return FromUnits(seconds, TicksPerSecond);
}

std::string TimeSpan::Format(std::string_view pattern) const {
    return FillPattern(pattern, [this](std::string& text, char letter, int count) {
        return WriteSpanPart(text, *this, letter, count);
    });
}

TimeSpan operator+(TimeSpan a, TimeSpan b) {
    int64_t sum;
    // Only two numbers of the same sign can overflow, so the sign of `a` tells at which end to
    // stop.
    if (__builtin_add_overflow(a._ticks, b._ticks, &sum))
        return TimeSpan(a._ticks > 0 ? MostTicks : LeastTicks);
    return TimeSpan(sum);
}
TimeSpan operator-(TimeSpan span) {
    // The least value has no positive counterpart in 64 bits; negating it would overflow.
    return TimeSpan(span._ticks == LeastTicks ? MostTicks : -span._ticks);
}
TimeSpan operator-(TimeSpan a, TimeSpan b) {
    return a + -b;
}

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, int millisecond) {
    const std::optional<int64_t> ticks = TicksOf(year, month, day, hour, minute, second);
    if (!ticks || millisecond < 0 || millisecond > 999)
        throw ArgumentError(fmt::format("There is no date {}-{}-{} {}:{}:{}.{}", year, month, day, hour,
                                        minute, second, millisecond));
    _ticks = *ticks + millisecond * TimeSpan::TicksPerMillisecond;
}

// Unlike the sums, which stop at Minimum and Maximum, this throws.
DateTime DateTime::FromTicks(int64_t ticks) {
    if (ticks < Minimum._ticks || ticks > Maximum._ticks)
        throw ArgumentError(fmt::format("{} ticks are outside the years 1 to 9999", ticks));
    return DateTime(ticks);
}

DateTime DateTime::FromUnixMilliseconds(int64_t milliseconds) {
    int64_t ticks;
    // Catches only what overflows 64 bits. A product that fits but lies outside the years 1 to
    // 9999 is clamped by the addition below.
    if (__builtin_mul_overflow(milliseconds, TimeSpan::TicksPerMillisecond, &ticks))
        return milliseconds > 0 ? Maximum : Minimum;
    return UnixEpoch + TimeSpan(ticks);
}

int64_t DateTime::UnixMilliseconds() const {
    const int64_t ticks = (*this - UnixEpoch).Ticks();
    const int64_t whole = ticks / TimeSpan::TicksPerMillisecond;
    // Rounds down before 1970 too: one tick before the epoch divides to 0 with remainder -1, and
    // gives -1.
    return whole - (ticks % TimeSpan::TicksPerMillisecond < 0);
}

std::optional<DateTime> DateTime::TryParse(std::string_view text, Zone assumed) {
    // Nothing stops at the first mistake. Numbers that could not be read are 0, and Good is
    // checked below before any result is made.
    DateReader reader{text};
    const int year = reader.Number(4);
    reader.Expect('-');
    const int month = reader.Number(2);
    reader.Expect('-');
    const int day = reader.Number(2);

    int hour = 0, minute = 0, second = 0;
    int64_t fraction = 0;
    if (reader.Take("Tt ")) {
        hour = reader.Number(2);
        reader.Expect(':');
        minute = reader.Number(2);
        if (reader.Take(":"))
            second = reader.Number(2);
        if (reader.Take(".,"))
            fraction = reader.FractionTicks();
    }

    const std::optional<int64_t> ticks = TicksOf(year, month, day, hour, minute, second);
    if (!reader.Good || !ticks)
        return std::nullopt;
    // The fraction is at most 9,999,999 ticks, so it cannot carry into the next second or past
    // Maximum.
    const DateTime read(*ticks + fraction);

    // `assumed` counts only here, where the text names no zone; a bare date is midnight in that
    // zone.
    if (reader.Rest.empty())
        return assumed == Zone::Utc ? read : Clock::ToUtc(read);
    if (reader.Take("Zz"))
        return reader.Rest.empty() ? std::optional(read) : std::nullopt;

    // Rest has at least one character here, as the empty case has returned above.
    const bool behind = reader.Rest.front() == '-';
    if (!reader.Take("+-"))
        return std::nullopt;
    const int offsetHours = reader.Number(2);
    // The colon and the minutes may be left out: "+09:00", "+0900" and "+09" mean the same.
    reader.Take(":");
    const int offsetMinutes = reader.Rest.empty() ? 0 : reader.Number(2);
    if (!reader.Good || !reader.Rest.empty() || offsetHours > 14 || offsetMinutes > 59)
        return std::nullopt;
    const TimeSpan offset(offsetHours * TimeSpan::TicksPerHour + offsetMinutes * TimeSpan::TicksPerMinute);
    // A zone ahead of UTC is subtracted: 08:15+09:00 on January 31 is 23:15 on January 30.
    return behind ? read + offset : read - offset;
}

DateTime DateTime::Parse(std::string_view text, Zone assumed) {
    if (const std::optional<DateTime> date = TryParse(text, assumed))
        return *date;
    throw FormatError(fmt::format("\"{}\" is no date", text));
}

int DateTime::Year() const {
    return int(CalendarOf(*this).year());
}
int DateTime::Month() const {
    return int(unsigned(CalendarOf(*this).month()));
}
int DateTime::Day() const {
    return int(unsigned(CalendarOf(*this).day()));
}

DayOfWeek DateTime::DayOfWeek() const {
    // c_encoding counts from Sunday as 0, so the order of the enum must stay as it is.
    return Engine::DayOfWeek(std::chrono::weekday{DaysOf(*this)}.c_encoding());
}
int DateTime::DayOfYear() const {
    return (*this - DateTime(Year(), 1, 1)).Days() + 1;
}
int DateTime::WeekOfYear() const {
    // Adding the weekday of January 1 fills up the first week. In 2020 that was a Wednesday, 3:
    // January 4 gives (3 + 3) / 7 + 1 = 1, and Sunday the 5th gives (4 + 3) / 7 + 1 = 2.
    return (DayOfYear() - 1 + int(DateTime(Year(), 1, 1).DayOfWeek())) / 7 + 1;
}

std::string DateTime::ToIsoText() const {
    // The T needs no quotes, because no part goes by that letter and it is copied.
    std::string text = Format("yyyy-MM-ddTHH:mm:ss");
    if (_ticks % TimeSpan::TicksPerSecond != 0) {
        text += '.';
        WriteFraction(text, _ticks, 7);
        // Some digit is not zero here, so this cannot reach the point.
        text.erase(text.find_last_not_of('0') + 1);
    }
    return text + 'Z';
}

std::string DateTime::Format(std::string_view pattern) const {
    const year_month_day date = CalendarOf(*this);
    return FillPattern(pattern, [&](std::string& text, char letter, int count) {
        switch (letter) {
        case 'y':
            // "yy" makes 2020 into "20"; three letters or more write the whole year.
            WritePart(text, count <= 2 ? int(date.year()) % 100 : int(date.year()), count);
            return true;
        case 'M':
            WritePart(text, unsigned(date.month()), count);
            return true;
        case 'd':
            WritePart(text, unsigned(date.day()), count);
            return true;
        case 'H':
            WritePart(text, Hour(), count);
            return true;
        case 'h':
            // Hours run from 12 through 1 to 11: 0 gives 11 % 12 + 1 = 12, and 13 gives 24 % 12 +
            // 1 = 1.
            WritePart(text, (Hour() + 11) % 12 + 1, count);
            return true;
        default:
            return WriteSpanPart(text, TimeOfDay(), letter, count);
        }
    });
}

DateTime operator+(DateTime date, TimeSpan span) {
    // The first sum stops at the ends of 64 bits, the clamp then at those of the calendar; without
    // the first, a huge span could wrap round to a valid date.
    const int64_t ticks = (TimeSpan(date._ticks) + span).Ticks();
    return DateTime(std::clamp(ticks, DateTime::Minimum._ticks, DateTime::Maximum._ticks));
}

}
