#pragma once

#include <chrono>
#include <string>
#include <string_view>

namespace Engine {
template <class T>
struct TextForm;
}

namespace Common {

// An instant, always UTC. A date that nobody set is 1970-01-01.
using DateTime = std::chrono::sys_time<std::chrono::milliseconds>;

// ISO 8601: "2024-05-01T09:30:00+09:00". Without a zone it is UTC, without a time midnight.
DateTime ParseDateTime(std::string_view text);
std::string FormatDateTime(DateTime time);

}

template <>
struct Engine::TextForm<Common::DateTime> {
    static void Read(Common::DateTime& value, std::string_view text) { value = Common::ParseDateTime(text); }
    static std::string Write(const Common::DateTime& value) { return Common::FormatDateTime(value); }
};
