#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

// A length of time in ticks of 100 ns; may be negative. Sums stop at the ends of the range instead of
// wrapping.
class TimeSpan {
public:
    static constexpr int64_t TicksPerMillisecond = 10'000;
    static constexpr int64_t TicksPerSecond = 1000 * TicksPerMillisecond;
    static constexpr int64_t TicksPerMinute = 60 * TicksPerSecond;
    static constexpr int64_t TicksPerHour = 60 * TicksPerMinute;
    static constexpr int64_t TicksPerDay = 24 * TicksPerHour;

    constexpr TimeSpan() = default;
    constexpr explicit TimeSpan(int64_t ticks) : _ticks(ticks) {}
    static TimeSpan FromDays(double days);
    static TimeSpan FromHours(double hours);
    static TimeSpan FromMinutes(double minutes);
    static TimeSpan FromSeconds(double seconds);

    constexpr int64_t Ticks() const { return _ticks; }

    // The parts of "1 day 02:03:04.005", each with the sign of the whole: Hours never leaves -23 to 23.
    constexpr int Days() const { return int(_ticks / TicksPerDay); }
    constexpr int Hours() const { return int(_ticks / TicksPerHour % 24); }
    constexpr int Minutes() const { return int(_ticks / TicksPerMinute % 60); }
    constexpr int Seconds() const { return int(_ticks / TicksPerSecond % 60); }
    constexpr int Milliseconds() const { return int(_ticks / TicksPerMillisecond % 1000); }

    // The whole length in one unit.
    constexpr double TotalHours() const { return double(_ticks) / TicksPerHour; }
    constexpr double TotalMinutes() const { return double(_ticks) / TicksPerMinute; }
    constexpr double TotalSeconds() const { return double(_ticks) / TicksPerSecond; }

    // By a pattern such as "hh\:mm\:ss": d, h, m, s and f stand for the parts, without their sign.
    std::string Format(std::string_view pattern) const;

    friend constexpr auto operator<=>(const TimeSpan&, const TimeSpan&) = default;
    friend TimeSpan operator+(TimeSpan a, TimeSpan b);
    friend TimeSpan operator-(TimeSpan a, TimeSpan b);
    friend TimeSpan operator-(TimeSpan span);

private:
    int64_t _ticks = 0;
};

enum class DayOfWeek { Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday };

// A calendar date and time of day: ticks of 100 ns since 0001-01-01 00:00. It does not know its time zone;
// all that the client keeps and compares is UTC, and only what a player reads is local (see Clock). Sums stop
// at Minimum and Maximum, which stand for "never happened" and "never due".
class DateTime {
public:
    static const DateTime Minimum;
    static const DateTime Maximum;
    static const DateTime UnixEpoch; // also "not set" in much of what the services send

    constexpr DateTime() = default;
    // Throws ArgumentError when there is no such date.
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0, int millisecond = 0);
    static DateTime FromTicks(int64_t ticks);
    static DateTime FromUnixMilliseconds(int64_t milliseconds);

    // How to read a text that names no time zone.
    enum class Zone { Utc, Local };
    // ISO 8601: "2020-01-31", "2020-01-31T08:15:00.25Z", "2020-01-31 08:15+09:00". The result is UTC.
    static std::optional<DateTime> TryParse(std::string_view text, Zone assumed = Zone::Utc);
    // Throws FormatError.
    static DateTime Parse(std::string_view text, Zone assumed = Zone::Utc);

    constexpr int64_t Ticks() const { return _ticks; }
    int64_t UnixMilliseconds() const;

    int Year() const;
    int Month() const;
    int Day() const;
    int Hour() const { return TimeOfDay().Hours(); }
    int Second() const { return TimeOfDay().Seconds(); }

    DateTime Date() const { return DateTime(_ticks - TimeOfDay().Ticks()); }
    constexpr TimeSpan TimeOfDay() const { return TimeSpan(_ticks % TimeSpan::TicksPerDay); }
    Engine::DayOfWeek DayOfWeek() const;
    int DayOfYear() const;
    // Weeks begin on Sunday; the one that holds January 1 is week 1.
    int WeekOfYear() const;

    // "2020-01-31T08:15:00Z", with a fraction only when there is one.
    std::string ToIsoText() const;
    // By a pattern such as "yyyy-MM-dd HH:mm:ss" or "yyyy'/'MM'/'dd".
    std::string Format(std::string_view pattern) const;

    friend constexpr auto operator<=>(const DateTime&, const DateTime&) = default;
    friend DateTime operator+(DateTime date, TimeSpan span);
    friend DateTime operator-(DateTime date, TimeSpan span) { return date + -span; }
    friend TimeSpan operator-(DateTime a, DateTime b) { return TimeSpan(a._ticks - b._ticks); }

private:
    constexpr explicit DateTime(int64_t ticks) : _ticks(ticks) {}

    int64_t _ticks = 0;
};

inline constexpr DateTime DateTime::Minimum{};
inline constexpr DateTime DateTime::Maximum{3'652'059 * TimeSpan::TicksPerDay - 1}; // the last tick of 9999
inline constexpr DateTime DateTime::UnixEpoch{719'162 * TimeSpan::TicksPerDay};

// In records, dates read and write ISO 8601 texts.
template <class T>
struct TextForm;
template <>
struct TextForm<DateTime> {
    static void Read(DateTime& date, std::string_view text) { date = DateTime::Parse(text); }
    static std::string Write(const DateTime& date) { return date.ToIsoText(); }
};

}
