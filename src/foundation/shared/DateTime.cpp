/*
 * Turns ISO 8601 text into a UTC instant and back. A reader holds the text still to be parsed and
 * takes parts off its front, so the parser's calls must follow the order of the text. Any mismatch
 * throws a FormatError that quotes the whole input.
 */
#include "foundation/shared/DateTime.h"

#include "engine/base/Errors.h"
#include "engine/reflect/TypeDescription.h"

#include <fmt/format.h>

#include <algorithm>

namespace Common {
namespace {

using namespace std::chrono;

// Takes the parts of a date off the front of its text.
class DateReader {
public:
    explicit DateReader(std::string_view text) : _whole(text), _rest(Engine::Trimmed(text)) {}

    bool Take(char expected) {
        if (!_rest.starts_with(expected))
            return false;
        _rest.remove_prefix(1);
        return true;
    }
    void Expect(char expected) {
        if (!Take(expected))
            Fail();
    }
    // Takes exactly `digits` digits and checks the upper bound only. A month of 00 passes here and
    // is caught later by date.ok().
    int Number(size_t digits, int most) {
        int number = 0;
        for (size_t i = 0; i < digits; ++i)
            number = number * 10 + Digit();
        if (number > most)
            Fail();
        return number;
    }
    milliseconds Fraction() {
        int thousandths = 0;
        // `worth` goes 100, 10, 1, then 0, so "5" gives 500 ms and "1239" gives 123 ms: later
        // digits are consumed but add nothing.
        for (int worth = 100; !_rest.empty() && _rest.front() >= '0' && _rest.front() <= '9'; worth /= 10)
            thousandths += worth * Digit();
        return milliseconds(thousandths);
    }
    bool AtEnd() const { return _rest.empty(); }
    [[noreturn]] void Fail() const { throw Engine::FormatError(fmt::format("\"{}\" is not a date", _whole)); }

private:
    int Digit() {
        // The check for emptiness comes first, because front() on an empty view is undefined.
        if (_rest.empty() || _rest.front() < '0' || _rest.front() > '9')
            Fail();
        const int digit = _rest.front() - '0';
        _rest.remove_prefix(1);
        return digit;
    }

    std::string_view _whole;
    std::string_view _rest;
};

minutes ReadZone(DateReader& reader) {
    if (reader.Take('Z') || reader.AtEnd())
        return minutes(0);
    const int sign = reader.Take('-') ? -1 : 1;
    if (sign > 0)
        reader.Expect('+');
    const hours zoneHours(reader.Number(2, 14));
    reader.Take(':');
    // The sign covers hours and minutes alike: "-05:30" gives -330 minutes. Colon and minutes may
    // be left out, as in "+0900" or "+09".
    return sign * (zoneHours + minutes(reader.AtEnd() ? 0 : reader.Number(2, 59)));
}

}

DateTime ParseDateTime(std::string_view text) {
    DateReader reader(text);
    const year y(reader.Number(4, 9999));
    reader.Expect('-');
    const month m(static_cast<unsigned>(reader.Number(2, 12)));
    reader.Expect('-');
    const day d(static_cast<unsigned>(reader.Number(2, 31)));
    const year_month_day date(y, m, d);
    // Catches days that the month lacks: 2024-02-30 passes the limit of 31 but is no date.
    if (!date.ok())
        reader.Fail();

    DateTime time = sys_days(date);
    if (reader.AtEnd())
        return time;
    if (!reader.Take('T'))
        reader.Expect(' ');
    time += hours(reader.Number(2, 23));
    reader.Expect(':');
    time += minutes(reader.Number(2, 59));
    if (reader.Take(':'))
        time += seconds(reader.Number(2, 59));
    if (reader.Take('.'))
        time += reader.Fraction();
    // Subtracted, as the zone says how far local time is ahead of UTC: 09:30+09:00 becomes 00:30.
    time -= ReadZone(reader);
    if (!reader.AtEnd())
        reader.Fail();
    return time;
}

std::string FormatDateTime(DateTime time) {
    // Rounds down even before 1970, so the time of day is never negative: -1 ms gives 1969-12-31
    // and 23:59:59.999.
    const auto midnight = floor<days>(time);
    const year_month_day date(midnight);
    const hh_mm_ss clock(time - midnight);
    std::string text = fmt::format("{:04}-{:02}-{:02}T{:02}:{:02}:{:02}", static_cast<int>(date.year()),
                                   static_cast<unsigned>(date.month()), static_cast<unsigned>(date.day()),
                                   clock.hours().count(), clock.minutes().count(), clock.seconds().count());
    if (clock.subseconds().count() != 0)
        text += fmt::format(".{:03}", clock.subseconds().count());
    return text + 'Z';
}

}
